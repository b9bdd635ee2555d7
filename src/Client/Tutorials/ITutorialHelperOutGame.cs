namespace Vorn.Tiel.Tutorials;

using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>The parts of the main screen and its windows that lessons point at: always those that were shown last, none before.</summary>
public interface ITutorialHelperOutGame
{
    /// <summary>Begins the next battle of the first lessons.</summary>
    ReadOnlyReactiveProperty<SceneObject?> CombatButton { get; }

    /// <summary>The taps on it.</summary>
    Observable<Unit> OnClickCombatButton { get; }

    IReadOnlyList<VBoxModelPresenter> VBoxModelPresenters { get; }

    /// <summary>Unlocks the box whose window is open.</summary>
    ReadOnlyReactiveProperty<Button?> UnlockButton { get; }

    /// <summary>Leads to the cards.</summary>
    SceneObject? NavigationWispMenu { get; }

    SceneObject? NavigationBattleMenu { get; }

    /// <summary>A card that the player can upgrade, brought into sight: the deck's first, towers before units.</summary>
    SceneObject? GetUpgradeAvailableCardNode();

    ReadOnlyReactiveProperty<SceneObject?> CardUpgradeButton { get; }

    SceneObject? VictoryBoxTarget { get; }

    SceneObject? CombatButtonTarget { get; }

    /// <summary>Leads to the ladder of arenas.</summary>
    Button? ArenaButton { get; }

    ReadOnlyReactiveProperty<bool> ArenaUIShown { get; }

    /// <summary>A card was upgraded. The button sends the window away that tells of it.</summary>
    Observable<Button> OnCardUpgradeComplete { get; }

    Button? CardInfoCloseButton { get; }
}
