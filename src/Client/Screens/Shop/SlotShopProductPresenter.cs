#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotShopProductPresenter : SlotBaseProductPresenter
{
    [Part]
    private readonly SlotShopPricePresenter? pricePresenter;

    [Part]
    private readonly StateActivator slotActivator = null!;

    [Part]
    private readonly StateActivator categoryActivator = null!;

    [Part]
    private readonly ItemPresenter[] itemPresenters = [];

    [Part]
    private readonly TextSetter? unlockLevelText;

    [Part]
    private readonly SceneObject? unlockBgNode;

    [Part]
    private readonly SceneObject? emphasis;

    [Part]
    private readonly SceneObject? refreshTimeRoot;

    [Part]
    private readonly TextSetterForTime? refreshTimeText;

    [Part]
    private readonly TextSetter? purchaseCountText;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();

    private sealed class ItemPresenter
    {
        [Part]
        private readonly string state = "";
    }
}
