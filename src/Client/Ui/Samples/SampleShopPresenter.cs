namespace Vorn.Tiel.UI.Samples;

using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;

/// <summary>A page of the shop. Whatever is bought turns out to be a character.</summary>
[ResourceKey("Sample_Shop")]
public sealed class SampleShopPresenter : Presenter
{
    private static readonly SampleProduct[] Products =
    [
        new("Pocket money", 0, "500", null, "Free"),
        new("Spark Wren", 11001, "×30", Icons.Gold, "450"),
        new("Cinder Fox", 12009, "×8", Icons.Gold, "800"),
        new("Ice Lantern", 13018, "×2", Icons.Gold, "2,000"),
        new("Choir Star", 14005, "×1", Icons.Gem, "500"),
        new("Storm Finch", 11005, "×20", null, "Sold"),
    ];

    [Inject]
    private readonly PoolingPresenterFactory slots = null!;

    [Inject]
    private readonly TooltipManager tooltips = null!;

    [Part]
    private readonly Area goods = null!;

    [Part]
    private readonly TooltipTrigger timeHint = null!;

    [Part]
    private readonly Button[] buyButtons = null!;

    [field: Inject]
    public RootCanvasPresenterFactory Windows { get; } = null!;

    [field: Inject]
    public ISystemPopup Popup { get; } = null!;

    [Inject]
    private readonly IScreenLock screenLock = null!;

    public void PointAtProduct() =>
        screenLock.WaitForArrowClick(goods.Object.GetComponentInChildren<Button>()?.Object, EArrowDirection.RightBottom).Subscribe();

    public void Explain() =>
        tooltips
            .Show<TooltipTextPresenter>(timeHint.GetParam(), static t => t.Show(TextSetter.FromSid("event_1_info")), this)
            .FireAndForget();

    protected override void OnSetup()
    {
        timeHint.OnShowAsObservable().Subscribe(this, static (_, shop) => shop.Explain()).DisposeOnHide(this);
        foreach (var button in buyButtons)
            button.BindToOnClick(() => Buy("everything", 11006, Showing)).DisposeOnHide(this);
        Fill(Showing).FireAndForget();
    }

    private async Task Fill(CancellationToken showing)
    {
        foreach (var product in Products)
        {
            if (await slots.Create<SampleProductPresenter>(goods, showing) is not { } slot)
                continue;

            slot.ReturnToPoolOnHide(slots).HideOnHide(this).Show(product);
            if (product.Price != "Sold")
                slot.OnBuy.BindToOnClick(() => Buy(product.Name, product.Card, showing)).DisposeOnHide(slot);
        }
    }

    /// <summary>The button can't be pressed again until the player has answered.</summary>
    private async Task Buy(string name, int cardId, CancellationToken showing)
    {
        var question = TextSetter.FromFormat("shop_product_purchase_info", name);
        var answer = await Popup.Show(question, showing, ESystemPopupType.YesNo);
        if (answer == ESystemPopupResult.Yes)
            await Windows.Open<SampleRewardPresenter>(w => w.Show(cardId > 0 ? cardId : 14014));
    }
}
