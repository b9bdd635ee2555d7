namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;

/// <content>What players get for bringing others, and for being brought.</content>
internal sealed partial class PlayerApi
{
    private Invitations Invitations => field ??= new Invitations(server, player);

    protected override ApiAnswer InviteSetHost(string? hostTag) =>
        int.TryParse(hostTag, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var id)
        && server.Players.Find(id) is { } host
        && Invitations.SetHost(host)
            ? answer
            : Refuse(ApiCode.NotPossible);

    /// <summary>For a number of players who came; in the order of the numbers.</summary>
    protected override ApiAnswer InviteReward(int entryCnt)
    {
        var next = Tables.inv_host_reward.Where(row => row.entry_cnt > Records["user.reward_entry_cnt"]).MinBy(row => row.entry_cnt);
        if (next?.entry_cnt != entryCnt || entryCnt > Invitations.Count)
            return Refuse(ApiCode.NotPossible);

        Records["user.reward_entry_cnt"] = entryCnt;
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
        if (Records["last_timestamp.invite_daily_reward"] + Common.GetInt("inv_bonus_cooltime") > Now)
            return Refuse(ApiCode.NotPossible);

        Records["last_timestamp.invite_daily_reward"] = Now;
        return Claim(Item.Gold, Common.GetInt("inv_bonus_gold"));
    }

    protected override ApiAnswer InviteProfile(List<int> listIdUser)
    {
        Invitations.Refresh();
        answer.ExtraData["nklist_simple_profile"] = ToArray(
            listIdUser
                .Where(id => Invitations.Find(id) is not null)
                .Select(server.GetPlayer)
                .Select(invited => new JsonData
                {
                    ["id_user"] = invited.Id,
                    ["nick"] = invited.Nick,
                    ["pass_season"] = invited.PassSeason,
                    ["id_card"] = invited.Records["user.id_card"],
                    ["clan_name"] = invited.Records.GetText("user.clan_name"),
                    ["clan_mark"] = invited.Records["user.clan_mark"],
                    ["crown"] = invited.Crown,
                })
        );
        return answer;
    }
}
