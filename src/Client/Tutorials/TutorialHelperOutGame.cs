namespace Vorn.Tiel.Tutorials;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Keeps what the main screen and its windows tell of themselves.</summary>
public sealed class TutorialHelperOutGame : ModelBase, ITutorialHelperOutGame, ITutorialNotifierOutGame
{
    private readonly ReactiveProperty<SceneObject?> combatButton = new();
    private readonly Subject<Unit> combatClicks = new();
    private readonly SerialDisposable combatButtonClicks = new();
    private readonly ReactiveProperty<Button?> unlockButton = new();
    private readonly ReactiveProperty<SceneObject?> cardUpgradeButton = new();
    private readonly ReactiveProperty<bool> arenaUIShown = new();
    private readonly Subject<Button> cardUpgradeComplete = new();
    private IUpgradeAvailableObservable? deckTower;
    private IReadOnlyList<IUpgradeAvailableObservable> deckUnits = [];
    private Transform? ownTowers;
    private Transform? ownUnits;
    private Action<Area>? scrollTo;

    public ReadOnlyReactiveProperty<SceneObject?> CombatButton => combatButton;

    public Observable<Unit> OnClickCombatButton => combatClicks;

    public IReadOnlyList<VBoxModelPresenter> VBoxModelPresenters { get; private set; } = [];

    public ReadOnlyReactiveProperty<Button?> UnlockButton => unlockButton;

    public SceneObject? NavigationWispMenu { get; private set; }

    public SceneObject? NavigationBattleMenu { get; private set; }

    public ReadOnlyReactiveProperty<SceneObject?> CardUpgradeButton => cardUpgradeButton;

    public SceneObject? VictoryBoxTarget { get; private set; }

    public SceneObject? CombatButtonTarget { get; private set; }

    public Button? ArenaButton { get; private set; }

    public ReadOnlyReactiveProperty<bool> ArenaUIShown => arenaUIShown;

    public Observable<Button> OnCardUpgradeComplete => cardUpgradeComplete;

    public Button? CardInfoCloseButton { get; private set; }

    public SceneObject? GetUpgradeAvailableCardNode()
    {
        if (deckUnits.Prepend(deckTower).FirstOrDefault(CanUpgrade) is { } inDeck)
            return inDeck.ButtonNode;
        if ((FindBelow(ownTowers) ?? FindBelow(ownUnits)) is not { } owned)
            return null;

        if (owned.ButtonNode.Transform is Area area)
            scrollTo?.Invoke(area);
        return owned.ButtonNode;
    }

    void ITutorialNotifierOutGame.OnShowOutGameNavigationComplete(SceneObject? wispMenu, SceneObject? battleMenu) =>
        (NavigationWispMenu, NavigationBattleMenu) = (wispMenu, battleMenu);

    void ITutorialNotifierOutGame.OnShowOutGameDeckUIComplete(
        IUpgradeAvailableObservable tower,
        IReadOnlyList<IUpgradeAvailableObservable> deckUnits,
        Transform rootOfOwnTowers,
        Transform rootOfOwnUnits,
        Action<Area> scrollTo
    ) => (deckTower, this.deckUnits, ownTowers, ownUnits, this.scrollTo) = (tower, deckUnits, rootOfOwnTowers, rootOfOwnUnits, scrollTo);

    void ITutorialNotifierOutGame.OnShowCardInfoDetailInfo(SceneObject upgradeButton) => cardUpgradeButton.Value = upgradeButton;

    void ITutorialNotifierOutGame.OnShowOutGameBattleUIComplete(
        Button? combatButton,
        SceneObject? tutorialVictoryBoxTarget,
        SceneObject? tutorialCombatButtonTarget
    )
    {
        (VictoryBoxTarget, CombatButtonTarget) = (tutorialVictoryBoxTarget, tutorialCombatButtonTarget);
        this.combatButton.Value = combatButton?.Object;
        combatButtonClicks.Disposable = combatButton?.OnClick.Subscribe(combatClicks.OnNext);
    }

    void ITutorialNotifierOutGame.OnShowOutGameVBoxPresenters(IReadOnlyList<VBoxModelPresenter> modelAndPresenters) =>
        VBoxModelPresenters = modelAndPresenters;

    void ITutorialNotifierOutGame.OnShowOutGameVBoxInfoPresenter(Button unlockButton) => this.unlockButton.Value = unlockButton;

    void ITutorialNotifierOutGame.OnShowOutGameArenaPresenter() => arenaUIShown.Value = true;

    void ITutorialNotifierOutGame.OnShowArenaButton(Button? arenaButton) => ArenaButton = arenaButton;

    void ITutorialNotifierOutGame.OnCardUpgradeComplete(Button okButton) => cardUpgradeComplete.OnNext(okButton);

    void ITutorialNotifierOutGame.OnShowCardInfoWindow(Button? closeButton) => CardInfoCloseButton = closeButton;

    /// <summary>Whoever waits for something of a screen that is gone waits no longer.</summary>
    protected override void OnDispose()
    {
        combatButtonClicks.Dispose();
        combatButton.Dispose();
        combatClicks.Dispose();
        unlockButton.Dispose();
        cardUpgradeButton.Dispose();
        arenaUIShown.Dispose();
        cardUpgradeComplete.Dispose();
    }

    private static IUpgradeAvailableObservable? FindBelow(Transform? root) =>
        root.IsAlive() ? root.Object.GetComponentsInChildren<IUpgradeAvailableObservable>().FirstOrDefault(CanUpgrade) : null;

    private static bool CanUpgrade(IUpgradeAvailableObservable? card) => card?.UpgradeAvailable.CurrentValue == true;
}
