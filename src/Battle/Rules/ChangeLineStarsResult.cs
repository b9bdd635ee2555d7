namespace Vorn.Tiel.Host.GameRule;

/// <summary>Where a change of stars along a line ends, on up to two cells, and when.</summary>
public readonly record struct ChangeLineStarsResult(int EndCellUsn01, int EndCellActionTick01, int EndCellUsn02, int EndCellActionTick02);
