namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.Tiel.Api;

/// <content>What players get for bringing others, and for being brought.</content>
internal sealed partial class PlayerApi
{
    private Invitations Invitations => field ??= new Invitations(server, player);

    /// <summary>Only new players have been invited by somebody.</summary>
    protected override ApiAnswer InviteSetHost(string? hostTag) =>
        !HasLearnt
        && int.TryParse(hostTag, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var id)
        && server.Players.Find(id) is { } host
        && Invitations.SetHost(host)
            ? answer
            : Refuse(ApiCode.NotPossible);

    /// <summary>For a number of players who came; in the order of the numbers.</summary>
    protected override ApiAnswer InviteReward(int entryCnt)
    {
        var next = Tables.inv_host_reward.Where(row => row.entry_cnt > player.User.RewardEntryCount).MinBy(row => row.entry_cnt);
        if (next?.entry_cnt != entryCnt || entryCnt > Invitations.Count)
            return Refuse(ApiCode.NotPossible);

        player.User.RewardEntryCount = entryCnt;
        return Claim(next.id_item, next.cnt);
    }

    protected override ApiAnswer InviteHostReward(int entryIdUser, int idBand)
    {
        Invitations.Refresh();
        return Invitations.TakeHostReward(entryIdUser, idBand) is { } reward
            ? Claim(reward.host_id_item, reward.host_cnt)
            : Refuse(ApiCode.NotPossible);
    }

    /// <summary>Some gold a day, so that nobody forgets.</summary>
    protected override ApiAnswer InviteRemindReward()
    {
        if (player.LastTimestamp.InviteDailyReward + Common.GetInt("inv_bonus_cooltime") > Now)
            return Refuse(ApiCode.NotPossible);

        player.LastTimestamp.InviteDailyReward = Calendar.LocalDay; // at any time of the next day there is more
        return Claim(Item.Gold, Common.GetInt("inv_bonus_gold"));
    }

    protected override ApiAnswer InviteProfile(List<int> listIdUser)
    {
        Invitations.Refresh();
        answer.ExtraData["nklist_simple_profile"] = ToArray(
            listIdUser
                .Where(id => Invitations.Find(id) is not null)
                .Select(server.GetPlayer)
                .Select(invited => new SimpleProfileRecord
                {
                    UserId = invited.Id,
                    Nick = invited.Nick,
                    PassSeason = invited.PassSeason,
                    CardId = invited.User.FavoriteCardId,
                    ClanName = invited.User.ClanName,
                    ClanMark = invited.User.ClanMark,
                    Crown = invited.Crown,
                })
        );
        return answer;
    }
}
