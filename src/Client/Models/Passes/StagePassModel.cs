namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Table;

/// <summary>Wherein the passes that are bought for good differ.</summary>
/// <param name="Name">As analytics know it.</param>
/// <param name="ReadRewards">All rewards, from the tables.</param>
/// <param name="Contains">Whether a stage covers a step.</param>
/// <param name="IsPass">Whether an item is the pass itself.</param>
/// <param name="CreateRequest">Takes the reward of a step.</param>
internal sealed record StagePassKind<TStage, TInfo>(
    string Name,
    Func<TableFacade, IEnumerable<TInfo>> ReadRewards,
    Func<TStage, int, bool> Contains,
    Func<TStage, int> GetProductId,
    Func<EItemCategory, bool> IsPass,
    Func<int, GameRequest> CreateRequest
);

/// <inheritdoc cref="IStagePassModel{TStage, TInfo}"/>
public abstract class StagePassModel<TStage, TInfo> : ModelBase, IStagePassModel<TStage, TInfo>
    where TStage : struct, Enum
    where TInfo : PassRewardInfo
{
    private static readonly TStage[] Stages = [.. Enum.GetValues<TStage>().Skip(1)];

    private readonly StagePassKind<TStage, TInfo> kind;
    private readonly ReactiveProperty<int> receivableRewardCount = new();
    private readonly ReactiveProperty<int> receivableRewardCountIfPurchase = new();
    private readonly ReactiveProperty<bool> isComplete = new();
    private readonly Subject<Unit> onChange = new();
    private TInfo[] rewardInfos = [];

    /// <param name="bought">The highest step that the player has paid for.</param>
    /// <param name="received">The highest step whose reward was taken.</param>
    /// <param name="reached">The highest step that the player has earned.</param>
    private protected StagePassModel(
        StagePassKind<TStage, TInfo> kind,
        TableFacade tableFacade,
        Observable<int> bought,
        Observable<int> received,
        Observable<int> reached
    )
    {
        (this.kind, TableFacade) = (kind, tableFacade);
        Stage = bought.Select(ToStage).ToReadOnlyReactiveProperty().AddToModel(this);
        tableFacade
            .OnLoadComplete()
            .SelectMany(_ =>
            {
                rewardInfos = [.. kind.ReadRewards(tableFacade).OrderBy(static info => info.Step).Select(info => info.AddToModel(this))];
                return received.CombineLatest(reached, Stage, static (received, reached, stage) => (received, reached, stage));
            })
            .Subscribe(now => Count(now.received, now.reached, now.stage))
            .AddToModel(this);
    }

    IReadOnlyList<int> IStagePassModel.Stages { get; } = [.. Stages.Select(ToStep)];

    int IStagePassModel.BoughtStage => ToStep(Stage.CurrentValue);

    int IStagePassModel.ProgressStage => ToStep(GetProgressStage());

    public ReadOnlyReactiveProperty<int> ReceivableRewardCount => receivableRewardCount;

    public ReadOnlyReactiveProperty<int> ReceivableRewardCountIfPurchase => receivableRewardCountIfPurchase;

    public Observable<Unit> OnChange => onChange;

    protected TableFacade TableFacade { get; }

    protected ReadOnlyReactiveProperty<TStage> Stage { get; }

    protected ReadOnlyReactiveProperty<bool> IsComplete => isComplete;

    public IReadOnlyList<TInfo> GetRewardInfos() => rewardInfos;

    public IEnumerable<TInfo> GetRewardInfos(TStage stage) => rewardInfos.Where(info => kind.Contains(stage, info.Step));

    public bool IsCompleteReceived(TStage stage) =>
        GetRewardInfos(stage).All(static info => info.ReceiveState.CurrentValue == EReceiveState.Received);

    public tc_shop_product? GetTcShopProduct(TStage stage) =>
        TableFacade.GetTable<TableShopProduct>().GetValue(kind.GetProductId(stage), false);

    public ItemInfo GetPurchaseReward(TStage stage) => TableFacade.GetBonusOfPass(GetTcShopProduct(stage), kind.IsPass);

    IEnumerable<PassRewardInfo> IStagePassModel.GetRewards(int stage) => GetRewardInfos(ToStage(stage));

    tc_shop_product? IStagePassModel.GetProduct(int stage) => GetTcShopProduct(ToStage(stage));

    ItemInfo IStagePassModel.GetPurchaseReward(int stage) => GetPurchaseReward(ToStage(stage));

    public async Task<(bool Success, List<ItemInfo>? Items)> RequestReward(int step)
    {
        var request = kind.CreateRequest(step);
        var items = await request.RequestObtained();
        return (!request.IsError, items);
    }

    public abstract void RequestConfirmContent();

    /// <summary>Where the player goes on: the first stage that isn't bought and taken whole.</summary>
    protected TStage GetProgressStage() =>
        ToStep(Stage.CurrentValue) == 0 ? Stages[0]
        : Stages.SkipLast(1).Where(stage => !IsCompleteReceived(stage)) is var open && open.Any() ? open.First()
        : Stages[^1];

    protected override void OnDispose() => onChange.Dispose();

    private static int ToStep(TStage stage) => Convert.ToInt32(stage, CultureInfo.InvariantCulture);

    private static TStage ToStage(int step) => Array.Find(Stages, stage => ToStep(stage) == step);

    private void Count(int received, int reached, TStage stage)
    {
        var bought = ToStep(stage);
        var (receivable, ifPurchase) = (0, 0);
        foreach (var info in rewardInfos)
        {
            var isReached = info.Step <= reached;
            if (info.Step <= received)
                info.Set(EReceiveState.Received, false);
            else if (isReached && info.Step <= bought)
                info.Set(receivable++ == 0 ? EReceiveState.Receivable : EReceiveState.ReceivableLater, false);
            else
            {
                info.Set(EReceiveState.CanNotReceivable, isReached);
                ifPurchase += isReached ? 1 : 0;
            }
        }

        // Badges read all steps again when one of these changes.
        receivableRewardCount.Value = receivable;
        receivableRewardCountIfPurchase.Value = ifPurchase;
        isComplete.Value = bought == received && bought == ToStep(Stages[^1]);
        onChange.OnNext(Unit.Default);
        Analytics.SetUserProperty(kind.Name, stage.ToString());
    }
}

internal static class PassProductExtension
{
    /// <summary>What comes with a pass in the shop; empty for nothing.</summary>
    public static ItemInfo GetBonusOfPass(this TableFacade tableFacade, tc_shop_product? product, Func<EItemCategory, bool> isPass)
    {
        List<(int ItemId, int Count, EItemCategory Category)> items = [];
        if (product is null || !tableFacade.TryGetItemsInItemSet(product.id_item, ref items, 0))
            return ItemInfo.Empty;

        return items
            .Where(item => !isPass(tableFacade.GetRealItemCategory(item.ItemId)))
            .Select(static item => new ItemInfo(item.ItemId, item.Count))
            .FirstOrDefault();
    }
}
