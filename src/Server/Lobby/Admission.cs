namespace Vorn.Tiel.Server;

using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <summary>Which modes a player may play with strangers now. The game offers no others, but whoever asks may be something else.</summary>
internal sealed class Admission(GameServer server, Player player)
{
    private TableCommon Common => server.Content.Map.common;

    public bool Allows(GameMode mode) =>
        player.User.Level >= GetLeastLevel(mode)
        && (mode != GameMode.inf_random || !player.IsUnderSuspicion)
        && (mode.ToRuleType() != RuleType.Push || IsPushOpen());

    private int GetLeastLevel(GameMode mode) =>
        mode.HasTag_Challenge()
            ? Common.GetInt("challenge_req_user_level")
            : mode.ToRuleType() switch
            {
                RuleType.Push => Common.GetInt("push_level_min"),
                RuleType.Racetrack => Common.GetInt("racetrack_level_min"),
                RuleType.Coop when mode.HasTag_InfHard() => Common.GetInt("inf_hard_req_user_level"),
                _ => 0,
            };

    /// <summary>Whoever has given one up waits for a while.</summary>
    private bool IsPushOpen()
    {
        var now = server.GetTime();
        var day = new Calendar(server, player).GlobalDay;
        return now >= player.LastTimestamp.PushSurrenderTimeU
            && new OpeningHours(Common.GetValue("push_open_time", false)?.v ?? "").Look(day, now).IsOpen;
    }
}
