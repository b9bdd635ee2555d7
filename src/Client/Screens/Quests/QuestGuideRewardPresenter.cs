namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>What a task or a step of the guide brings: item, count, and how far it is.</summary>
[JoinsParts("GuideReward")]
public sealed class QuestGuideRewardPresenter : Presenter<int, int, ReadOnlyReactiveProperty<EQuestGuideRewardState>?>
{
    private static readonly RewardErrors Errors = new(
        "-76480|[Guide Quest] Not found tc_rcard",
        "-76480|[Guide Quest] Not found tc_rdcard",
        "-76480|[Guide Quest] Not support item category rune, drune in quest reward."
    );

    [Part]
    private readonly RewardItemView item = null!;

    /// <summary>One for each <see cref="EQuestGuideRewardState"/>.</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    protected override void OnSetup(int itemId, int itemCount, ReadOnlyReactiveProperty<EQuestGuideRewardState>? state)
    {
        item.Show(itemId, itemCount, Errors);
        state?.Subscribe(stateActivator, static (now, look) => look.SetState($"{now}")).DisposeOnHide(this);
    }
}
