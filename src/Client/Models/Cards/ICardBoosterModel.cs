namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;

/// <summary>Some days of a season in which a few cards play at levels that are lent to them.</summary>
public interface ICardBoosterModel
{
    ReadOnlyReactiveProperty<bool> Available { get; }

    ReadOnlyReactiveProperty<int> BeginTime { get; }

    ReadOnlyReactiveProperty<int> EndTime { get; }

    /// <summary>In seconds.</summary>
    ReadOnlyReactiveProperty<int> LeftTime { get; }

    /// <summary>None for an empty place.</summary>
    ReadOnlyReactiveProperty<CardInfo?> BoosterCardInfo1 { get; }

    /// <inheritdoc cref="BoosterCardInfo1"/>
    ReadOnlyReactiveProperty<CardInfo?> BoosterCardInfo2 { get; }

    /// <inheritdoc cref="BoosterCardInfo1"/>
    ReadOnlyReactiveProperty<CardInfo?> BoosterCardInfo3 { get; }

    /// <inheritdoc cref="BoosterCardInfo1"/>
    ReadOnlyReactiveProperty<CardInfo?> BoosterCardInfo4 { get; }

    /// <summary>Whether one of these cards is boosted now.</summary>
    bool Contains(IEnumerable<CardInfo> cards);

    /// <summary>Whether the deck has all cards that are boosted now.</summary>
    bool AllInDeck(IEnumerable<CardInfo> deck);
}
