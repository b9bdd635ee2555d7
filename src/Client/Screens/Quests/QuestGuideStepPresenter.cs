namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>The steps of a phase of the guide with what they bring. While a reward is shown step by step, it holds still.</summary>
public sealed class QuestGuideStepPresenter : Presenter<Func<int, int, int, Transform, Task>, ReadOnlyReactiveProperty<bool>>
{
    private static readonly RewardErrors Errors = RewardErrors.Of("Guide Quest");

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IQuestGuideModel questGuideModel = null!;

    [Part]
    private readonly SlotQuestGuideStepRewardPresenter[] stepPresenters = null!;

    /// <summary>The reward of the present step as large as life, if it is a box.</summary>
    [Part]
    private readonly SlotBoxTitlePresenter doingStepRewardBoxNode = null!;

    /// <summary>The same for everything else.</summary>
    [Part]
    private readonly RewardItemView doingStepRewardItem = null!;

    protected override void OnSetup(Func<int, int, int, Transform, Task> requestGetReward, ReadOnlyReactiveProperty<bool> isInFx) =>
        questGuideModel
            .Step.CombineLatest(isInFx, static (step, isPlaying) => (step, isPlaying))
            .Where(static now => !now.isPlaying)
            .Subscribe(now =>
            {
                PresenterUtility.ShowWithModels(
                    stepPresenters,
                    GuideQuestUtil.GetPhaseTcSteps(tableFacade.GetTable<TableQuestGuideStep>(), now.step),
                    (slot, row) => slot.HideOnHide(this).Show(row, requestGetReward)
                );
                UpdateStep(now.step);
            })
            .DisposeOnHide(this);

    private void UpdateStep(int step)
    {
        if (tableFacade.GetTable<TableQuestGuideStep>().GetValue(step, false) is not { } row)
        {
            Log.Error($"-76388|Not found tc_quest_guide_step.({step})");
            return;
        }

        var itemId = tableFacade.GetRealItemId(row.id_item, seasonModel.Arena.CurrentValue);
        var isBox = tableFacade.GetTable<TableItem>().IsBox(itemId);
        doingStepRewardItem.SetActiveIfNotNull(!isBox);
        if (isBox)
        {
            doingStepRewardBoxNode.HideOnHide(this).Show(itemId);
            return;
        }

        doingStepRewardBoxNode.Hide();
        doingStepRewardItem.Show(itemId, row.cnt, Errors);
    }
}
