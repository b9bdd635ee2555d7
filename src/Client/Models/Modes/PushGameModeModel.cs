namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <inheritdoc cref="IPushGameModeModel"/>
public sealed class PushGameModeModel : ModelBase, IPushGameModeModel
{
    private const int RewardCount = 3;

    private readonly TableFacade tableFacade;
    private readonly ITimeModel timeModel;
    private readonly RMLastTimestamp lastTimestamp;
    private readonly List<PushGameModeRewardModel> rewardModels = [];
    private readonly ReactiveProperty<bool> isRequiredLevel = new();
    private readonly ReactiveProperty<bool> available = new();
    private readonly ReactiveProperty<bool> opened = new();
    private readonly ReactiveProperty<int> remainingTime = new();
    private readonly ReactiveProperty<bool> locked = new();
    private readonly ReactiveProperty<int> surrenderLockRemainingTime = new();

    public PushGameModeModel(
        TableFacade tableFacade,
        ServerResponseMap responseMap,
        IUserInfo userInfo,
        ISeasonModel seasonModel,
        ITimeModel timeModel
    )
    {
        (this.tableFacade, this.timeModel, lastTimestamp) = (tableFacade, timeModel, responseMap.Get<RMLastTimestamp>());
        tableFacade
            .OnReady()
            .Subscribe(_ =>
            {
                userInfo.Level.Subscribe(level => isRequiredLevel.Value = level >= GetRequireUserLevel()).AddToModel(this);
                seasonModel.SeasonId.Subscribe(season => available.Value = GetMaxAvailableSeason() >= season).AddToModel(this);
                var counter = responseMap.Get<RMDailyCounter>();
                for (var index = 0; index < RewardCount; index++)
                {
                    var itemId = tableFacade.GetIntValueOrDefault($"push_win_{index + 1}_reward", 0);
                    rewardModels.Add(new PushGameModeRewardModel(index, itemId, counter).AddToModel(this));
                }

                FollowOpeningHours();
            })
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<bool> IsRequiredLevel => isRequiredLevel;

    public ReadOnlyReactiveProperty<bool> Available => available;

    public ReadOnlyReactiveProperty<bool> Opened => opened;

    public ReadOnlyReactiveProperty<int> RemainingTime => remainingTime;

    public ReadOnlyReactiveProperty<bool> Locked => locked;

    public ReadOnlyReactiveProperty<int> SurrenderLockRemainingTime => surrenderLockRemainingTime;

    public PushGameModeRewardModel GetRewardModel(int index) =>
        index >= 0 && index < rewardModels.Count
            ? rewardModels[index]
            : throw new ArgumentOutOfRangeException(nameof(index), $"PushGameMode reward limit {RewardCount}. {index}");

    public int GetRequireUserLevel() => tableFacade.GetIntValueOrDefault("push_level_min", 0);

    public int GetMaxAvailableSeason() => tableFacade.GetIntValueOrDefault("push_period", 0);

    private void FollowOpeningHours()
    {
        var text = tableFacade.GetTable<TableCommon>().GetValue("push_open_time", false)?.v ?? "";
        if (text.Length == 0)
        {
            Log.Error("-76520|Invalid tc_common key \"push_open_time\"");
            return;
        }

        var hours = new OpeningHours(text);
        timeModel.CurServerTimeStampObservable.Subscribe(now => Update(now, hours)).AddToModel(this);
    }

    private void Update(int now, OpeningHours hours)
    {
        (opened.Value, var change) = hours.Look(timeModel.GetGameDayStartTimestamp(), now);
        remainingTime.Value = hours.IsAlwaysOpen ? 0 : change - now;

        var lockEnd = lastTimestamp.PushSurrenderTimeU.Value;
        locked.Value = lockEnd > now;
        surrenderLockRemainingTime.Value = Math.Max(0, lockEnd - now);
    }
}
