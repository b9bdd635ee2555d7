#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Model;

public sealed class ContentsShopEmoticonPresenter : ContentsShopPresenter
{
    protected override Task OnPurchaseProduct(IShopProductModel productModel) => throw new NotImplementedException();
}
