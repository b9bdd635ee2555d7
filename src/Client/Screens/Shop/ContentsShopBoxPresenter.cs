namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Sells boxes, which open at once. One of them is lucky: its cards of the day are shown above the others.</summary>
public sealed class ContentsShopBoxPresenter : ContentsShopPresenter
{
    [Inject]
    private readonly ILuckyBoxModel luckyBoxModel = null!;

    /// <summary>Praises the lucky box, and sells it.</summary>
    [Part]
    private readonly Button luckyBoxButton = null!;

    [Part]
    private readonly SlotShopPurchaseBoxCardsPresenter luckyCardsPresenter = null!;

    [Part]
    private readonly SlotShopPricePresenter luckyBoxPricePresenter = null!;

    private IShopProductModel? LuckyBox => Find(luckyBoxModel.LuckyBoxSlot.CurrentValue);

    /// <summary>Shows what is in a slot.</summary>
    public override void OnBeginMove(int slot)
    {
        if (Find(slot) is { } product)
            OnPurchaseProduct(product).FireAndForget();
    }

    protected override void OnSetupShop()
    {
        base.OnSetupShop();
        luckyBoxModel
            .LuckyBoxSlot.AsUnitObservable()
            .Merge(shopModel.OnResetProducts)
            .Subscribe(this, static (_, shop) => shop.ShowLuckyBox())
            .DisposeOnHide(this);
        luckyBoxButton.BindToOnClick(() => LuckyBox is { } box ? OnPurchaseProduct(box) : Task.CompletedTask).DisposeOnHide(this);
    }

    /// <summary>The lucky box has a place of its own.</summary>
    protected override void OnSetupProduct(IShopProductModel productModel)
    {
        if (productModel.Slot != luckyBoxModel.LuckyBoxSlot.CurrentValue)
            base.OnSetupProduct(productModel);
    }

    protected override Task OnPurchaseProduct(IShopProductModel productModel) =>
        rootCanvasPresenterFactory.Open<WindowPurchaseShopBoxPresenter>(w => w.Show(shopModel, productModel));

    private IShopProductModel? Find(int slot) => shopModel.ProductModels.FirstOrDefault(product => product.Slot == slot);

    private void ShowLuckyBox()
    {
        var box = LuckyBox;
        luckyBoxButton.SetActiveIfNotNull(box is not null);
        if (box is null)
            return;

        FindSlot(box)?.Hide(); // it lay among the others while another arena's was the lucky one
        luckyCardsPresenter.HideOnHide(this).Show(box);
        luckyBoxPricePresenter
            .HideOnHide(this)
            .Show(box.ProductId.CurrentValue, box.PriceId.CurrentValue, box.Price.CurrentValue, box.SoldOut.CurrentValue);
    }
}
