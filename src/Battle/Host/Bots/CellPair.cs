namespace Vorn.Tiel.Host.AI;

using Vorn.Tiel.Host.GameData;

/// <summary>A unit and the one onto which it may be dragged.</summary>
public readonly record struct CellPair(int Source, int Target)
{
    public static readonly CellPair None = new(BoardData.NoCell, BoardData.NoCell);

    public bool Exists => Source != BoardData.NoCell && Target != BoardData.NoCell;
}
