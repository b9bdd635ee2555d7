namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>One stage of a pass: what it costs and brings at once, and the rewards that it opens. When all are taken, it asks for the next stage.</summary>
public sealed class PanelStagePassPresenter : Presenter<StagePass, int, Func<Task>>
{
    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    /// <summary>"Bought" or "ForSale".</summary>
    [Part]
    private readonly StateActivator purchaseState = null!;

    [Part]
    private readonly Button purchaseStageButton = null!;

    [Part]
    private readonly GrayScaleController purchaseViewer = null!;

    [Part]
    private readonly SlotShopPricePresenter priceStagePresenter = null!;

    /// <summary>What comes with buying.</summary>
    [Part]
    private readonly SlotRewardPresenter slotRewardPresenter = null!;

    [Part]
    private readonly SlotStagePassRewardPresenter[] rewardPresenters = null!;

    protected override void OnSetup(StagePass pass, int stage, Func<Task> moveToNextStage)
    {
        var bonus = pass.Model.GetPurchaseReward(stage);
        pass.Model.OnChange.Prepend(Unit.Default).Subscribe(_ => ShowState(pass.Model, stage)).DisposeOnHide(this);
        purchaseStageButton.BindToOnClick(() => OnClickPurchase(pass, stage, bonus)).DisposeOnHide(this);
        if (pass.Model.GetProduct(stage) is { } product)
            priceStagePresenter.HideOnHide(this).Show(product.id_product, product.price_id_item, product.price_cnt, false);
        slotRewardPresenter
            .HideOnHide(this)
            .Show(
                bonus.ItemId,
                bonus.ItemCount,
                false,
                false,
                _ =>
                {
                    if (pass.Model.BoughtStage < stage)
                        rewardTooltipHandler.Show(slotRewardPresenter.Transform, EAnchorEdge.Top, bonus).FireAndForget();
                    return Observable.Empty<Unit>();
                }
            );
        PresenterUtility.ShowWithModels(
            rewardPresenters,
            pass.Model.GetRewards(stage),
            (slot, info) => slot.HideOnHide(this).Show(pass, info, () => OnClickReward(pass, stage, info, slot, moveToNextStage))
        );
    }

    private static int FindNextStage(IStagePassModel model) => model.Stages.FirstOrDefault(stage => stage > model.BoughtStage);

    private void ShowState(IStagePassModel model, int stage)
    {
        var isNext = FindNextStage(model) == stage;
        purchaseState.SetState(model.BoughtStage >= stage ? "Bought" : "ForSale");
        purchaseViewer.SetGrayScale(!isNext);
    }

    /// <summary>A stage without a bonus isn't sold.</summary>
    private async Task OnClickPurchase(StagePass pass, int stage, ItemInfo bonus)
    {
        if (FindNextStage(pass.Model) != stage)
        {
            systemMessage.ShowMessage("purchase_level_pass_cond_msg");
            return;
        }

        try
        {
            if (!bonus.IsEmpty)
                await Obtain(bonus, pass.RequestPurchase(stage).OrCancel(), slotRewardPresenter);
        }
        finally
        {
            pass.LogPurchase(stage);
        }
    }

    private async Task OnClickReward(
        StagePass pass,
        int stage,
        PassRewardInfo info,
        SlotStagePassRewardPresenter slot,
        Func<Task> moveToNextStage
    )
    {
        await Obtain(info.Reward, GetItems(pass.Model.RequestReward(info.Step)), slot);
        if (
            IsShow
            && stage != pass.Model.Stages[^1]
            && pass.Model.GetRewards(stage).All(static reward => reward.ReceiveState.CurrentValue == EReceiveState.Received)
        )
            await moveToNextStage();
    }

    private async Task Obtain(ItemInfo item, Task<List<ItemInfo>?> request, PresenterBase from) =>
        await obtainResourceProcessor.Process(this, item.ItemId, item.ItemCount, request, from.Transform, false);

    private static async Task<List<ItemInfo>?> GetItems(Task<(bool Success, List<ItemInfo>? Items)> request) =>
        await request is (true, var items) ? items : null;
}
