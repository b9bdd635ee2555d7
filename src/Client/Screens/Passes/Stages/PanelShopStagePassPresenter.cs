namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Offers a pass in stages in the shop: the stage that the player is at, or once it is theirs, its next reward.</summary>
public sealed class PanelShopStagePassPresenter : Presenter<StagePass>
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly TextSetter productNameText = null!;

    [Part]
    private readonly ProductWorth productWorth = null!;

    /// <summary>"ForSale" or "Bought".</summary>
    [Part]
    private readonly StateActivator state = null!;

    [Part]
    private readonly SlotShopPricePresenter shopPricePresenter = null!;

    [Part]
    private readonly TextSetter promotionMessageText = null!;

    /// <summary>What the next reward waits for.</summary>
    [Part]
    private readonly TextSetter rewardText = null!;

    [Part]
    private readonly SceneObject lockRewardRoot = null!;

    [Part]
    private readonly SlotRewardPresenter rewardPresenter = null!;

    [Part]
    private readonly SlotNotiSetter notiSetter = null!;

    protected override void OnSetup(StagePass pass)
    {
        var offered = new SerialDisposable().DisposeOnHide(this);
        button.BindToOnClick(() => pass.OpenWindow(rootCanvasPresenterFactory)).DisposeOnHide(this);
        pass.Model.OnChange.Prepend(Unit.Default).Subscribe(_ => Refresh(pass, offered)).DisposeOnHide(this);
    }

    private void Refresh(StagePass pass, SerialDisposable offered)
    {
        var stage = pass.Model.ProgressStage;
        var isBought = pass.Model.BoughtStage >= stage;
        if (pass.Model.GetProduct(stage) is { } product)
        {
            button.SetGround(product.rid_bg);
            productNameText.SetText(product.sid_name);
            productWorth.Set(product.worth);
            if (!isBought)
                shopPricePresenter.HideOnHide(this).Show(product.id_product, product.price_id_item, product.price_cnt, false);
        }

        offered.Disposable = isBought ? null : notiSetter.BindTo(pass.RewardsIfPurchaseInStage, stage);
        state.SetState(isBought ? "Bought" : "ForSale");
        if (isBought)
            ShowReward(pass, stage);
        else
            promotionMessageText.SetText(pass.GetPromotionSid(stage));
    }

    private void ShowReward(StagePass pass, int stage)
    {
        var rewards = pass.Model.GetRewards(stage).ToArray();
        var ready = rewards.FirstOrDefault(static reward => reward.ReceiveState.CurrentValue == EReceiveState.Receivable);
        if ((ready ?? rewards.FirstOrDefault(static r => r.ReceiveState.CurrentValue == EReceiveState.CanNotReceivable)) is not { } next)
            return;

        lockRewardRoot.SetActive(ready is null);
        rewardPresenter.HideOnHide(this).Show(next.Reward.ItemId, next.Reward.ItemCount);
        rewardText.Set(ready is null ? pass.GetPreview(next) : TextSetter.FromSid("shop_growth_package_banner_get"));
    }
}
