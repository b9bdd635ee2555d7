#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Shop_Purchase_Emote")]
public sealed class WindowPurchaseEmoticonPresenter : WindowPresenter<IShopProductModel, IObserver<bool>>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly ButtonPurchasePresenter? purchaseButton;

    [Part]
    private readonly ClipOutgameEmoticonPresenter? clipOutgameEmoticonPresenter;

    protected override void OnSetup(IShopProductModel shopProductModel, IObserver<bool> isSo) => throw new NotImplementedException();
}
