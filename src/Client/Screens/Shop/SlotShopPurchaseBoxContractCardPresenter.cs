#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotShopPurchaseBoxContractCardPresenter : Presenter<IShopProductModel>
{
    [Part]
    private readonly Button? cardButton;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly TextSetterForTime? timerText;

    [Part]
    private readonly TextSetter? infoText;

    protected override void OnSetup(IShopProductModel shopProductModel) => throw new NotImplementedException();
}
