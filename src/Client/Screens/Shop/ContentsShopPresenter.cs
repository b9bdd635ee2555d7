#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public class ContentsShopPresenter : ContentsShopBasePresenter
{
    [Part]
    private readonly TextSetter? shopNameText;

    [Part]
    private readonly TextSetter? shopInfoText;

    [Part]
    private readonly SceneObject? slotNode;

    [Part]
    private readonly Template? slotAsset;

    [Part]
    private readonly TooltipTrigger? tooltipTrigger;

    [Part]
    private readonly SceneObject? eventPurchaseNode;

    [Part]
    private readonly Template? slotEventPurchaseAsset;

    [Part]
    private readonly SlotNotiSetter? slotNotiSetter;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
