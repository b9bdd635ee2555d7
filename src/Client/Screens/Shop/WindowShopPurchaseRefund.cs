namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Texts;

/// <summary>
/// The question before money is paid: what for, how much as the store writes it, and who hears <see cref="Buy"/> or <see cref="Cancel"/>.
/// </summary>
[ResourceKey("Window_Shop_Purchase_Money")]
public sealed class WindowShopPurchaseRefund : WindowPresenter<tc_shop_product, string, IObserver<int>>
{
    public const int Buy = 1;
    public const int Cancel = -1;

    [Inject]
    private readonly IExternalPageModel externalPageModel = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    /// <summary>Tells how to get money back.</summary>
    [Part]
    private readonly Button infoButton = null!;

    [Part]
    private readonly Button purchaseButton = null!;

    [Part]
    private readonly TextSetter mainText = null!;

    [Part]
    private readonly Label priceText = null!;

    /// <summary>Holds the picture of goods that have one of their own.</summary>
    [Part]
    private readonly SceneObject productNode = null!;

    [Part]
    private readonly Image productImage = null!;

    protected override void OnSetup(tc_shop_product product, string price, IObserver<int> result)
    {
        var answer = new OwedAnswer<int>(result, Cancel).DisposeOnHide(this);
        infoButton.OnClick.Subscribe(externalPageModel, static (_, pages) => pages.ShowRefund()).DisposeOnHide(this);
        purchaseButton
            .AsDecision()
            .Subscribe(_ =>
            {
                answer.OnNext(Buy);
                Hide();
            })
            .DisposeOnHide(this);
        if (mainText.GetOrErrorString(product.sid_name, out var name))
            mainText.SetTextFormat("shop_product_purchase_info", name);
        priceText.Markup = new Markup(price);
        ShowPicture(product.rid_icon, Showing).FireAndForget();
    }

    private async Task ShowPicture(string? name, CancellationToken showing)
    {
        var picture = await spriteAssetContainer.GetSprite(name, false).While(showing);
        productNode.SetActive(picture is not null);
        productImage.Sprite = picture;
    }
}
