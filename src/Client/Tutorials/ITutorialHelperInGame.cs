namespace Vorn.Tiel.Tutorials;

using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>The parts of a battle's windows that lessons point at. None until they have been shown.</summary>
public interface ITutorialHelperInGame
{
    /// <summary>Whether the parts below are known, but for the result's.</summary>
    ReadOnlyReactiveProperty<bool> InGameHUDShown { get; }

    ReadOnlyReactiveProperty<bool>? CanSummon { get; }

    ReadOnlyReactiveProperty<Button?> SummonButton { get; }

    ReadOnlyReactiveProperty<SceneObject?> ResultConfirmButton { get; }

    /// <summary>The units of the player's deck, in its order.</summary>
    IReadOnlyList<SlotInGameCardPresenter> CardButtons { get; }

    SlotInGameTowerCardPresenter? TowerButton { get; }

    ReadOnlyReactiveProperty<SceneObject?> WaveRoot { get; }

    ReadOnlyReactiveProperty<SceneObject?> SurrenderRoot { get; }
}
