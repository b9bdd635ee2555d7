namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A task of the guide. Its window is told when the player has got its reward.</summary>
public sealed class SlotQuestGuideSequencePresenter : Presenter<tc_quest_guide, Func<tc_quest_guide, Task>>
{
    private const string Lock = "lock";
    private const string Unlock = "unlock";

    private readonly ReactiveProperty<EQuestGuideRewardState> rewardState = new();
    private tc_quest_guide tcQuestGuide = null!;

    [Inject]
    private readonly IQuestGuideModel questGuideModel = null!;

    [Inject]
    private readonly QuestContentStringMaker questContentStringMaker = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Part]
    private readonly Label titleText = null!;

    [Part]
    private readonly BarImageScaler progressBar = null!;

    /// <summary>Covers the bar of a task that is done.</summary>
    [Part]
    private readonly SceneObject progressFullRoot = null!;

    [Part]
    private readonly Label progressText = null!;

    /// <summary>"lock" or "unlock".</summary>
    [Part]
    private readonly StateActivator lockActivator = null!;

    [Part]
    private readonly TextSetter questContentText = null!;

    [Part]
    private readonly QuestGuideRewardPresenter rewardPresenter = null!;

    [Part]
    private readonly Button getRewardButton = null!;

    public void UpdateState()
    {
        var (goal, doing) = (tcQuestGuide.cond_goal, questGuideModel.Seq.CurrentValue);
        var isLocked = doing < tcQuestGuide.seq;
        lockActivator.SetState(isLocked ? Lock : Unlock);
        if (isLocked)
        {
            rewardState.Value = EQuestGuideRewardState.Closed;
            return;
        }

        var value = doing == tcQuestGuide.seq ? Math.Min(questGuideModel.CondVal.CurrentValue, goal) : goal;
        progressBar.Rate = (float)value / goal;
        progressText.Text = $"{Numerals.Write(value)} / {Numerals.Write(goal)}";
        rewardState.Value =
            doing > tcQuestGuide.seq || questGuideModel.SeqRewardTimeU.CurrentValue > 0 ? EQuestGuideRewardState.AlreadyOpened
            : value < goal ? EQuestGuideRewardState.CannotOpen
            : EQuestGuideRewardState.CanOpen;
        progressFullRoot.SetActive(value >= goal);
    }

    /// <summary>A task opens only when the list has come to it.</summary>
    public void UpdateProgress()
    {
        if (lockActivator.CurrentState == Unlock)
            UpdateState();
    }

    public void PlayOpenAnimation() => Area.Play(Movement.Jump);

    protected override void OnSetup(tc_quest_guide row, Func<tc_quest_guide, Task> onComplete)
    {
        tcQuestGuide = row;
        titleText.Text = $"{GuideQuestUtil.GetDisplayStep(row.step)}-{row.seq}";
        questContentText.Set(questContentStringMaker.GetGuideQuestTextSetter(row.step, row.seq));
        UpdateState();
        rewardPresenter.HideOnHide(this).Show(row.id_item, row.cnt, rewardState);
        getRewardButton.BindToOnClick(() => OnClickToGetReward(row, onComplete)).DisposeOnHide(this);
    }

    private async Task OnClickToGetReward(tc_quest_guide row, Func<tc_quest_guide, Task> onComplete)
    {
        if (rewardState.Value == EQuestGuideRewardState.CanOpen)
        {
            var request = questGuideModel.RequestGetSequenceReward(row.step, row.seq);
            if (await obtainResourceProcessor.Process(this, row.id_item, row.cnt, request, getRewardButton.Transform, false))
                await onComplete(row);
        }
        else if (rewardState.Value != EQuestGuideRewardState.AlreadyOpened)
            await rewardTooltipHandler.Show(getRewardButton.Transform, EAnchorEdge.Top, row.id_item, row.cnt);
    }
}
