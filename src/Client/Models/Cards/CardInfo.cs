namespace Vorn.Tiel.Model;

using System;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <summary>A card as the player sees it out of battle.</summary>
public sealed class CardInfo(int id, int level, int count, bool isActiveSpecialRune) : IDisposable
{
    private readonly CompositeDisposable bindings = [];

    /// <summary>A card with the level and count that the server's record has now.</summary>
    public CardInfo(int id, RMCard.CardResponseSchema card)
        : this(id, card.Level.Value, card.Count.Value, false) { }

    public int Id { get; } = id;

    public ReactiveProperty<int> Level { get; } = new(level);

    public ReactiveProperty<int> Count { get; } = new(count);

    public ReactiveProperty<bool> IsActiveSpecialRune { get; } = new(isActiveSpecialRune);

    /// <summary>The level that a running booster lends; 0 without one.</summary>
    public ReactiveProperty<int> BoosterLevel { get; } = new(0);

    public ReactiveProperty<int> BoosterRuneLevel { get; } = new(0);

    public ReactiveProperty<int> BoosterSpecialRuneLevel { get; } = new(0);

    /// <summary>A card that the player may not have, on the lowest level of its grade.</summary>
    public static CardInfo GetDefaultCardInfo(int cardId, TableFacade tableFacade) => GetDefaultCardInfo(cardId, tableFacade, 0);

    /// <summary>The same on a higher level.</summary>
    public static CardInfo GetDefaultCardInfo(int cardId, TableFacade tableFacade, int defaultLevel)
    {
        var grade = tableFacade.GetTable<TableCard>()[cardId].GetCardGrade();
        return new CardInfo(cardId, Math.Max(defaultLevel, tableFacade.GetTable<TableCardLv>().GetCardBaseLevel((int)grade)), 0, false);
    }

    /// <summary>Follows the server's record of the card, and nothing that it followed before.</summary>
    public CompositeDisposable BindFrom(RMCard.CardResponseSchema card)
    {
        bindings.Clear();
        bindings.Add(card.Level.Subscribe(value => Level.Value = value));
        bindings.Add(card.Count.Subscribe(value => Count.Value = value));
        return bindings;
    }

    /// <summary>Follows the card's special rune, too.</summary>
    public CompositeDisposable BindFrom(RMRune.RuneResponseSchema specialRune)
    {
        bindings.Add(specialRune.Level.Subscribe(value => IsActiveSpecialRune.Value = value > 0));
        return bindings;
    }

    public void SetBooster(int cardLevel, int runeLevel, int specialRuneLevel)
    {
        BoosterLevel.Value = cardLevel;
        BoosterRuneLevel.Value = runeLevel;
        BoosterSpecialRuneLevel.Value = specialRuneLevel;
    }

    /// <summary>The card as it is now, following nothing.</summary>
    public CardInfo CloneWithDetachReactive() => new(Id, Level.Value, Count.Value, false);

    public void Dispose() => bindings.Dispose();

    public override string ToString() => $"CardInfo- id({Id}), level({Level.Value}), count({Count.Value}))";
}
