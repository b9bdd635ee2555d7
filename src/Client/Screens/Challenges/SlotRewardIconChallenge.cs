namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// What a number of victories brings: its place in the row, the item, and whether it was taken. Windows in which one of the row is chosen say
/// which it is, and hear of another choice.
/// </summary>
[JoinsParts("ChallengeReward")]
public sealed class SlotRewardIconChallenge : Presenter<int, int, bool, ReadOnlyReactiveProperty<int>?, Action<int>?>
{
    [Part]
    private readonly ItemImageSetter itemImageSetter = null!;

    [Part]
    private readonly Label winsText = null!;

    [Part]
    private readonly SceneObject selectedRoot = null!;

    [Part]
    private readonly SceneObject receivedRoot = null!;

    [Part]
    private readonly TooltipTrigger tooltipTrigger = null!;

    public TooltipTrigger TooltipTrigger => tooltipTrigger;

    /// <summary>It was taken just now.</summary>
    public void SetReceived()
    {
        receivedRoot.SetActive(true);
        receivedRoot.Area.Play(Movement.Enter);
        CommonSFXDefines.Play("challenge_checked");
    }

    protected override void OnSetup(
        int index,
        int itemId,
        bool isReceived,
        ReadOnlyReactiveProperty<int>? selectedIndex,
        Action<int>? onRequestSelect
    )
    {
        itemImageSetter.SetItemImage(itemId);
        winsText.Text = $"{index + 1}";
        receivedRoot.SetActive(isReceived);
        selectedRoot.SetActive(false);
        selectedIndex?.Subscribe(selected => selectedRoot.SetActive(selected == index)).DisposeOnHide(this);
        if (onRequestSelect is not null)
            tooltipTrigger.OnShowAsObservable().Subscribe(_ => onRequestSelect(index)).DisposeOnHide(this);
    }
}
