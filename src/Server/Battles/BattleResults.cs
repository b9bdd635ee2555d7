namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Rules;

/// <summary>Writes down how a battle ended and gives its players what it brought them.</summary>
internal sealed partial class BattleResults(GameServer server, HostedBattle battle)
{
    private const int KeptBattles = 30;

    /// <summary>Whoever does nothing at all lasts about as long in a duel.</summary>
    private const int LeastTicks = 30_000;

    private readonly HostResult? result = battle.Result;

    private TableMap Tables => server.Content.Map;

    /// <summary>Whether nobody has really played. Two players of one person could let each other win many times a minute.</summary>
    private bool IsGivenUpAtOnce => result is { SurrenderIdUser: not 0, EndTick: < LeastTicks };

    /// <summary>Such a duel only costs whoever has given it up. Friends' victories count towards quests and races, too.</summary>
    private bool IsForNothing => IsGivenUpAtOnce && battle.Mode.HasTag_Pvp();

    /// <returns>Whether the battle counts.</returns>
    public bool Record()
    {
        if (result is null)
            return false;

        var changes = battle.Players.Select(GetCrownChange).ToArray();
        foreach (var (place, brought) in battle.Players.Index().Where(player => player.Item.AiName is null))
        {
            var player = server.GetPlayer(brought.Id);

            // What was begun on one day, or in one season, and ended on the next counts for that.
            new Calendar(server, player).Refresh();
            var before = GetWealth(player);
            player.Notes.Battle = new BattleResultRecord { BattleId = battle.ServiceId };
            if (battle.Mode.HasTag_Challenge())
                CountChallenge(player);
            var isPaid = RewardedModes.Contains(battle.Mode) && PayTicket(player);
            var box = isPaid ? Reward(player, changes[place]) : null;
            new ShortTermRace(server, player).Refresh();
            if (!IsForNothing)
                Count(player);
            if (!IsGivenUpAtOnce)
                new Invitations(server, player).Arrive();
            var log = CreateLog(changes);
            if (battle.Players.ElementAtOrDefault(1) is { } second)
                log.Player2 = second.Describe();
            log.RewardSoul = GetWealth(player).Soul - before.Soul;
            log.RewardGold = GetWealth(player).Gold - before.Gold;
            var burst = isPaid && !IsForNothing ? AddBurst(player, before) : null;
            player.Battles[battle.ServiceId] = log;
            foreach (var old in player.Battles.Keys.SkipLast(KeptBattles))
                player.Battles.Remove(old);
            player.Notes.Battle.Gain = Compare(before, GetWealth(player), player.Notes.Battle.Obtained);
            if (IsForNothing && !battle.Mode.HasTag_Friend() && !battle.Mode.HasTag_Clan())
                player.Notes.Battle.NoReward = ENoReward.GivenUpAtOnce;
            else if (!isPaid && RewardedModes.Contains(battle.Mode))
                player.Notes.Battle.NoReward = ENoReward.NoTicket;
            if (box is not null)
                player.Notes.Battle.Box = box;
            if (burst is not null)
                player.Notes.Battle.Burst = burst;
        }

        if (battle.Mode.HasTag_Clan())
            server.ClanBattles.Report(battle, EClanMessageType.BattleEnd);
        return true;
    }

    private bool HasWon(int idUser) => result!.WinnerIdUser == idUser && !IsForNothing;

    private static (int Gold, int Gem, int Soul, int Crown) GetWealth(Player player)
    {
        return (player.User.Gold, player.Coin.Gem.Free, player.ThisSeason.Soul, player.ThisSeason.Crown);
    }

    private BattleRecord CreateLog(int[] crownChanges) =>
        new()
        {
            Season = server.GetPlayer(battle.Players.First(player => player.AiName is null).Id).Season,
            GameMode = battle.Mode.ToString(),
            PlayerId1 = battle.Players[0].Id,
            PlayerId2 = battle.Players.ElementAtOrDefault(1)?.Id ?? 0,
            Wave = result!.Wave,
            WinnerId = result.WinnerIdUser,
            DiffPlayerCrown1 = crownChanges[0],
            DiffPlayerCrown2 = crownChanges.ElementAtOrDefault(1),
            ReplayVersion = BaseReplayData.ReplayVersion,
            Status = 0,
            BeginTime = (int)battle.BeginTime.ToUnixTimeSeconds(),
            EndTime = server.GetTime(),
            Player1 = battle.Players[0].Describe(),
            Meta = new BattleModeRecord
            {
                RaidPhase = result.RaidPhase,
                RaceTrackScore = result.RacetrackScore,
                PushGameModePos = result.PushPos,
                UsedItems = battle.Records.item_seq,
            },
        };

    /// <summary>What the client shows after the battle as gained.</summary>
    /// <param name="inBox">Is shown when the box opens.</param>
    private static GainRecord Compare(
        (int Gold, int Gem, int Soul, int Crown) before,
        (int Gold, int Gem, int Soul, int Crown) after,
        IReadOnlyList<ObtainedRecord> inBox
    )
    {
        return new GainRecord
        {
            User = { Gold = after.Gold - before.Gold - Count(Item.Gold) },
            Coin = { Gem = { Free = after.Gem - before.Gem - Count(Item.Gem), Paid = 0 } },
            Season = { Soul = after.Soul - before.Soul, Crown = after.Crown - before.Crown },
        };

        int Count(int item) => inBox.Where(part => part.ItemId == item).Sum(static part => part.Count);
    }
}
