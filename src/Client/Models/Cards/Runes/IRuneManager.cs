namespace Vorn.Tiel.Model;

using System.Collections.Generic;

/// <summary>The runes of all cards, whether the player has them or not.</summary>
public interface IRuneManager
{
    /// <summary>Runes that the player hasn't looked at yet.</summary>
    IReadOnlyReactiveList<int> NewlyAcquiredRuneIds { get; }

    IReadOnlyList<IRuneModel> GetAllRunes();

    /// <summary>The four places of a card, which must be in the tables.</summary>
    IReadOnlyList<IRuneModel> GetRunes(int cardId);

    IRuneModel? GetRune(int runeId);

    /// <summary>The player has looked at the rune.</summary>
    void ReadAcquiredRuneId(int runeId);

    /// <summary>Whether the rune came with the last change of the player's runes.</summary>
    bool IsNewRune(int runeId);

    bool IsOwnedRune(int runeId);
}
