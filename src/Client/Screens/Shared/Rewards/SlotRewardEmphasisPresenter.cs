namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A reward on a road or a calendar: large, lit up while it can be taken, ticked once it was.</summary>
[JoinsParts("RewardEmphasis")]
public sealed class SlotRewardEmphasisPresenter : Presenter<ItemInfo, Observable<bool>?, Observable<bool>?>
{
    private static readonly RewardErrors Errors = new(
        "-76457|[SlotRewardEmphasisPresenter] Not found tc_rcard",
        "-76473|[SlotRewardEmphasisPresenter] Not found tc_rdcard",
        "-76484|Not support item category rune, drune in quest reward."
    );

    [Part]
    private readonly SceneObject? emphasisRoot;

    [Part]
    private readonly RewardItemView item = null!;

    [Part]
    private readonly SceneObject? checkMarkRoot;

    protected override void OnSetup(ItemInfo info, Observable<bool>? isEmphasis, Observable<bool>? received)
    {
        item.Show(info.ItemId, info.ItemCount, Errors);
        Follow(emphasisRoot, isEmphasis);
        Follow(checkMarkRoot, received);
    }

    private void Follow(SceneObject? mark, Observable<bool>? isShown)
    {
        mark.SetActiveIfNotNull(false);
        if (mark != null)
            isShown?.SubscribeToGameObjectActive(mark).DisposeOnHide(this);
    }
}
