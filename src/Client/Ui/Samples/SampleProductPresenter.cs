namespace Vorn.Tiel.UI.Samples;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.UI.Control;

/// <param name="Card">0 for a bag of gold.</param>
/// <param name="Coin">None for what is free or sold.</param>
public sealed record SampleProduct(string Name, int Card, string Count, Icon? Coin, string Price);

/// <summary>One of the small offers.</summary>
[ResourceKey("Sample_Product")]
public sealed class SampleProductPresenter : Presenter<SampleProduct>
{
    [Part]
    private readonly Button buyButton = null!;

    [Part]
    private readonly StateActivator goodsState = null!;

    [Part]
    private readonly FigureView figure = null!;

    [Part]
    private readonly Label nameText = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly Panel priceGround = null!;

    [Part]
    private readonly Label priceText = null!;

    public Button OnBuy => buyButton;

    protected override void OnSetup(SampleProduct argument)
    {
        var isFree = argument.Price == "Free";
        buyButton.Interactable = isFree || argument.Coin != null;
        goodsState.SetState(argument.Card > 0 ? "Character" : "Gold");
        figure.Id = argument.Card;
        (nameText.Text, countText.Text) = (argument.Name, argument.Count);
        (priceText.Text, priceText.Icon) = (argument.Price, argument.Coin);
        (priceGround.IsStrong, priceGround.Hue) = (isFree, isFree ? Theme.Good : Theme.Go);
    }
}
