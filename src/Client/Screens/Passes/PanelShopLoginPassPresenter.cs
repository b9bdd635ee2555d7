namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Sells a pass that brings something every day. Where today's is still waiting, a tap takes it instead.</summary>
public sealed class PanelShopLoginPassPresenter : Presenter<ILoginPassModelBase>
{
    private ILoginPassModelBase? shown;

    [Inject]
    private readonly IPassPurchaseModel passPurchaseModel = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ServerCacheModel serverCacheModel = null!;

    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly TextSetter productNameText = null!;

    [Part]
    private readonly ProductWorth productWorth = null!;

    [Part]
    private readonly SlotShopPricePresenter shopPricePresenter = null!;

    /// <summary>How long it still lasts.</summary>
    [Part]
    private readonly TextSetterForTime leftDayText = null!;

    /// <summary>"ForSale", "Receivable", or "Received" until tomorrow.</summary>
    [Part]
    private readonly StateActivator state = null!;

    [Part]
    private readonly SlotRewardPresenter slotRewardPresenter = null!;

    protected override void OnSetup(ILoginPassModelBase pass)
    {
        if (pass is { IsHide: true } or { TcShopProduct: null })
        {
            Hide();
            return;
        }

        shown = pass;
        var product = pass.TcShopProduct;
        button.SetGround(product.rid_bg);
        productNameText.SetText(product.sid_name);
        productWorth.Set(product.worth);
        shopPricePresenter.HideOnHide(this).Show(product.id_product, product.price_id_item, product.price_cnt, false);
        slotRewardPresenter.HideOnHide(this).Show(pass.DailyReward.ItemId, pass.DailyReward.ItemCount);
        button.BindToOnClick(() => OnClickPurchase(pass)).DisposeOnHide(this);
        pass.LeftTimeSec.CombineLatest(pass.IsReceivable, static (left, isReceivable) => (left, isReceivable))
            .Subscribe(now => ShowState(now.left, now.isReceivable))
            .DisposeOnHide(this);
    }

    /// <summary>Whoever has been here knows of it.</summary>
    protected override void OnHide()
    {
        if (shown?.LoginPassType == ELoginPassType.LoginPass1)
            serverCacheModel.ContentOpen.SetLoginPass1ContentConfirm(true);
        else if (shown is not null)
            serverCacheModel.ContentOpen.SetLoginPass2ContentConfirm(true);
        shown = null;
    }

    private void ShowState(int left, bool isReceivable)
    {
        state.SetState(
            isReceivable ? "Receivable"
            : left > 0 ? "Received"
            : "ForSale"
        );
        leftDayText.SetActive(left > 0);
        leftDayText.SetText(left);
    }

    private async Task OnClickPurchase(ILoginPassModelBase pass)
    {
        if (!pass.IsReceivable.CurrentValue)
        {
            var bonus = pass.GetPurchaseReward();
            if (!pass.MayExtend)
                systemMessage.ShowMessage("shop_login_pass_expiry_max_fail_msg");
            else if (!bonus.IsEmpty)
                await obtainResourceProcessor.Process(
                    this,
                    bonus.ItemId,
                    bonus.ItemCount,
                    passPurchaseModel.RequestPurchaseLoginPass(pass).OrCancel(),
                    Transform,
                    false
                );
        }

        if (pass.IsReceivable.CurrentValue)
            await rootCanvasPresenterFactory.Open<ClipLoginPassRewardPresenter>(clip => clip.Show(pass));
    }
}
