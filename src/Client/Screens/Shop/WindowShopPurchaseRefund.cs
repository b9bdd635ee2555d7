namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Asks before the store does, and tells how to get money back.</summary>
[ResourceKey("Window_Shop_Purchase_Money")]
public sealed class WindowShopPurchaseRefund : WindowPresenter<string, string, IObserver<int>>
{
    public const int Buy = 1;
    public const int Cancel = -1;

    [Inject]
    private readonly IExternalPageModel externalPageModel = null!;

    [Part]
    private readonly Button? cancelButton;

    [Part]
    private readonly Button? infoButton;

    [Part]
    private readonly Button? purchaseButton;

    [Part]
    private readonly TextSetter? mainText;

    [Part]
    private readonly Label? priceText;

    /// <param name="productNameSid">The text id of the product's name.</param>
    /// <param name="price">As the store writes it.</param>
    /// <param name="result">Hears <see cref="Buy"/> or <see cref="Cancel"/>.</param>
    protected override void OnSetup(string productNameSid, string price, IObserver<int> result)
    {
        var answer = new OwedAnswer<int>(result, Cancel).DisposeOnHide(this);
        cancelButton?.OnClick.Subscribe(this, static (_, window) => window.Hide()).DisposeOnHide(this);
        infoButton?.OnClick.Subscribe(externalPageModel, static (_, pages) => pages.ShowRefund()).DisposeOnHide(this);
        purchaseButton
            ?.OnClick.Subscribe(_ =>
            {
                answer.OnNext(Buy);
                Hide();
            })
            .DisposeOnHide(this);
        if (LanguageConfig.CurrentTable.GetOrErrorString(productNameSid) is { Result: EGetStringOrErrorResultType.Success } name)
            mainText.SetTextFormatIfNotNull("shop_product_purchase_info", name.Text);
        priceText.SetTextIfNotNull(price);
    }
}
