namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>Sells for onyx, or for blood gems, which players get for cards that they have too many of.</summary>
public sealed class ContentsShopOnyxPresenter : ContentsShopPresenter
{
    private static readonly TimeSpan TimeBetweenProducts = TimeSpan.FromMilliseconds(100);

    [Inject]
    private readonly IGameCoinModel gameCoinModel = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly IUserExpInfo userExpInfo = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    /// <summary>How much the player has.</summary>
    [Part]
    private readonly Label ownedText = null!;

    /// <summary>Whoever is led to a new shop sees its goods arrive.</summary>
    public override void OnBeginMove(int value)
    {
        if (value > 0)
            SetSeen(false);
    }

    public override void OnEndMove(int value) => Reveal(Showing).FireAndForget();

    protected override void OnSetupShop()
    {
        base.OnSetupShop();
        SetSeen(true); // last time, the player may have turned away before all had arrived
        (ShopId == (int)EShopId.ShopOnyx ? gameCoinModel.Onyx : gameCoinModel.BloodGem)
            .Subscribe(ownedText, static (count, text) => text.SetCount(count, EIntToStringFormat.Number))
            .DisposeOnHide(this);
    }

    protected override async Task OnPurchaseProduct(IShopProductModel product)
    {
        if (product.Lock.CurrentValue)
        {
            var shop = ShopId == (int)EShopId.ShopOnyx ? "Onyx" : "BloodGem";
            Log.Info($"-99999|[{shop} Shop] 아레나 조건 미달로 잠겨있는 상품이다.(id_product : {product.ProductId.CurrentValue}");
            return;
        }

        var isExperience = tableFacade.GetRealItemCategory(product.ItemId.CurrentValue) == EItemCategory.exp;
        if (isExperience && tableFacade.GetExpLevelInfo(userExpInfo.Exp.CurrentValue).IsOverMaxLevel)
        {
            systemMessage.ShowMessage("card_info_max_level"); // it would bring nothing
            return;
        }

        if (await Ask<WindowPurchaseProductPresenter>(product))
            await obtainResourceProcessor.Process(
                this,
                product.ItemId.CurrentValue,
                product.ItemCount.CurrentValue,
                Purchase(product.Slot),
                FindSlot(product)?.Transform ?? Transform,
                true
            );
    }

    /// <summary>Goods out of sight keep their places.</summary>
    private void SetSeen(bool isSeen)
    {
        foreach (var slot in ProductSlots)
            slot.Object.GetOrAddComponent<CanvasGroup>().Alpha = isSeen ? 1 : 0;
    }

    private async Task<List<ItemInfo>?> Purchase(int slot) => (await shopModel.PurchaseProduct(slot, 1)).Obtained;

    private async Task Reveal(CancellationToken showing)
    {
        foreach (var slot in ProductSlots)
        {
            slot.Object.GetOrAddComponent<CanvasGroup>().Alpha = 1;
            slot.PlayRecommendEffect();
            await Task.Delay(TimeBetweenProducts, Stage.TimeProvider, showing);
        }
    }
}
