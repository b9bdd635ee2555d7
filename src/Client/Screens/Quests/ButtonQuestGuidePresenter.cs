namespace Vorn.Tiel.UI;

using R3;
using Utility;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Leads to the guide for beginners, and shows how much of the present step is done. It goes when nothing is left to learn.</summary>
public sealed class ButtonQuestGuidePresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly IQuestGuideModel questGuideModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly BarImageScaler progressBar = null!;

    [Part]
    private readonly Label progressText = null!;

    [Part]
    private readonly SceneObject progressFullRoot = null!;

    /// <summary>The phase, as its window calls it.</summary>
    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly SceneObject phase1Group = null!;

    [Part]
    private readonly SceneObject phase2Group = null!;

    /// <summary>What the step brings.</summary>
    [Part]
    private readonly Image rewardImage = null!;

    /// <summary>A reward waits.</summary>
    [Part]
    private readonly SceneObject emphasisRoot = null!;

    protected override void OnSetup()
    {
        button.BindWithShowPresenter<WindowQuestGuidePresenter>(rootCanvasPresenterFactory).DisposeOnHide(this);
        Observable
            .CombineLatest(
                questGuideModel.Step.AsUnitObservable(),
                questGuideModel.Seq.AsUnitObservable(),
                questGuideModel.CondVal.AsUnitObservable(),
                questGuideModel.SeqRewardTimeU.AsUnitObservable(),
                questGuideModel.StepRewardTimeU.AsUnitObservable()
            )
            .Subscribe(_ => Refresh(questGuideModel.Step.CurrentValue, questGuideModel.Seq.CurrentValue))
            .DisposeOnHide(this);
    }

    private void Refresh(int step, int seq)
    {
        var tasks = tableFacade.GetTable<TableQuestGuide>();
        if (tasks.GetValue(step, seq, false) is null)
        {
            Log.Error($"-76383|Not found tc_quest_guide.({step}-{seq})");
            return;
        }

        if (tableFacade.GetTable<TableQuestGuideStep>().GetValue(step, false) is not { } reward)
        {
            Log.Error($"-76387|Not found tc_quest_guide_step.({step})");
            return;
        }

        rewardImage.SetSprite(spriteAssetContainer, tableFacade.GetItemIconRid(reward.id_item));
        emphasisRoot.SetActive(questGuideModel.CanGetSequenceReward() || questGuideModel.CanGetStepReward());
        var total = tasks.GetTotalSequenceCount(step);
        var done = questGuideModel.GetCompletedSequenceCount(step);
        progressBar.Rate = (float)done / total;
        progressFullRoot.SetActive(done >= total);
        progressText.Text = $"{done} / {total}";
        titleText.SetText(GuideQuestUtil.GetGuideQuestTitleSid(step));
        phase1Group.SetActive(GuideQuestUtil.GetPhase(step) == 1);
        phase2Group.SetActive(GuideQuestUtil.GetPhase(step) == 2);
        if (questGuideModel.IsComplete())
            Hide();
    }
}
