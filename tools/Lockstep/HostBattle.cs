namespace Vorn.Tiel.Host.Lockstep;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.AI;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Plays battles of AIs on a host alone. They go as they do with clients, in a small part of the time.</summary>
public static class HostBattle
{
    /// <param name="state">What the battle starts from.</param>
    /// <param name="bot">The AI that plays for everybody.</param>
    /// <param name="seed">Gives the players' pauses, the same as <see cref="LockstepBattle.AddBots"/>.</param>
    /// <param name="untilTick">Where to stop at the latest.</param>
    public static Host Play(GameSyncData state, string bot, int seed, int untilTick = BattleRun.MaxTick)
    {
        var host = new Host(state);
        Play(host, _ => bot, seed, untilTick);
        return host;
    }

    /// <param name="getBot">The AI that plays for somebody.</param>
    /// <param name="prepare">Is told every player's AI before it begins.</param>
    /// <param name="getPause">How many ticks somebody waits after a deed, if not as long as usual.</param>
    /// <param name="watch">Looks at the battle after every step.</param>
    /// <inheritdoc cref="Play(GameSyncData, string, int, int)"/>
    public static void Play(
        Host host,
        Func<int, string> getBot,
        int seed,
        int untilTick = BattleRun.MaxTick,
        Action<int, AbstractAi>? prepare = null,
        Func<int, int>? getPause = null,
        Action? watch = null
    )
    {
        var model = host.GetGameData();
        var bots = new List<Bot>();
        foreach (var player in model.GetPlayerEnumerable())
        {
            var botSeed = LockstepBattle.GetBotSeed(seed, bots.Count);
            bots.Add(
                new Bot(
                    model,
                    Ask,
                    player.IdUser,
                    getBot(player.IdUser),
                    Bot.DefaultAiTick,
                    getPause?.Invoke(player.IdUser) ?? Bot.DefaultAiActionTick,
                    botSeed
                )
            );
            prepare?.Invoke(player.IdUser, bots[^1].GetAi());
        }

        while (host.Result == null && host.LastLogicTick < untilTick)
        {
            foreach (var player in bots)
                player.Update();
            host.Process(host.LastLogicTick + GameData.StepTick);
            watch?.Invoke();
        }

        void Ask(HostPacket packet)
        {
            var envelope = BotRequestMessage.Parser.ParseFrom(packet.Data);
            var inner = new HostPacket(envelope.IdUser, packet.SentTick, (HostMsgType)envelope.RequestType, envelope.RequestMessage);
            host.PushRequest(BaseService.ToRequestMessage(inner, host.LastLogicTick, 0)!);
        }
    }
}
