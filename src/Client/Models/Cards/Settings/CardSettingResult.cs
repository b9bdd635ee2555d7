namespace Vorn.Tiel.Model;

using System.Collections.Generic;

public enum ECardSettingResult
{
    Cancel = 0,
    Select = 1,
}

/// <summary>What the player has made of a deck.</summary>
/// <param name="SelectTowerCardId">0 for none.</param>
/// <param name="SelectUnitCardIds">In the order of their places; 0 for an empty one.</param>
public readonly record struct CardSettingResult(
    ECardSettingResult Result,
    int SelectTowerCardId,
    List<int> SelectUnitCardIds,
    IMasteryAccessor? MasteryAccessor,
    int NormalRuneLevel,
    int SpecialRuneLevel
)
{
    public override string ToString() =>
        $"{Result}, {SelectTowerCardId}, {SelectUnitCardIds.ToStringElement()}, {MasteryAccessor}, {NormalRuneLevel}, {SpecialRuneLevel}";
}
