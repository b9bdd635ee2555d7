#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotShopPurchaseBoxContainCardsPresenter : Presenter<IShopProductModel>
{
    [Part]
    private readonly SceneObject cardNode = null!;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();
}
