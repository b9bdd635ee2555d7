namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <summary>When a member shines, each of the clan gets gems, once.</summary>
internal sealed class ClanGems(GameServer server, Player player)
{
    private TableMap Tables => server.Content.Map;

    private SeasonRewardsRecord Taken => player.ThisSeason.Meta;

    /// <summary>A member was the first of the season to have so many crowns. Those who come after its time have no part in it.</summary>
    public IReadOnlyList<Gift> GetOfRecords()
    {
        if (server.Clans.FindOf(player) is not var (clan, member) || !HasEvent(player.Season))
            return [];

        var (taken, seconds) = (Taken.CrownRecords, Tables.common.GetInt("crown_record_expire_sec"));
        return
        [
            .. from record in player.KnownCrownRecords
            where record.Season == player.Season && record.ClanId == clan.Id && !taken.Contains(record.Crown)
            let crown = record.Crown
            let end = Math.Min(record.UpdateTimeU + seconds, player.SeasonSchedule.NextDateLine)
            where member.ClanRegisterTime < end
            select Offer($"crown_record_reward_{crown}", crown, end, () => Taken.CrownRecords = [.. Taken.CrownRecords, crown]),
        ];
    }

    /// <summary>A member was one of the three best of the last season. Those who came later have no part in it.</summary>
    public IReadOnlyList<Gift> GetOfRanks()
    {
        var start = player.SeasonSchedule.StartDateLine;
        if (server.Clans.FindOf(player) is not var (clan, member) || member.ClanRegisterTime >= start || !HasEvent(player.Season - 1))
            return [];

        var (taken, end) = (Taken.PrevRankUserIds, start + Tables.common.GetInt("prev_rank_expire_sec"));
        return
        [
            .. from best in server.Players.GetBest(player.Season - 1).Take(3).Index()
            let id = best.Item.Id
            where clan.FindMember(id) is not null && !taken.Contains(id)
            select Offer($"prev_rank_reward_{best.Index + 1}", id, end, () => Taken.PrevRankUserIds = [.. Taken.PrevRankUserIds, id]),
        ];
    }

    private bool HasEvent(int season) => Tables.season.FindOfSeason(season) is { crown_record: > 0 };

    private Gift Offer(string key, int cause, int end, Action take) => new(cause, Tables.common.GetInt(key), end, take);

    /// <param name="Cause">The crowns, or the player.</param>
    /// <param name="Gems">How many each member gets.</param>
    /// <param name="End">Until when they can be taken.</param>
    /// <param name="Take">Writes down that they were.</param>
    public sealed record Gift(int Cause, int Gems, int End, Action Take);
}
