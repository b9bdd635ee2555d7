namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>One of the two rewards of a tier of the season's quests.</summary>
[JoinsParts("SeasonQuestReward")]
public sealed class SeasonQuestRewardView : Component
{
    private static readonly RewardErrors Errors = RewardErrors.Of(nameof(SeasonQuestRewardView));

    [Part]
    private readonly RewardItemView item = null!;

    /// <summary>"None", "Receivable" or "Received".</summary>
    [Part]
    private readonly StateActivator state = null!;

    [Part]
    public readonly Button Button = null!;

    public void Show(ItemInfo reward) => item.Show(reward.ItemId, reward.ItemCount, Errors);

    public void ShowState(bool isReceived, bool isReceivable) =>
        state.SetState(
            isReceived ? "Received"
            : isReceivable ? "Receivable"
            : "None"
        );
}
