namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Replay;

/// <summary>Writes down how a battle ended and gives its players what it brought them.</summary>
internal sealed partial class BattleResults(GameServer server, HostedBattle battle)
{
    private const int KeptBattles = 30;

    private readonly HostResult? result = battle.Result;

    private TableMap Tables => server.Content.Map;

    private bool IsRewarded => !battle.Mode.HasTag_Friend() && !battle.Mode.HasTag_Clan() && !battle.Mode.HasTag_Challenge();

    /// <returns>Whether the battle counts.</returns>
    public bool Record()
    {
        if (result is null)
            return false;

        var changes = battle.Players.Select(GetCrownChange).ToArray();
        foreach (var (place, brought) in battle.Players.Index().Where(player => player.Item.AiName is null))
        {
            var player = server.GetPlayer(brought.Id);
            var before = GetWealth(player);
            if (battle.Mode.HasTag_Challenge())
                CountChallenge(player);
            var isPaid = IsRewarded && PayTicket(player);
            var box = isPaid ? Reward(player, changes[place]) : null;
            new ShortTermRace(server, player).Refresh();
            Count(player);
            var log = CreateLog(changes);
            log["reward_soul"] = GetWealth(player).Soul - before.Soul;
            log["reward_gold"] = GetWealth(player).Gold - before.Gold;
            var burst = isPaid ? AddBurst(player, before) : null;
            player.Records.Set($"battle.p|{battle.ServiceId}", log);
            foreach (var old in player.Records.Find("battle")!.Members.Keys.SkipLast(KeptBattles).ToArray())
                _ = player.Records.State["battle"]!.Remove(old);
            var told = CreateResult(before, GetWealth(player), box);
            told["burst_result"] = burst;
            player.Notes.Set("result", told);
        }

        if (battle.Mode.HasTag_Clan())
            server.ClanBattles.Report(battle, EClanMessageType.BattleEnd);
        return true;
    }

    private static (int Gold, int Gem, int Soul, int Crown) GetWealth(Player player)
    {
        var (records, season) = (player.Records, $"season.p|{player.Season}");
        return (records["user.gold"], records["coin.gem.free"], records[$"{season}.soul"], records[$"{season}.crown"]);
    }

    private JsonData CreateLog(int[] crownChanges) =>
        new()
        {
            ["season"] = server.GetPlayer(battle.Players.First(player => player.AiName is null).Id).Season,
            ["game_mode"] = battle.Mode.ToString(),
            ["id_p1"] = battle.Players[0].Id,
            ["id_p2"] = battle.Players.ElementAtOrDefault(1)?.Id ?? 0,
            ["wave"] = result!.Wave,
            ["id_winner"] = result.WinnerIdUser,
            ["crown_diff_p1"] = crownChanges[0],
            ["crown_diff_p2"] = crownChanges.ElementAtOrDefault(1),
            ["replay_version"] = BaseReplayData.ReplayVersion,
            ["status"] = 0,
            ["begin_time_u"] = (int)battle.BeginTime.ToUnixTimeSeconds(),
            ["end_time_u"] = server.GetTime(),
            ["snapshot_p1"] = battle.Players[0].Describe(),
            ["snapshot_p2"] = battle.Players.ElementAtOrDefault(1)?.Describe(),
            ["meta"] = new JsonData
            {
                ["raid_phase"] = result.RaidPhase,
                ["racetrack_score"] = result.RacetrackScore,
                ["push_pos"] = result.PushPos,
            },
        };

    /// <summary>What the client shows after the battle: amounts gained, and the box with its place.</summary>
    private JsonData CreateResult(
        (int Gold, int Gem, int Soul, int Crown) before,
        (int Gold, int Gem, int Soul, int Crown) after,
        JsonData? box
    ) =>
        new()
        {
            ["id_battle"] = battle.ServiceId,
            ["vbox"] = box,
            ["diff"] = new JsonData
            {
                ["user"] = new JsonData { ["gold"] = after.Gold - before.Gold },
                ["coin"] = new JsonData
                {
                    ["gem"] = new JsonData { ["free"] = after.Gem - before.Gem, ["paid"] = 0 },
                },
                ["season"] = new JsonData { ["soul"] = after.Soul - before.Soul, ["crown"] = after.Crown - before.Crown },
            },
        };
}
