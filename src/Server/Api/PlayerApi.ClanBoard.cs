namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <content>The board of the player's clan: what members say there, ask for, and give each other.</content>
internal sealed partial class PlayerApi
{
    private const int GoldPerPoint = 5;
    private const int Epic = 3;

    protected override ApiAnswer ClanReadBoard(int lastCachedIdMsg, List<int> listIdMsg)
    {
        if (Clan is not { } clan)
            return answer;

        server.ClanBattles.Forget(clan);
        var missing = clan.Messages.Where(message => message.MessageId > lastCachedIdMsg || listIdMsg.Contains(message.MessageId));
        answer.Data["list_clan_msg"] = Insert(missing);
        return answer;
    }

    protected override ApiAnswer ClanWriteBoard(string? msg) => WriteBoard(EClanMessageType.Chatting, PlayerTexts.Clean(msg));

    protected override ApiAnswer ClanWriteBoardEmote(string? msg) =>
        player.Emoticons.Any(emoticon => $"{emoticon.EmoticonId}" == msg)
            ? WriteBoard(EClanMessageType.Emote, msg!)
            : Refuse(ApiCode.NotPossible);

    protected override ApiAnswer ClanRequestInfo(List<int> listReqSn)
    {
        if (Clan is { } clan)
            TellRequests(clan.Requests.Where(request => listReqSn.Contains(request.RequestId) && request.ExpireTime >= Now), "@load");
        return answer;
    }

    protected override ApiAnswer ClanCardRequest(int idCard)
    {
        var wait = Common.GetInt("card_request_cooltime");
        if (Clan is not { } clan || !HasCard(idCard) || player.LastTimestamp.ClanCardRequestTimeU + wait > Now)
            return Refuse(ApiCode.NotPossible);
        if (player.User.Level < Common.GetInt("card_donate_level") || GetLimits(idCard).Ask is not (> 0 and var count))
            return Refuse(ApiCode.NotPossible);

        var last = player.LastTimestamp;
        if (Tables.card[idCard].grade == Epic)
        {
            if (Calendar.LocalDayOfWeek != ClanRules.EpicRequestDay || last.ClanCardRequestEpicTimeU >= Calendar.LocalDay)
                return Refuse(ApiCode.NotPossible);

            last.ClanCardRequestEpicTimeU = Now;
        }

        last.ClanCardRequestTimeU = Now;
        Progress.Add("request_card", 1);
        Progress.Add($"request_card_grade:{Tables.card[idCard].grade}", 1);
        return Ask(clan, EClanMessageType.CardRequest, Now + wait, new ClanRequestRecord { CardId = idCard, RequestCount = count });
    }

    protected override ApiAnswer ClanCardDonate(int reqSn)
    {
        if (Clan is not { } clan || clan.FindRequest(reqSn, EClanMessageType.CardRequest, Now) is not { } request)
            return Refuse(ApiCode.NotPossible);

        var idCard = request.CardId;
        var limits = GetLimits(idCard);
        var isNew = clan.FindMember(player.Id)!.ClanRegisterTime + ClanRules.DonateDelay > Now;
        var points = Common.GetInt($"card_donate_point_{Tables.card[idCard].grade}");
        var isFull = request.ResponseCount >= request.RequestCount || request.Answers[player.Id] >= limits.Give;
        if (request.UserId == player.Id || isNew || isFull || player.User.Level < Common.GetInt("card_donate_level"))
            return Refuse(ApiCode.NotPossible);

        // The day's limit isn't for epic cards.
        var (grade, card) = (Tables.card[idCard].grade, player.Cards[idCard]);
        var isOver = grade != Epic && player.LocalDailyCounter.CardDonatePoint + points > limits.Points;
        if (isOver || Tables.card_lv.CountSpare(grade, card.Level, card.Count) < 1)
            return Refuse(ApiCode.NotEnough);

        CountAnswer(request);
        clan.Thank(player.Id, points);
        card.Count--;
        player.LocalDailyCounter.CardDonatePoint += points;
        player.Notes.Done.DonatePoint += points;
        foreach (var deed in new[] { "donate_card", "support_card" })
        {
            Progress.Add(deed, 1);
            Progress.Add($"{deed}_grade:{Tables.card[idCard].grade}", 1);
        }

        Belongings.Give(Item.Gold, points * GoldPerPoint);
        _ = Belongings.Give(Item.Exp, points);
        HandOver(server.GetPlayer(request.UserId), request);
        Tell(clan, request, "list_clan_req");
        TellRequests([request]);
        return answer;
    }

    /// <summary>Hands out the cards that members gave.</summary>
    protected override ApiAnswer GuaranteeCheck()
    {
        foreach (var idCard in player.Notes.Cards.Keys)
        {
            player.Cards[idCard].Count += player.Notes.Cards[idCard];
            player.Notes.Cards.Remove(idCard);
        }

        return answer;
    }

    protected override ApiAnswer ClanRewardPassGoldGift(int reqSn)
    {
        if (
            Clan is not { } clan
            || clan.FindRequest(reqSn, EClanMessageType.SeasonGoldGift, Now) is not { } gift
            || gift.Answers[player.Id] > 0
            || player.ThisSeason.PassGift >= Common.GetInt("clan_gold_obtain_limit")
        )
            return Refuse(ApiCode.NotPossible);

        CountAnswer(gift);
        player.ThisSeason.PassGift++;
        TellRequests([gift]);
        return Claim(Item.Gold, Common.GetInt("doroz_pass_benefit_clan_gold"));
    }

    /// <summary>A season's pass has gold for the whole clan, once.</summary>
    private void OfferGold(Clan clan)
    {
        if (player.PassSeason == 0 || player.Notes.GoldGifts[player.Season] > 0)
            return;

        player.Notes.GoldGifts[player.Season] = 1;
        Ask(clan, EClanMessageType.SeasonGoldGift, player.SeasonSchedule.NextDateLine, new ClanRequestRecord { SeasonId = player.Season });
    }

    private ApiAnswer Ask(Clan clan, EClanMessageType type, int end, ClanRequestRecord wanted)
    {
        var request = clan.Ask(player, type, Now, end, wanted);
        wanted.RequestId = request.RequestId;
        Tell(clan, clan.Write(player, type, Now, about: wanted.ToJson()));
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

    private void CountAnswer(ClanRequestRecord request)
    {
        request.Answers[player.Id]++;
        request.ResponseCount++;
    }

    private void HandOver(Player asker, ClanRequestRecord request)
    {
        asker.Notes.Cards[request.CardId]++;
        asker.Report(
            EOfflineEvent.CardRequest,
            Now,
            new NewsDataRecord
            {
                UserId = player.Id,
                DonateUserNick = player.Nick,
                DonateUserPass = player.PassSeason > 0,
                DonateCardId = request.CardId,
                DonateCardCount = 1,
                DonateCardCurCount = request.ResponseCount,
                DonateCardMaxCount = request.RequestCount,
            }
        );
        server.Afterwards(() => server.Chat.Notify(asker.Id, "guarantee"));
    }

    private ApiAnswer WriteBoard(EClanMessageType type, string text)
    {
        if (Clan is not { } clan || text.Length == 0)
            return Refuse(ApiCode.NotPossible);
        if (!server.Manners.MayWrite(player.Id))
            return Refuse(ApiCode.TooManyTries);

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
    private void Tell(Clan clan, ClanMessageRecord message)
    {
        if (answer.Data.GetValue("list_clan_msg") is not { } told)
            answer.Data["list_clan_msg"] = told = Insert([]);
        told["@insert"]!.Add(message.ToJson());
        Tell(clan, message, "list_clan_msg");
    }

    /// <summary>Shows a row of a list to all other members who are there.</summary>
    private void Tell(Clan clan, RecordView row, string list)
    {
        var told = new JsonData { [list] = Insert([row]) };
        server.Afterwards(() => server.Chat.Tell(clan.Id, player.Id, told));
    }

    private static JsonData Insert(IEnumerable<RecordView> rows) => new() { ["@insert"] = ToArray(rows) };

    /// <summary>The player is about to come to a battle. Whoever asked for one sees who it is.</summary>
    protected override ApiAnswer ClanMatchReady(int reqSn)
    {
        if (Clan?.FindRequest(reqSn, EClanMessageType.Battle, Now) is not { } request)
            return Refuse(ApiCode.NotPossible);

        player.ClanCache.ReadyFor = $"{reqSn}";
        var about = new JsonData
        {
            ["id_user"] = player.Id,
            ["nick"] = player.Nick,
            ["id_card"] = player.User.FavoriteCardId,
            ["pass"] = player.PassSeason > 0 ? 1 : 0,
        };
        server.Afterwards(() => server.Chat.Notify(request.UserId, "clan_match_ready", about));
        return answer;
    }

    protected override ApiAnswer ClanMatchReadyCancel(int reqSn)
    {
        server.ClanBattles.Decline(player);
        return answer;
    }

    protected override ApiAnswer ClanGetClanCache()
    {
        player.ClanCache.Tell();
        return answer;
    }

    /// <summary>Tells requests and how often the player has answered them.</summary>
    private void TellRequests(IEnumerable<ClanRequestRecord> requests, string note = "@insert") =>
        answer.Data["list_clan_req"] = new JsonData
        {
            [note] = ToArray(
                requests.Select(request => new ClanRequestRecord(request.ToJson()) { MyResponseCount = request.Answers[player.Id] })
            ),
        };
}
