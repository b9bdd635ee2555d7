namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Sells the pass of the season's quests. The window of the quests goes on to the reward that it brings.</summary>
[ResourceKey("Window_Season_Quest_Upgrade_Confirm")]
public sealed class WindowSeasonQuestUpgradeConfirmPresenter : Presenter<ISeasonQuestSequenceController>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonQuestModel seasonQuestModel = null!;

    [Inject]
    private readonly IPassPurchaseModel passPurchaseModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly ButtonPurchasePresenter purchasePresenter = null!;

    [Part]
    private readonly TextSetterForTime timeText = null!;

    protected override void OnSetup(ISeasonQuestSequenceController sequenceController)
    {
        timeModel
            .CurServerTimeStampObservable.CombineLatest(
                seasonQuestModel.DurationTime,
                static (now, duration) => Math.Max(0, duration.EndTime - now)
            )
            .Subscribe(timeText.SetText)
            .DisposeOnHide(this);

        seasonQuestModel.DurationTime.Skip(1).Subscribe(_ => Hide()).DisposeOnHide(this); // the next quests have another pass
        if (tableFacade.GetTable<TableShopProduct>().GetValue(WindowSeasonQuestPresenter.PassProduct, false) is not { } product)
        {
            purchasePresenter.Hide();
            return;
        }

        var coin = tableFacade.GetTable<TableItem>().GetGameCoinType(product.price_id_item);
        purchasePresenter.HideOnHide(this).Show(coin, product.price_cnt, TextSetter.FromSid("upgrade"));
        purchasePresenter.SetEventLogButtonType("upgrade_season_quest");
        purchasePresenter.BindToOnClick(() => OnClickPurchase(sequenceController)).DisposeOnHide(this);
        purchasePresenter
            .OnChargeCoin.Subscribe(_ =>
            {
                Hide();
                sequenceController.RequestHide();
            })
            .DisposeOnHide(this);
    }

    private async Task OnClickPurchase(ISeasonQuestSequenceController sequenceController)
    {
        var hasPass = await passPurchaseModel.RequestPurchaseSeasonQuestPass();
        Hide();
        if (!hasPass)
        {
            Log.Info("[WindowSeasonQuestUpgradeConfirmPresenter] - 구매 실패");
            return;
        }

        if (await rootCanvasPresenterFactory.Open<ClipSeasonQuestUpgradePresenter>(static clip => clip.Show()) is { } clip)
            await clip.OnHideAsObservable().FirstAsync();
        await sequenceController.ScrollToDefaultTier(false);
    }
}
