namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Platform;

/// <summary>Hears which parts the main screen has, so that a lesson can point at them.</summary>
public interface ITutorialNotifierOutGame
{
    void OnShowOutGameNavigationComplete(SceneObject? wispMenu, SceneObject? battleMenu);

    void OnShowOutGameBattleUIComplete(
        Button? combatButton,
        SceneObject? tutorialVictoryBoxTarget,
        SceneObject? tutorialCombatButtonTarget
    );

    /// <summary>The places of the victory boxes, the first one first.</summary>
    void OnShowOutGameVBoxPresenters(IReadOnlyList<VBoxModelPresenter> modelAndPresenters);

    /// <summary>A box's window is open.</summary>
    void OnShowOutGameVBoxInfoPresenter(Button unlockButton);

    /// <summary>The ladder of arenas is open.</summary>
    void OnShowOutGameArenaPresenter();

    void OnShowArenaButton(Button? arenaButton);

    void OnShowCardInfoWindow(Button? closeButton);

    void OnShowCardInfoDetailInfo(SceneObject upgradeButton);

    void OnCardUpgradeComplete(Button okButton);

    /// <param name="scrollTo">Brings a card of the collection into sight.</param>
    void OnShowOutGameDeckUIComplete(
        IUpgradeAvailableObservable tower,
        IReadOnlyList<IUpgradeAvailableObservable> deckUnits,
        Transform rootOfOwnTowers,
        Transform rootOfOwnUnits,
        Action<Area> scrollTo
    );
}
