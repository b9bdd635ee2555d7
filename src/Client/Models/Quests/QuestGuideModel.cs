namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Utility;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="IQuestGuideModel"/>
public sealed class QuestGuideModel(TableFacade tableFacade, ServerResponseMap responseMap) : ModelBase, IQuestGuideModel
{
    private const int MostRequests = 5;
    private static readonly TimeSpan RequestBreak = TimeSpan.FromSeconds(1);

    private readonly RMQuestGuide guide = responseMap.Get<RMQuestGuide>();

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

    private async Task<List<ItemInfo>?> RequestReward(Func<GameRequest> create) =>
        (await this.Insist(MostRequests, RequestBreak, create))?.GetObtained();
}
