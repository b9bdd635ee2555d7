namespace Vorn.Tiel.Model;

using System;
using R3;
using Vorn.Table;

/// <summary>A little gold that inviting players brings again and again.</summary>
public sealed class InviteDailyRewardInfo : ModelBase
{
    private const int Gold = 1000;

    private readonly ReactiveProperty<bool> receivable = new();
    private readonly ReactiveProperty<bool> activated = new();
    private readonly ReactiveProperty<int> leftTime = new();

    internal InviteDailyRewardInfo(
        TableFacade tableFacade,
        ITimeModel timeModel,
        Observable<int> lastTime,
        Observable<int> rewardEntryCount
    ) =>
        tableFacade
            .OnReady()
            .Subscribe(_ =>
            {
                var common = tableFacade.GetTable<TableCommon>();
                RewardItemInfo = new ItemInfo(Gold, common.GetIntValueOrDefault("inv_bonus_gold", 100));
                var coolTime = common.GetIntValueOrDefault("inv_bonus_cooltime", 86400);
                timeModel
                    .CurServerTimeStampObservable.CombineLatest(
                        lastTime,
                        rewardEntryCount,
                        (now, last, count) => (last + coolTime - now, count)
                    )
                    .Subscribe(latest => Refresh(Math.Max(0, latest.Item1), latest.count >= 0))
                    .AddToModel(this);
            })
            .AddToModel(this);

    public ReadOnlyReactiveProperty<bool> Receivable => receivable;

    /// <summary>Whether there is such a reward for this player.</summary>
    public ReadOnlyReactiveProperty<bool> Activated => activated;

    /// <summary>Seconds until it can be taken.</summary>
    public ReadOnlyReactiveProperty<int> LeftTime => leftTime;

    public ItemInfo RewardItemInfo { get; private set; } = new(0, 0);

    private void Refresh(int left, bool isActivated) =>
        (leftTime.Value, activated.Value, receivable.Value) = (left, isActivated, isActivated && left == 0);
}
