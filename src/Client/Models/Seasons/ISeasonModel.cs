namespace Vorn.Tiel.Model;

using R3;

/// <summary>The season that runs, and how the player stands in it.</summary>
public partial interface ISeasonModel
{
    /// <summary>When the next season begins.</summary>
    ReadOnlyReactiveProperty<int> SeasonEndTime { get; }

    /// <summary>Whether the player has bought this season's pass.</summary>
    ReadOnlyReactiveProperty<bool> Pass { get; }

    ReadOnlyReactiveProperty<int> Crown { get; }

    ReadOnlyReactiveProperty<int> BandId { get; }

    ReadOnlyReactiveProperty<int> Arena { get; }
}
