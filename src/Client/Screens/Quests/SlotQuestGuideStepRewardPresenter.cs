namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A step of the guide and its reward. Whoever shows it takes the reward: item, count, step, and where it lay.</summary>
public sealed class SlotQuestGuideStepRewardPresenter : Presenter<tc_quest_guide_step, Func<int, int, int, Transform, Task>>
{
    private readonly ReactiveProperty<EQuestGuideRewardState> rewardState = new();

    [Inject]
    private readonly IQuestGuideModel questGuideModel = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly TextSetter stepText = null!;

    [Part]
    private readonly QuestGuideRewardPresenter rewardPresenter = null!;

    /// <summary>The player is here.</summary>
    [Part]
    private readonly SceneObject doingStepMark = null!;

    protected override void OnSetup(tc_quest_guide_step row, Func<int, int, int, Transform, Task> requestGetReward)
    {
        rewardPresenter.HideOnHide(this).Show(row.id_item, row.cnt, rewardState);
        slotButton.BindToOnClick(() => OnClickSlot(row, requestGetReward)).DisposeOnHide(this);
        stepText.SetTextFormat("quest_guide_step", GuideQuestUtil.GetDisplayStep(row.step));
        questGuideModel
            .SeqRewardTimeU.CombineLatest(questGuideModel.StepRewardTimeU, questGuideModel.Step, static (_, _, step) => step)
            .Subscribe(step =>
            {
                doingStepMark.SetActive(step == row.step);
                rewardState.Value =
                    questGuideModel.IsStepCompleted(row.step) ? EQuestGuideRewardState.AlreadyOpened
                    : questGuideModel.CanGetStepReward(row.step) ? EQuestGuideRewardState.CanOpen
                    : EQuestGuideRewardState.CannotOpen;
            })
            .DisposeOnHide(this);
    }

    private async Task OnClickSlot(tc_quest_guide_step row, Func<int, int, int, Transform, Task> requestGetReward)
    {
        if (questGuideModel.CanGetStepReward(row.step))
            await requestGetReward(row.id_item, row.cnt, row.step, Transform);
        else
            await rewardTooltipHandler.Show(Transform, EAnchorEdge.Bottom, row.id_item, row.cnt);
    }
}
