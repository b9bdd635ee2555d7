namespace Vorn.Tiel.Model;

using System.Threading.Tasks;

/// <summary>What a battle on this device brings.</summary>
/// <param name="VBoxId">The item of a box, 0 for none.</param>
public readonly record struct SingleGameResult(int Crown, int Soul, int Gold, int VBoxId)
{
    public int Gem { get; init; }
}

/// <summary>Decides what battles on this device bring.</summary>
public interface ISingleGameResultModifier
{
    Task<SingleGameResult> GetSingleGameResult(bool win);
}
