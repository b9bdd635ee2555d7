namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;

/// <summary>A card that may be ready for its next level: lessons point at the first one that is.</summary>
public interface IUpgradeAvailableObservable
{
    /// <summary>Whether there are copies enough. Gold doesn't matter here.</summary>
    ReadOnlyReactiveProperty<bool> UpgradeAvailable { get; }

    /// <summary>What to tap.</summary>
    SceneObject ButtonNode { get; }
}
