namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// What is in a box of a shop, and what it costs to open it, or ten of them. After a lucky box it stays for the next one: the card that bad luck
/// makes certain may be near.
/// </summary>
[ResourceKey("Window_Shop_Box_Purchase")]
public sealed class WindowPurchaseShopBoxPresenter : WindowPresenter<IShopModel, IShopProductModel>
{
    private const int Many = 10;
    private static readonly TimeSpan BeforeStep = TimeSpan.FromMilliseconds(200);

    /// <summary>Lucky boxes left until the legendary card, as it was shown last.</summary>
    private int timesLeftUntilLegend;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Inject]
    private readonly ILuckyBoxModel luckyBoxModel = null!;

    [Part]
    private readonly SlotBoxTitlePresenter slotBoxTitlePresenter = null!;

    [Part]
    private readonly SlotSimpleBoxRewardInfoPresenter slotSimpleBoxRewardInfoPresenter = null!;

    [Part]
    private readonly SlotBoxRewardContainsCardInfoPresenter slotBoxRewardContainsCardInfoPresenter = null!;

    [Part]
    private readonly SlotBoxRewardRuneInfoPresenter slotBoxRewardRuneInfoPresenter = null!;

    /// <summary>What is special about this kind of box: "Cards" that may be in it, the "Contract" card, or nothing.</summary>
    [Part]
    private readonly PresenterActivator slotActivator = null!;

    [Part]
    private readonly ButtonPurchasePresenter buttonPurchasePresenter = null!;

    [Part]
    private readonly ButtonPurchasePresenter buttonPurchaseX10Presenter = null!;

    [Part]
    private readonly SceneObject luckyBoxLegendFailNode = null!;

    [Part]
    private readonly Label luckyBoxLegendFailureCountText = null!;

    /// <summary>Celebrates each step: "FeedBack_Tier", at the last one "Spawn_Glow", and after the legendary card "Glow_Reset".</summary>
    [Part]
    private readonly Animator luckyBoxLegendAnimator = null!;

    protected override void OnSetup(IShopModel shopModel, IShopProductModel product)
    {
        var boxId = product.ItemId.CurrentValue;
        var productId = product.ProductId.CurrentValue;
        var type = tableFacade.GetBoxType(boxId);
        slotBoxTitlePresenter.HideOnHide(this).Show(boxId);
        slotSimpleBoxRewardInfoPresenter.HideOnHide(this).Show(boxId);
        slotBoxRewardContainsCardInfoPresenter.HideOnHide(this).Show(boxId);
        slotBoxRewardRuneInfoPresenter.HideOnHide(this).Show(boxId);
        slotActivator.Show(this, GetState(type, product), product);
        shopModel
            .OnResetProducts.Select(_ => shopModel.ProductModels.FirstOrDefault(p => p.ProductId.CurrentValue == productId))
            .WhereNotNull()
            .Subscribe(renewed => slotActivator.Show(this, GetState(type, renewed), renewed))
            .DisposeOnHide(this);

        shopModel.OnWithdrawn(product).Subscribe(_ => Hide()).DisposeOnHide(this);
        luckyBoxLegendFailNode.SetActive(type == EBoxType.LuckyCard);
        if (type == EBoxType.LuckyCard)
        {
            luckyBoxModel.LuckyCards.OnReset.Subscribe(_ => Hide()).DisposeOnHide(this); // the next day has others
            timesLeftUntilLegend = luckyBoxModel.TimesLeftUntilLegendCard.CurrentValue;
            ShowLuck(Showing).FireAndForget();
        }

        var coin = product.GetCoinType(tableFacade);
        ShowButton(buttonPurchasePresenter, 1);
        buttonPurchaseX10Presenter.Hide();
        if (type == EBoxType.Contract)
            ShowButton(buttonPurchaseX10Presenter, Many);

        void ShowButton(ButtonPurchasePresenter button, int count)
        {
            button
                .HideOnHide(this)
                .Show(coin, product.Price.CurrentValue * count, TextSetter.FromFormat("shop_box_schedule_btn_cnt", count));
            button.OnChargeCoin.Subscribe(_ => Hide()).DisposeOnHide(this);
            button.BindToOnClick(() => Open(shopModel, product.Slot, boxId, count, Showing)).DisposeOnHide(this);
        }
    }

    private static string GetState(EBoxType type, IShopProductModel product) =>
        type switch
        {
            EBoxType.Contract => "Contract",
            EBoxType.LuckyCard or EBoxType.GroupAttack or EBoxType.GroupAssistant => "Cards",
            _ => product.ExtraValue.CurrentValue > 0 ? "Cards" : "",
        };

    private async Task Open(IShopModel shopModel, int slot, int boxId, int count, CancellationToken showing)
    {
        var (obtained, _) = await shopModel.PurchaseProduct(slot, count);
        if (obtained is not null)
        {
            await rewardSequenceProcessor.PlayRewardSequence(boxId, obtained, count);
            await rewardSequenceProcessor.PlayLevelUpSequenceIfNecessary();
        }

        if (showing.IsCancellationRequested)
            return; // the player looks at something else by now

        if (obtained is not null && count == 1 && tableFacade.GetBoxType(boxId) == EBoxType.LuckyCard)
            await ShowLuck(showing);
        else
            Hide();
    }

    private async Task ShowLuck(CancellationToken showing)
    {
        var left = luckyBoxModel.TimesLeftUntilLegendCard.CurrentValue;
        var isReset = left > timesLeftUntilLegend;
        timesLeftUntilLegend = left;
        luckyBoxLegendFailureCountText.Text = $"{left}";
        if (isReset || left == 1)
        {
            luckyBoxLegendAnimator.Play(isReset ? "Glow_Reset" : "Spawn_Glow");
            return;
        }

        await Task.Delay(BeforeStep, Stage.TimeProvider, showing);
        luckyBoxLegendAnimator.Play("FeedBack_Tier");
    }
}
