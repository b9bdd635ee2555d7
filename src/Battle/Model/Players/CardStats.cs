namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>Level and power of every card that may stand on the board, also of those that deck cards turn into.</summary>
public sealed class CardStats
{
    private readonly DeckData deck;
    private readonly List<int> grades = [];
    private readonly Dictionary<int, int> originIdCards = [];

    public CardStats(DeckData deck)
    {
        this.deck = deck;
        for (var i = DeckData.SlotIndexMin; i <= DeckData.SlotIndexMax; i++)
        {
            if (
                deck.GetSlotByIndex(i) is { } slot
                && LookUp(slot.IdCard, slot.Lv, 1, slot.Power) is { } card
                && !grades.Contains(card.Grade)
            )
                grades.Add(card.Grade);
        }
    }

    /// <summary>How many different grades the deck has.</summary>
    public int GradeKinds => grades.Count;

    /// <summary>The deck card that a card comes from, itself for cards that rules bring in, or 0.</summary>
    public int GetOriginIdCard(int idCard)
    {
        if (originIdCards.TryGetValue(idCard, out var origin))
            return origin;

        origin = FindOriginIdCard(idCard);
        if (origin == 0)
            HostLogger.Log(LogLevel.Debug, $"origin id_card 를 찾을 수 없음 (id_card: {idCard})");
        else
            originIdCards[idCard] = origin;

        return origin;
    }

    public (int Level, int Power) GetStat(int idCard)
    {
        if (deck.GetSlotByCard(GetOriginIdCard(idCard)) is { } slot)
            return (slot.Lv, slot.Power);

        if (!ConstCommon.rule_static_card_ids.Contains(idCard))
            HostLogger.Log(LogLevel.Error, $"CardStats 을 찾을 수 없음 (id_card: {idCard})");

        return (ConstCard.DefaultLv, ConstCard.DefaultPower);
    }

    public ConstCard? GetConstCard(int idCard, int star)
    {
        var (level, power) = GetStat(idCard);
        return LookUp(idCard, level, star, power);
    }

    private int FindOriginIdCard(int idCard)
    {
        for (var i = DeckData.SlotIndexMin; i <= DeckData.SlotIndexMax; i++)
        {
            if (deck.GetSlotByIndex(i) is not { } slot)
                continue;

            if (slot.IdCard == idCard)
                return idCard;

            if (
                LookUp(slot.IdCard, ConstCard.DefaultLv, 1, 1) is { SummonActionType: SummonActionType.Transform } card
                && (card.SummonActionArg2 == idCard || card.SummonActionArg5 == idCard)
            )
                return slot.IdCard;
        }

        if (ConstCommon.rule_static_card_ids.Contains(idCard))
            return idCard;

        return ConstLookup.Card(RuleType.Pvp, idCard, ConstCard.DefaultLv) is { CardType: CardType.Tower } ? idCard : 0;
    }

    private ConstCard? LookUp(int idCard, int lv, int star, int power) => ConstLookup.Card(deck.RuleType, idCard, lv, star, power);
}
