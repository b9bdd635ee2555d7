namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;

/// <content>The board of the player's clan: what members say there, ask for, and give each other.</content>
internal sealed partial class PlayerApi
{
    /// <summary>Whoever is new in a clan gives nothing at first.</summary>
    private const int DonateDelay = 10800;
    private const int GoldPerPoint = 5;

    protected override ApiAnswer ClanReadBoard(int lastCachedIdMsg, List<int> listIdMsg)
    {
        if (Clan is not { } clan)
            return answer;

        var missing = clan.Messages.Where(row => row.GetInt("id_msg") > lastCachedIdMsg || listIdMsg.Contains(row.GetInt("id_msg")));
        answer.Data["list_clan_msg"] = Insert(missing);
        return answer;
    }

    protected override ApiAnswer ClanWriteBoard(string? msg) => WriteBoard(EClanMessageType.Chatting, Clean(msg));

    protected override ApiAnswer ClanWriteBoardEmote(string? msg) => WriteBoard(EClanMessageType.Emote, Clean(msg));

    protected override ApiAnswer ClanRequestInfo(List<int> listReqSn)
    {
        if (Clan is { } clan)
            TellRequests(
                clan.Requests.Where(row => listReqSn.Contains(row.GetInt("req_sn")) && row.GetInt("expire_time_u") >= Now),
                "@load"
            );
        return answer;
    }

    protected override ApiAnswer ClanCardRequest(int idCard)
    {
        var wait = Common.GetInt("card_request_cooltime");
        if (Clan is not { } clan || !HasCard(idCard) || Records["last_timestamp.card_request"] + wait > Now)
            return Refuse(ApiCode.NotPossible);
        if (Records["user.level"] < Common.GetInt("card_donate_level") || GetLimits(idCard).Ask is not (> 0 and var count))
            return Refuse(ApiCode.NotPossible);

        Records["last_timestamp.card_request"] = Now;
        Progress.Add("request_card", 1);
        Progress.Add($"request_card_grade:{Tables.card[idCard].grade}", 1);
        return Ask(clan, EClanMessageType.CardRequest, Now + wait, new JsonData { ["id_card"] = idCard, ["req_cnt"] = count });
    }

    protected override ApiAnswer ClanCardDonate(int reqSn)
    {
        if (Clan is not { } clan || clan.FindRequest(reqSn, EClanMessageType.CardRequest, Now) is not { } request)
            return Refuse(ApiCode.NotPossible);

        var (idCard, limits, isNew) = (
            request.GetInt("id_card"),
            GetLimits(request.GetInt("id_card")),
            clan.FindMember(player.Id)!.GetInt("clan_register_time_u") + DonateDelay > Now
        );
        var points = Common.GetInt($"card_donate_point_{Tables.card[idCard].grade}");
        var isFull = request.GetInt("res_cnt") >= request.GetInt("req_cnt") || Clan.GetAnswers(request, player.Id) >= limits.Give;
        if (request.GetInt("id_user") == player.Id || isNew || isFull)
            return Refuse(ApiCode.NotPossible);
        if (Records["local_daily_counter.card_donate_pt"] + points > limits.Points || Records[$"card.p|{idCard}.cnt"] < 1)
            return Refuse(ApiCode.NotEnough);

        clan.CountAnswer(request, player.Id);
        clan.Thank(player.Id, points);
        Records[$"card.p|{idCard}.cnt"]--;
        Records["local_daily_counter.card_donate_pt"] += points;
        player.Notes["done.clan_donate_pt"] += points;
        foreach (var deed in new[] { "donate_card", "support_card" })
        {
            Progress.Add(deed, 1);
            Progress.Add($"{deed}_grade:{Tables.card[idCard].grade}", 1);
        }

        Belongings.Give(Item.Gold, points * GoldPerPoint);
        _ = Belongings.Give(Item.Exp, points);
        HandOver(server.GetPlayer(request.GetInt("id_user")), request);
        Tell(clan, request, "list_clan_req");
        TellRequests([request]);
        return answer;
    }

    /// <summary>Hands out the cards that members gave.</summary>
    protected override ApiAnswer GuaranteeCheck()
    {
        foreach (var (card, count) in player.Notes.Find("cards")?.Members.ToArray() ?? [])
            Records[$"card.{card}.cnt"] += count!.GetInt();
        player.Notes.Set("cards", new JsonData(JsonType.Object));
        return answer;
    }

    protected override ApiAnswer ClanRewardPassGoldGift(int reqSn)
    {
        var taken = $"gold_gifts.{player.Season}";
        if (
            Clan is not { } clan
            || clan.FindRequest(reqSn, EClanMessageType.SeasonGoldGift, Now) is not { } gift
            || Clan.GetAnswers(gift, player.Id) > 0
            || player.Notes[taken] >= Common.GetInt("clan_gold_obtain_limit")
        )
            return Refuse(ApiCode.NotPossible);

        clan.CountAnswer(gift, player.Id);
        player.Notes[taken]++;
        TellRequests([gift]);
        return Claim(Item.Gold, Common.GetInt("doroz_pass_benefit_clan_gold"));
    }

    /// <summary>A season's pass has gold for the whole clan, once.</summary>
    private void OfferGold(Clan clan)
    {
        if (player.PassSeason == 0 || Records[$"{Season}.pass_gift"] > 0)
            return;

        Records[$"{Season}.pass_gift"] = 1;
        Ask(clan, EClanMessageType.SeasonGoldGift, Records["season_schedule.next_dateline"], new JsonData { ["season"] = player.Season });
    }

    private ApiAnswer Ask(Clan clan, EClanMessageType type, int end, JsonData about)
    {
        var request = clan.Ask(player, type, Now, end, about);
        about["req_sn"] = request.GetInt("req_sn");
        Tell(clan, clan.Write(player, type, Now, about: about));
        Tell(clan, request, "list_clan_req");
        TellRequests([request]);
        return answer;
    }

    /// <summary>How many copies of a card one asks for, gives to one request, and how many points a day bring.</summary>
    private (int Ask, int Give, int Points) GetLimits(int idCard)
    {
        var arena = Tables.arena.GetValue(Belongings.Arena, false) ?? Tables.arena.MaxBy(row => row.arena)!;
        var (ask, give) = Tables.card[idCard].grade switch
        {
            1 => (arena.card_request_1, arena.card_donate_1),
            2 => (arena.card_request_2, arena.card_donate_2),
            3 => (arena.card_request_3, arena.card_donate_3),
            _ => (0, 0),
        };
        return (ask, give, arena.daily_donate_point);
    }

    private void HandOver(Player asker, JsonData request)
    {
        var idCard = request.GetInt("id_card");
        asker.Notes[$"cards.p|{idCard}"]++;
        asker.Report(
            EOfflineEvent.CardRequest,
            Now,
            new JsonData
            {
                ["id_user"] = player.Id,
                ["donate_user_nick"] = player.Nick,
                ["donate_user_has_pass"] = player.PassSeason > 0 ? 1 : 0,
                ["donate_id_card"] = idCard,
                ["donate_card_cnt"] = 1,
                ["res_cnt"] = request.GetInt("res_cnt"),
                ["req_cnt"] = request.GetInt("req_cnt"),
            }
        );
        server.Afterwards(() => server.Chat.Notify(asker.Id, "guarantee"));
    }

    private ApiAnswer WriteBoard(EClanMessageType type, string text)
    {
        if (Clan is not { } clan || text.Length == 0)
            return Refuse(ApiCode.NotPossible);

        Tell(clan, clan.Write(player, type, Now, text));
        return answer;
    }

    /// <summary>Writes down what happened in the clan.</summary>
    /// <param name="about">Whom it happened to.</param>
    /// <param name="grades">Theirs, before and after.</param>
    private void Write(
        Clan clan,
        EClanMessageType type,
        Player? about = null,
        (EClanMemberGrade Old, EClanMemberGrade New) grades = default
    ) =>
        Tell(
            clan,
            clan.Write(
                player,
                type,
                Now,
                about: new JsonData
                {
                    ["nick"] = about?.Nick ?? "",
                    ["new_master_nick"] = about?.Nick ?? "",
                    ["old_grade"] = (int)grades.Old,
                    ["grade"] = (int)grades.New,
                }
            )
        );

    /// <summary>Shows a message to the player, and to all other members who are there.</summary>
    private void Tell(Clan clan, JsonData message)
    {
        var told = answer.Data.GetValue("list_clan_msg")?["@insert"]?.Items.Select(row => row!) ?? [];
        answer.Data["list_clan_msg"] = Insert([.. told, message]);
        Tell(clan, message, "list_clan_msg");
    }

    /// <summary>Shows a row of a list to all other members who are there.</summary>
    private void Tell(Clan clan, JsonData row, string list)
    {
        var told = new JsonData { [list] = Insert([row]) };
        server.Afterwards(() => server.Chat.Tell(clan.Id, player.Id, told));
    }

    private static JsonData Insert(IEnumerable<JsonData> rows) => new() { ["@insert"] = ToArray(rows.Select(row => Records.Copy(row)!)) };

    /// <summary>The player is about to come to a battle. Whoever asked for one sees who it is.</summary>
    protected override ApiAnswer ClanMatchReady(int reqSn)
    {
        if (Clan?.FindRequest(reqSn, EClanMessageType.Battle, Now) is not { } request)
            return Refuse(ApiCode.NotPossible);

        Records.Set("clan_cache.match_ready", $"{reqSn}");
        var about = new JsonData
        {
            ["id_user"] = player.Id,
            ["nick"] = player.Nick,
            ["id_card"] = Records["user.id_card"],
            ["pass"] = player.PassSeason > 0 ? 1 : 0,
        };
        server.Afterwards(() => server.Chat.Notify(request.GetInt("id_user"), "clan_match_ready", about));
        return answer;
    }

    protected override ApiAnswer ClanMatchReadyCancel(int reqSn)
    {
        Records.Set("clan_cache.match_ready", "");
        if (Clan?.FindRequest(reqSn, EClanMessageType.Battle, Now) is { } request)
            server.Afterwards(() => server.Chat.Notify(request.GetInt("id_user"), "clan_match_ready_cancel"));
        return answer;
    }

    protected override ApiAnswer ClanGetClanCache()
    {
        Records.Tell("clan_cache");
        return answer;
    }

    /// <summary>Tells requests and how often the player has answered them.</summary>
    private void TellRequests(IEnumerable<JsonData> requests, string note = "@insert") =>
        answer.Data["list_clan_req"] = new JsonData
        {
            [note] = ToArray(
                requests.Select(request =>
                {
                    var told = Records.Copy(request)!;
                    told["my_res_cnt"] = Clan.GetAnswers(request, player.Id);
                    return told;
                })
            ),
        };
}
