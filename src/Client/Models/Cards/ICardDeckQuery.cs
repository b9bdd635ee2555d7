namespace Vorn.Tiel.Model;

using R3;

/// <summary>Which cards the player has, and which of them are in the chosen deck.</summary>
public interface ICardDeckQuery
{
    bool IsOwnedCard(int cardId);

    /// <summary>Whether the chosen deck has the card, as its tower or among its units.</summary>
    bool IsCardInDeck(int cardId);

    /// <summary>The player's card; for one that they don't have, the card as it would begin. The same object at every question.</summary>
    CardInfo GetCardInfo(int id);

    /// <summary>Whether the card came with the last change of the player's cards.</summary>
    bool IsNewCard(int cardId);

    /// <summary>Whether a legendary card or a champion has ever reached its last level.</summary>
    ReadOnlyReactiveProperty<bool> HasMaxLevelHighGradeCard { get; }

    /// <inheritdoc cref="HasMaxLevelHighGradeCard"/>
    ReadOnlyReactiveProperty<bool> HasMaxLevelLowGradeCard { get; }
}
