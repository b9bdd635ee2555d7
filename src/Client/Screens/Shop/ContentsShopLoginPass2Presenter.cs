#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsShopLoginPass2Presenter : ContentsShopPresenter
{
    [Part]
    private readonly PanelShopLoginPass2Presenter? panelShopLoginPassPresenter;

    protected override Task OnPurchaseProduct(IShopProductModel productModel) => throw new NotImplementedException();
}
