namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Utility;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The guide for beginners: the steps of a phase with their rewards, and the tasks of the present step.</summary>
[ResourceKey("Window_Guide_Quest")]
public sealed class WindowQuestGuidePresenter : WindowPresenter
{
    private const float ScrollSeconds = 0.5f;
    private static readonly TimeSpan UpdateTime = TimeSpan.FromSeconds(0.25);
    private static readonly TimeSpan OpenTime = TimeSpan.FromSeconds(0.1);

    /// <summary>A step's reward is shown; all but that holds still.</summary>
    private readonly ReactiveProperty<bool> isInFx = new();

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IQuestGuideModel questGuideModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextTooltip textTooltip = null!;

    [Part]
    private readonly TextSetter stepText = null!;

    [Part]
    private readonly Label questProgressText = null!;

    [Part]
    private readonly QuestGuideStepPresenter questGuideStepPresenter = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    /// <summary>Somebody who says something about the way.</summary>
    [Part]
    private readonly SceneObject dialogueRoot = null!;

    [Part]
    private readonly TextSetter phaseDialogueText = null!;

    [Part]
    private readonly string[] phase1DialogueSidPool = [];

    [Part]
    private readonly string[] phase2DialogueSidPool = [];

    private int Step => questGuideModel.Step.CurrentValue;

    private int Seq => questGuideModel.Seq.CurrentValue;

    protected override void OnSetup()
    {
        isInFx.Value = false;
        Observable
            .CombineLatest(
                questGuideModel.Step.AsUnitObservable(),
                questGuideModel.Seq.AsUnitObservable(),
                questGuideModel.SeqRewardTimeU.AsUnitObservable(),
                isInFx.AsUnitObservable()
            )
            .Where(_ => !isInFx.Value)
            .Subscribe(_ => ShowHeader())
            .DisposeOnHide(this);
        questGuideStepPresenter.HideOnHide(this).Show(OnCompleteStep, isInFx);

        dataProvider.Bind<SlotQuestGuideSequencePresenter, SequenceCellData>(this, (slot, row) => slot.Show(row.Quest, OnCompleteSequence));
        UpdateQuestGuide();
        questGuideModel
            .CondVal.Skip(1)
            .Where(_ => !isInFx.Value)
            .Subscribe(_ => GetSlotPresenter(Seq)?.UpdateProgress())
            .DisposeOnHide(this);
        questGuideModel.Step.Subscribe(Speak).DisposeOnHide(this);
    }

    private void ShowHeader()
    {
        titleText.SetText(GuideQuestUtil.GetGuideQuestTitleSid(Step));
        textTooltip.sid = GuideQuestUtil.GetGuideQuestTooltipSid(Step);
        stepText.SetTextFormat("quest_guide_step", GuideQuestUtil.GetDisplayStep(Step));
        var total = tableFacade.GetTable<TableQuestGuide>().GetTotalSequenceCount(Step);
        questProgressText.Text = $"{questGuideModel.GetCompletedSequenceCount(Step)} / {total}";
    }

    private void Speak(int step)
    {
        var pool = GuideQuestUtil.GetPhase(step) switch
        {
            1 => phase1DialogueSidPool,
            2 => phase2DialogueSidPool,
            _ => [],
        };
        dialogueRoot.SetActive(pool.Length > 0);
        if (pool.Length > 0)
            phaseDialogueText.SetText(Random.Shared.GetItems(pool, 1)[0]);
    }

    private void UpdateQuestGuide()
    {
        dataProvider.CellDataInfos.Clear();
        dataProvider.CellDataInfos.AddRange(
            tableFacade
                .GetTable<TableQuestGuide>()
                .Where(row => row.step == Step)
                .OrderBy(static row => row.seq)
                .Select(static row => new SequenceCellData(row))
        );
        dataProvider.Refresh().FireAndForget();
        ScrollTo(Seq, 0, Showing).FireAndForget();
    }

    /// <summary>Brings a task to the middle, the last one to the end.</summary>
    private Task ScrollTo(int seq, float seconds, CancellationToken showing)
    {
        var offset = IsLast(seq) ? 1 : 0.5f;
        dataProvider.View.JumpToDataIndex(seq - 1, offset, offset, true, Ease.OutQuad, seconds);
        return Task.Delay(TimeSpan.FromSeconds(seconds), Stage.TimeProvider, showing);
    }

    private bool IsLast(int seq) => tableFacade.GetTable<TableQuestGuide>().IsLastSequence(Step, seq);

    private SlotQuestGuideSequencePresenter? GetSlotPresenter(int seq) =>
        dataProvider.View.GetCellView(seq - 1)?.Find<SlotQuestGuideSequencePresenter>();

    /// <summary>Goes on to the next task.</summary>
    private async Task OnCompleteSequence(tc_quest_guide done)
    {
        var showing = Showing;
        var isLast = IsLast(done.seq);
        if (isLast ? questGuideModel.SeqRewardTimeU.CurrentValue < 1 : Seq != done.seq + 1)
            return;

        GetSlotPresenter(done.seq)?.UpdateState();
        if (isLast)
            return;

        await ScrollTo(Seq, ScrollSeconds, showing);
        if (GetSlotPresenter(done.seq + 1) is not { } next)
            return;

        next.PlayOpenAnimation();
        await Task.Delay(OpenTime, Stage.TimeProvider, showing);
        next.UpdateState();
    }

    /// <summary>Takes a step's reward and goes on to the next step.</summary>
    private async Task OnCompleteStep(int itemId, int count, int step, Transform fromTransform)
    {
        var showing = Showing;
        isInFx.Value = true;
        try
        {
            var request = questGuideModel.RequestGetStepReward(step);
            if (!await obtainResourceProcessor.Process(this, itemId, count, request, fromTransform, false) || Step != step + 1)
                return;

            questGuideStepPresenter.Area.Play(Movement.Jump);
            await Task.Delay(UpdateTime, Stage.TimeProvider, showing);
            isInFx.Value = false;
            if (GuideQuestUtil.GetPhase(step) == 1 && GuideQuestUtil.GetPhase(Step) == 2)
                systemMessage.ShowMessage("quest_guide_phase_2_start_msg");
            UpdateQuestGuide();
        }
        finally
        {
            if (!showing.IsCancellationRequested)
                isInFx.Value = false;
        }
    }

    private sealed class SequenceCellData(tc_quest_guide quest) : CellDataInfo
    {
        public override string Identifier => "slot";

        public tc_quest_guide Quest => quest;
    }
}
