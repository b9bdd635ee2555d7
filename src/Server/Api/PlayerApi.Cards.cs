namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using Vorn.Table;
using Vorn.Tiel.Api;
using Vorn.Tiel.Rules;

/// <content>Cards and runes: raising them, and turning spare copies into something else.</content>
internal sealed partial class PlayerApi
{
    protected override ApiAnswer CardUpgrade(int idCard)
    {
        var card = player.Cards[idCard];
        if (FindNextLevel(idCard) is not { } next)
            return Refuse(ApiCode.NotPossible);
        if (card.Count < next.req_card || !Pay(Item.Gold, next.req_gold))
            return Refuse(ApiCode.NotEnough);

        card.Count -= next.req_card;
        card.Level = next.lv;
        _ = Belongings.Give(Item.Exp, next.exp);
        Progress.Add("card_lv_up", 1);
        Progress.Review();
        return answer;
    }

    protected override ApiAnswer RuneUpgrade(int idRune)
    {
        var rune = player.Runes[idRune];
        if (
            !rune.Exists
            || player.Cards[Tables.rune[idRune].id_card].Level < Tables.rune_slot[Tables.rune[idRune].type].unlock_lv
            || rune.Level >= Tables.rune_lv.GetLastLevel(Tables.rune[idRune].type, Tables.rune[idRune])
            || Tables.rune_lv.GetValue(Tables.rune[idRune].type, rune.Level + 1, false) is not { } next
        )
            return Refuse(ApiCode.NotPossible);
        if (rune.Count < next.req_rune || !Pay(Item.Gold, next.req_gold))
            return Refuse(ApiCode.NotEnough);

        rune.Count -= next.req_rune;
        rune.Level = next.lv;
        return answer;
    }

    /// <summary>A joker stands for a copy of any card of its grade that the next level still lacks.</summary>
    protected override ApiAnswer ExchangeJokerToCard(int idCard, int reqCnt)
    {
        if (reqCnt < 1 || FindNextLevel(idCard) is not { } next || player.Cards[idCard].Count + (long)reqCnt > next.req_card)
            return Refuse(ApiCode.NotPossible);
        if (!Pay(Item.FirstJoker + Tables.card[idCard].grade, reqCnt))
            return Refuse(ApiCode.NotEnough);

        player.Cards[idCard].Count += reqCnt;
        return answer;
    }

    protected override ApiAnswer ExchangeToOnyx(int idCard) => Exchange(idCard, isOnyx: true);

    protected override ApiAnswer ExchangeToBloodGem(int idCard) => Exchange(idCard, isOnyx: false);

    protected override ApiAnswer ItemDCard(int idInventory, int idItem) => Choose(idInventory, idItem);

    protected override ApiAnswer ItemDRune(int idInventory, int idItem) => Choose(idInventory, idItem);

    protected override ApiAnswer ItemRDCard(int idInventory, int idItem) => Choose(idInventory, idItem);

    protected override ApiAnswer ItemRDRune(int idInventory, int idItem) => Choose(idInventory, idItem);

    protected override ApiAnswer ItemBoxDraft(int idInventory, Dictionary<string, int> choices) =>
        Belongings.ChooseDraft(idInventory, choices) ? answer : Refuse(ApiCode.NotPossible);

    private ApiAnswer Choose(int idInventory, int idItem) => Belongings.Choose(idInventory, idItem) ? answer : Refuse(ApiCode.NotPossible);

    /// <summary>None for a card that the player doesn't have, or that has no more levels.</summary>
    private tc_card_lv? FindNextLevel(int idCard) =>
        HasCard(idCard) ? Tables.card_lv.GetValue(Tables.card[idCard].grade, player.Cards[idCard].Level + 1, false) : null;

    /// <summary>Copies are of use elsewhere when the card has no more levels.</summary>
    private ApiAnswer Exchange(int idCard, bool isOnyx)
    {
        if (
            !HasCard(idCard)
            || FindNextLevel(idCard) is not null
            || Tables.onyx_exchange.GetValue(Tables.card[idCard].grade, false) is not { } rate
        )
            return Refuse(ApiCode.NotPossible);
        if (player.Cards[idCard].Count < rate.card_cnt)
            return Refuse(ApiCode.NotEnough);

        player.Cards[idCard].Count -= rate.card_cnt;
        var gained = new GainRecord();
        if (isOnyx)
            (player.User.Onyx, gained.User.Onyx) = (player.User.Onyx + rate.onyx_cnt, rate.onyx_cnt);
        else
            (player.User.BloodGem, gained.User.BloodGem) = (player.User.BloodGem + rate.bloodgem_cnt, rate.bloodgem_cnt);
        answer.Data["diff"] = gained.ToJson();
        return answer;
    }
}
