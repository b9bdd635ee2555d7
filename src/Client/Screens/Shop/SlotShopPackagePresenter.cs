#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotShopPackagePresenter : SlotBaseProductPresenter
{
    [Part]
    private readonly StateActivator valueStateActivator = null!;

    [Part]
    private readonly Label? valueText;

    [Part]
    private readonly TextSetter? packageNameText;

    [Part]
    private readonly TextSetter? availableText;

    [Part]
    private readonly SceneObject? expireTimerRoot;

    [Part]
    private readonly TextSetterForTime? expireTimeText;

    [Part]
    private readonly SceneObject? bgNode;

    [Part]
    private readonly SceneObject? layoutNode;

    [Part]
    private readonly SlotShopPricePresenter? slotShopPricePresenter;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();
}
