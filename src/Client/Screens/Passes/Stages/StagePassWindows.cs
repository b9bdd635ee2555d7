namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A pass in stages: a tab for each of them, and below the rewards of the chosen one.</summary>
public abstract class WindowStagePassPresenter : WindowPresenter
{
    private static readonly TimeSpan BreakBeforeNextStage = TimeSpan.FromSeconds(0.5);
    private static readonly TimeSpan Celebration = TimeSpan.FromSeconds(1.5);

    [Inject]
    private readonly IScreenLock screenLock = null!;

    [Part]
    private readonly Toggle[] stageToggles = null!;

    /// <summary>One for each tab.</summary>
    [Part]
    private readonly SlotNotiSetter[] stageNotiSetters = null!;

    [Part]
    private readonly PanelStagePassPresenter stagePresenter = null!;

    /// <summary>Celebrates a stage that is through.</summary>
    [Part]
    private readonly SceneObject fxRoot = null!;

    protected abstract StagePass Pass { get; }

    protected override void OnSetup()
    {
        var pass = Pass;
        fxRoot.SetActive(false);
        foreach (var (i, stage) in pass.Model.Stages.Index())
        {
            stageNotiSetters[i].BindTo(pass.RewardsInStage, stage).DisposeOnHide(this);
            stageNotiSetters[i].BindTo(pass.RewardsIfPurchaseInStage, stage).DisposeOnHide(this);
        }

        SelectProgressStage();
        foreach (var (toggle, stage) in stageToggles.Zip(pass.Model.Stages))
            toggle
                .OnChange.Prepend(toggle.IsOn)
                .Where(static isOn => isOn)
                .Subscribe(_ => stagePresenter.HideOnHide(this).Show(pass, stage, MoveToNextStage))
                .DisposeOnHide(this);
        pass.Model.RequestConfirmContent();
    }

    private void SelectProgressStage()
    {
        var model = Pass.Model;
        stageToggles[model.Stages.TakeWhile(stage => stage != model.ProgressStage).Count()].IsOn = true;
    }

    /// <summary>Leaves the player a moment to enjoy that a stage is through.</summary>
    private async Task MoveToNextStage()
    {
        var showing = Showing;
        fxRoot.SetActive(true);
        using (screenLock.Lock())
            await Task.Delay(BreakBeforeNextStage, Stage.TimeProvider, showing);
        SelectProgressStage();
        await Task.Delay(Celebration, Stage.TimeProvider, showing);
        fxRoot.SetActive(false);
    }
}

[ResourceKey("Window_Full_League_Pass")]
public sealed class WindowLeaguePassPresenter : WindowStagePassPresenter
{
    [Inject]
    private readonly LeagueStagePass pass = null!;

    protected override StagePass Pass => pass;
}

[ResourceKey("Window_Full_Level_Pass")]
public sealed class WindowLevelPassPresenter : WindowStagePassPresenter
{
    [Inject]
    private readonly LevelStagePass pass = null!;

    protected override StagePass Pass => pass;
}
