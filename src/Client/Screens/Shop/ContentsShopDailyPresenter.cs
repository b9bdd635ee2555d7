#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class ContentsShopDailyPresenter : ContentsShopPresenter
{
    [Part]
    private readonly TextSetterForTime? refreshTimeText;

    [Part]
    private readonly ButtonRefresh? buttonRefresh;

    protected override Task OnPurchaseProduct(IShopProductModel productModel) => throw new NotImplementedException();
}
