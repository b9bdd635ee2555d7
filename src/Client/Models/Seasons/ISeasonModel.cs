namespace Vorn.Tiel.Model;

using R3;

/// <summary>The season that runs, and how the player stands in it.</summary>
public partial interface ISeasonModel
{
    ReadOnlyReactiveProperty<int> Crown { get; }
}
