namespace Vorn.Tiel.Tutorials;

using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Keeps what a battle's windows tell of themselves.</summary>
public sealed class TutorialHelperInGame : ModelBase, ITutorialHelperInGame, ITutorialNotifierInGame
{
    private readonly ReactiveProperty<bool> inGameHUDShown = new();
    private readonly ReactiveProperty<Button?> summonButton = new();
    private readonly ReactiveProperty<SceneObject?> resultConfirmButton = new();
    private readonly ReactiveProperty<SceneObject?> waveRoot = new();
    private readonly ReactiveProperty<SceneObject?> surrenderRoot = new();

    public ReadOnlyReactiveProperty<bool> InGameHUDShown => inGameHUDShown;

    public ReadOnlyReactiveProperty<bool>? CanSummon { get; private set; }

    public ReadOnlyReactiveProperty<Button?> SummonButton => summonButton;

    public ReadOnlyReactiveProperty<SceneObject?> ResultConfirmButton => resultConfirmButton;

    public IReadOnlyList<SlotInGameCardPresenter> CardButtons { get; private set; } = [];

    public SlotInGameTowerCardPresenter? TowerButton { get; private set; }

    public ReadOnlyReactiveProperty<SceneObject?> WaveRoot => waveRoot;

    public ReadOnlyReactiveProperty<SceneObject?> SurrenderRoot => surrenderRoot;

    void ITutorialNotifierInGame.OnShowInGameUIComplete(
        Button summonButton,
        Observable<bool> canSummon,
        IReadOnlyList<SlotInGameCardPresenter> bottomButtons,
        SlotInGameTowerCardPresenter? towerButton,
        SceneObject? waveRoot,
        SceneObject? surrenderRoot
    )
    {
        CanSummon = canSummon.ToReadOnlyReactiveProperty(false).AddToModel(this);
        this.summonButton.Value = summonButton;
        this.waveRoot.Value = waveRoot;
        this.surrenderRoot.Value = surrenderRoot;
        CardButtons = bottomButtons;
        TowerButton = towerButton;
        inGameHUDShown.Value = true;
    }

    void ITutorialNotifierInGame.OnShowResultComplete(Button confirmButton) => resultConfirmButton.Value = confirmButton.Object;

    /// <summary>Whoever waits for something of a battle that is over waits no longer.</summary>
    protected override void OnDispose()
    {
        inGameHUDShown.Dispose();
        resultConfirmButton.Dispose();
        summonButton.Dispose();
        waveRoot.Dispose();
        surrenderRoot.Dispose();
        CardButtons = [];
        TowerButton = null;
    }
}
