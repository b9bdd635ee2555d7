#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsShopLoginPassPresenter : ContentsShopPresenter
{
    [Part]
    private readonly PanelShopLoginPass1Presenter? panelShopLoginPass1Presenter;

    [Part]
    private readonly PanelShopLoginPass2Presenter? panelShopLoginPass2Presenter;

    protected override Task OnPurchaseProduct(IShopProductModel productModel) => throw new NotImplementedException();
}
