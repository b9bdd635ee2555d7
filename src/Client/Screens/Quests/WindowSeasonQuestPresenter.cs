namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The road of the season's quests, tier after tier, and the pass that doubles its rewards.</summary>
[ResourceKey("Window_Season_Quest")]
public sealed class WindowSeasonQuestPresenter : Presenter, ISeasonQuestSequenceController, INextObjectiveTierPresenterModel
{
    /// <summary>The product that brings the pass.</summary>
    internal const int PassProduct = 40002;

    private const int LastTier = 20;

    /// <summary>From here on the end of the road is in sight.</summary>
    private const int FirstTierAtEnd = 18;

    /// <summary>Nobody buys the pass for less time than this.</summary>
    private const int LeastSecondsForPass = 43200;
    private const float ScrollSeconds = 0.5f;

    private readonly ReactiveProperty<bool> sequenceLock = new();

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ISeasonQuestModel seasonQuestModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SlotNextObjectiveTierPresenter nextObjective = null!;

    [Part]
    private readonly TextSetterForTime leftTimeText = null!;

    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    [Part]
    private readonly Button alreadyPurchaseButton = null!;

    public ReadOnlyReactiveProperty<bool> SequenceLock => sequenceLock;

    public Observable<int> BottomTier =>
        Observable.EveryUpdate().Prepend(Unit.Default).Select(_ => dataProvider.View.LastVisibleDataIndex).DistinctUntilChanged();

    public Action<TextSetter, int, string>? DescTextSetter => null;

    public IDisposable RequestSequenceLock()
    {
        sequenceLock.Value = true;
        return Disposable.Create(sequenceLock, static flag => flag.Value = false);
    }

    public void RequestHide() => Hide();

    /// <summary>To the reward that waits, or else to the quest that goes on.</summary>
    public Task ScrollToDefaultTier(bool immediately)
    {
        var tier = seasonQuestModel.ReceivableInfoValue.CurrentValue is { IsEmpty: false } receivable
            ? receivable.Tier
            : seasonQuestModel.ProgressTier.CurrentValue;
        return ScrollToTier(tier < 0 ? LastTier : tier, immediately ? 0 : ScrollSeconds);
    }

    public void RequestScrollTo(int tier) => ScrollToTier(tier, ScrollSeconds).FireAndForget();

    public int GetNextObjectiveTier(int fromTier) =>
        seasonQuestModel
            .SeasonQuestTierInfos.FirstOrDefault(info =>
                info.Tier > fromTier && info.TcSeasonQuestReward.CurrentValue is { show_objective: > 0 }
            )
            ?.Tier
        ?? 0;

    public ItemInfo GetRewardItemInfo(int tier) =>
        tableFacade.GetTable<TableSeasonQuestReward>().GetValueOrDefault(seasonQuestModel.Season.CurrentValue, tier) is { } row
            ? new ItemInfo(row.pass_id_item, row.pass_cnt)
            : ItemInfo.Empty;

    protected override void OnSetup()
    {
        timeModel
            .CurServerTimeStampObservable.CombineLatest(
                seasonQuestModel.DurationTime,
                static (now, duration) => Math.Max(0, duration.EndTime - now)
            )
            .Subscribe(leftTimeText.SetText)
            .DisposeOnHide(this);
        purchaseButton.Button.BindToOnClick(OnClickPurchase).DisposeOnHide(this);
        alreadyPurchaseButton
            .OnClick.Subscribe(systemMessage, static (_, message) => message.ShowMessage("upgrade_complete_msg"))
            .DisposeOnHide(this);
        seasonQuestModel.Pass.Subscribe(this, static (hasPass, window) => window.OfferPass(hasPass)).DisposeOnHide(this);

        dataProvider.Bind<SlotSeasonQuestPresenter, TierCellInfo>(this, (slot, row) => slot.Show(row.TierInfo, this));
        dataProvider.CellDataInfos.Clear();
        dataProvider.CellDataInfos.AddRange(seasonQuestModel.SeasonQuestTierInfos.Select(static info => new TierCellInfo(info)));
        dataProvider.Refresh().FireAndForget();
        nextObjective.HideOnHide(this).Show(this);
        ScrollToDefaultTier(true).FireAndForget();
    }

    private void OfferPass(bool hasPass)
    {
        alreadyPurchaseButton.SetActive(hasPass);
        if (hasPass || tableFacade.GetTable<TableShopProduct>().GetValue(PassProduct, false) is not { } product)
            purchaseButton.Hide();
        else
            purchaseButton
                .HideOnHide(this)
                .Show(
                    tableFacade.GetTable<TableItem>().GetGameCoinType(product.price_id_item),
                    product.price_cnt,
                    TextSetter.FromSid("season_quest_upgrade")
                );
    }

    private Task ScrollToTier(int tier, float seconds)
    {
        var isAtEnd = tier >= FirstTierAtEnd;
        var at = isAtEnd ? 1 : 0.5f;
        dataProvider.View.JumpToDataIndex(isAtEnd ? LastTier : tier, at, at, true, Ease.OutQuad, seconds);
        return Task.Delay(TimeSpan.FromSeconds(seconds), Stage.TimeProvider, Showing);
    }

    private async Task OnClickPurchase()
    {
        if (seasonQuestModel.DurationTime.CurrentValue.EndTime - timeModel.GetServerUnixTimestamp() < LeastSecondsForPass)
            systemMessage.ShowMessage("season_quest_cannot_upgrade_msg");
        else
            await rootCanvasPresenterFactory.Open<WindowSeasonQuestUpgradeConfirmPresenter>(window => window.Show(this));
    }

    private sealed class TierCellInfo(SeasonQuestTierInfo tierInfo) : CellDataInfo
    {
        public override string Identifier => "tier";

        public SeasonQuestTierInfo TierInfo => tierInfo;
    }
}
