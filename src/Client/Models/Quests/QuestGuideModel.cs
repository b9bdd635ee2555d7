namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Utility;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <inheritdoc cref="IQuestGuideModel"/>
/// <remarks>It tells the player, too, whenever a task has advanced.</remarks>
public sealed class QuestGuideModel : ModelBase, IQuestGuideModel
{
    private const int MostRequests = 5;
    private static readonly TimeSpan RequestBreak = TimeSpan.FromSeconds(1);

    private readonly TableFacade tableFacade;
    private readonly RMQuestGuide guide;
    private readonly QuestContentStringMaker questContentStringMaker;
    private readonly INotiMessage? notiMessage;

    /// <summary>The progress that the player knows of.</summary>
    private int prevCondVal;

    public QuestGuideModel(
        TableFacade tableFacade,
        ServerResponseMap responseMap,
        QuestContentStringMaker questContentStringMaker,
        INotiMessage? notiMessage = null
    )
    {
        (this.tableFacade, guide) = (tableFacade, responseMap.Get<RMQuestGuide>());
        (this.questContentStringMaker, this.notiMessage) = (questContentStringMaker, notiMessage);
        prevCondVal = guide.CondVal.CurrentValue;
        guide.CondVal.Skip(1).Subscribe(value => TellProgress(value).FireAndForget()).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> Step => guide.Step;

    public ReadOnlyReactiveProperty<int> Seq => guide.Seq;

    public ReadOnlyReactiveProperty<int> CondVal => guide.CondVal;

    public ReadOnlyReactiveProperty<int> SeqRewardTimeU => guide.SeqRewardTimeU;

    public ReadOnlyReactiveProperty<int> StepRewardTimeU => guide.StepRewardTimeU;

    private int CurrentStep => guide.Step.CurrentValue;

    private int CurrentSeq => guide.Seq.CurrentValue;

    private bool IsSeqRewarded => guide.SeqRewardTimeU.CurrentValue > 0;

    private bool IsStepRewarded => guide.StepRewardTimeU.CurrentValue > 0;

    public bool CanGetStepReward(int step) => step == CurrentStep && !(IsLastStep(step) && IsStepRewarded) && CanGetStepReward();

    public bool CanGetStepReward() => tableFacade.GetTotalSequenceCountOfQuestGuide(CurrentStep) == CurrentSeq && IsSeqRewarded;

    public bool IsStepCompleted(int step) => IsLastStep(step) ? IsStepRewarded : step < CurrentStep;

    public bool CanGetSequenceReward() =>
        tableFacade.GetSequenceGoalOfQuestGuide(CurrentStep, CurrentSeq) is not -1 and var goal && CondVal.CurrentValue >= goal;

    public bool IsComplete() =>
        IsLastStep(CurrentStep) && tableFacade.IsLastSequence(CurrentStep, CurrentSeq) && IsSeqRewarded && IsStepRewarded;

    public int GetCompletedSequenceCount(int step)
    {
        if (step != CurrentStep)
            return step < CurrentStep ? tableFacade.GetTotalSequenceCountOfQuestGuide(step) : 0;

        return IsSeqRewarded ? CurrentSeq : CurrentSeq - 1;
    }

    public async Task<List<ItemInfo>?> RequestGetSequenceReward(int step, int seq) =>
        (step, seq) == (CurrentStep, CurrentSeq) ? await RequestReward(() => new RequestQuestGuideGetReward(step, seq)) : null;

    public async Task<List<ItemInfo>?> RequestGetStepReward(int step) =>
        step == CurrentStep && tableFacade.IsLastSequence(step, CurrentSeq) && IsSeqRewarded
            ? await RequestReward(() => new RequestQuestGuideGetStepReward(CurrentStep))
            : null;

    private bool IsLastStep(int step) => step == tableFacade.GetLastStepOfQuestGuide();

    private async Task<List<ItemInfo>?> RequestReward(Func<GameRequest> create)
    {
        for (int i = 0; i < MostRequests && !isDisposed; i++)
        {
            var request = create();
            var obtained = await request.RequestObtained();
            if (!request.IsError)
                return obtained;

            await Task.Delay(RequestBreak, Stage.Current.TimeProvider);
        }

        return null;
    }

    private async Task TellProgress(int value)
    {
        var (step, seq) = (CurrentStep, CurrentSeq);
        int goal = tableFacade.GetSequenceGoalOfQuestGuide(step, seq);
        if (goal != -1 && value >= 1 && (value <= goal || prevCondVal < goal))
        {
            // What was won by it is told first.
            await Stage.Current.NextFrame();
            await Stage.Current.NextFrame();
            if (isDisposed)
                return;

            notiMessage
                ?.Show<NotiMessageQuestGuidePresenter>()
                .Subscribe(toast =>
                {
                    toast.Show(GetTitle(step, seq), questContentStringMaker.GetGuideQuestTextSetter(step, seq), value, goal);
                    toast.SetPhase(GuideQuestUtil.GetPhase(step));
                });
        }

        prevCondVal = value;
    }

    /// <summary>A phase without a name has no title.</summary>
    private static TextSetter.Setter GetTitle(int step, int seq) =>
        setter =>
        {
            string sid = GuideQuestUtil.GetGuideQuestTitleSid(step);
            if (sid.Length > 0 && setter.GetOrErrorString(sid, out string title))
                setter.SetRawText($"{title} {GuideQuestUtil.ToGuideQuestDisplayStep(step)}-{seq}");
        };
}
