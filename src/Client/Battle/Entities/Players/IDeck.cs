namespace Vorn.Tiel.HostRender.Entity;

using R3;

/// <summary>The five cards of a side.</summary>
public interface IDeck
{
    /// <summary>Whether the slots are there.</summary>
    ReadOnlyReactiveProperty<bool> Initialized { get; }

    IInGameUnitCardSlot GetCardSlot(int index);

    /// <summary>Below 0 for a card that isn't in the deck.</summary>
    int FindCardSlotIndex(int cardId);
}

/// <summary>A card has another power, as shown.</summary>
public readonly record struct PowerUpEvent(int CardId, int Power);
