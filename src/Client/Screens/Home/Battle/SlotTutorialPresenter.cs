namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI.Control;

/// <summary>How many of the first battles a new player has behind them.</summary>
public sealed class SlotTutorialPresenter : Presenter
{
    private const float SecondsToFill = 0.3f;

    [Inject]
    private readonly ITutorialModel tutorialModel = null!;

    [Inject]
    private readonly ITutorialNotifierOutGame mainTutorialNotifierOutGame = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Part]
    private readonly BarImageScaler? gauge;

    [Part]
    private readonly TextSetter? descText;

    [Part]
    private readonly Button? tutorialPlayButton;

    [Part]
    private readonly SceneObject? vBoxTargetUI;

    [Part]
    private readonly SceneObject? combatButtonTargetUI;

    [Part]
    private readonly TooltipTrigger? rewardBoxTooltip;

    protected override void OnSetup()
    {
        if (tutorialModel.IsMainComplete())
        {
            Hide();
            return;
        }

        mainTutorialNotifierOutGame.OnShowOutGameBattleUIComplete(tutorialPlayButton, vBoxTargetUI, combatButtonTargetUI);
        SetGauge(tutorialModel.MainCombatCount.CurrentValue);
        tutorialModel.MainCombatCount.Skip(1).Subscribe(this, static (count, slot) => slot.TweenGauge(count)).DisposeOnHide(this);
        tutorialModel
            .ObserveMainComplete()
            .Where(static isComplete => isComplete)
            .Subscribe(this, static (_, slot) => slot.Hide())
            .DisposeOnHide(this);
        rewardBoxTooltip?.OnShowAsObservable().Subscribe(this, static (at, slot) => slot.ShowRewardBox(at)).DisposeOnHide(this);
    }

    private void ShowRewardBox(TooltipTrigger.Param at) =>
        tooltipManager.Show<TooltipBoxInfoPresenter>(at, static box => box.Show(TutorialUtility.TutorialBoxId, 0), this).FireAndForget();

    private void SetGauge(int count)
    {
        SetRate((float)count / TutorialStepUtility.MaxBattleCount);
        descText.SetRawTextIfNotNull($"{count}/{TutorialStepUtility.MaxBattleCount}");
    }

    private void TweenGauge(int toCount) =>
        Tween
            .Number(gauge?.Rate ?? 0, (float)toCount / TutorialStepUtility.MaxBattleCount, SecondsToFill, SetRate)
            .InRealTime()
            .EndingWith(this)
            .OnComplete(() => SetGauge(toCount));

    private void SetRate(float rate)
    {
        if (gauge != null)
            gauge.Rate = rate;
    }
}
