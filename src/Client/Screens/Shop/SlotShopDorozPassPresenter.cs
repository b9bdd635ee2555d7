#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotShopDorozPassPresenter : SlotBaseProductPresenter
{
    [Part]
    private readonly SceneObject? rewardRootNode;

    [Part]
    private readonly TextSetter? nameText;

    [Part]
    private readonly SlotShopPricePresenter? slotShopPricePresenter;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();
}
