namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IInfAchievementModel"/>
public sealed class InfAchievementModel : ModelBase, IInfAchievementModel
{
    private static readonly TimeSpan TryBreak = TimeSpan.FromSeconds(2);

    private readonly TableFacade tableFacade;
    private readonly RMQuest quest;

    public InfAchievementModel(TableFacade tableFacade, ServerResponseMap responseMap, ITimeModel timeModel)
    {
        (this.tableFacade, quest) = (tableFacade, responseMap.Get<RMQuest>());
        timeModel.NextUserDayStartTimestamp.Skip(1).Subscribe(_ => RefreshQuests(timeModel).FireAndForget()).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> FirstWave => quest.InfFirstWave;

    public IReadOnlyReactiveList<int> FirstRewardWaves => quest.InfFirstRewardWaves;

    public ReadOnlyReactiveProperty<bool> RewardedInfDaily => quest.InfDailyReward;

    public ReadOnlyReactiveProperty<int> InfDailyArena => quest.InfDailyArena;

    public ReadOnlyReactiveProperty<int> InfDailyWave => quest.InfDailyWave;

    public int GetInfFirstReward(int wave)
    {
        if (tableFacade.GetTable<TableInfRewardFirst>().GetValue(wave, false) is { } reward)
            return reward.gold_cnt;

        Log.Error($"Not found tc_inf_reward_first. ({wave})");
        return -1;
    }

    public bool IsAlreadyInfFirstRewarded(int wave) => FirstRewardWaves.Contains(wave);

    public bool CanInfFirstReward(int wave) => FirstWave.CurrentValue >= wave;

    public bool IsCompleteInfFirst() => tableFacade.GetTable<TableInfRewardFirst>().All(reward => IsAlreadyInfFirstRewarded(reward.wave));

    public bool ExistInfFirstReward() =>
        tableFacade
            .GetTable<TableInfRewardFirst>()
            .Any(reward => !IsAlreadyInfFirstRewarded(reward.wave) && CanInfFirstReward(reward.wave));

    public async Task<List<ItemInfo>?> RequestInfFirst(int wave)
    {
        var request = new RequestInfFirst(wave);
        var obtained = await request.RequestObtained();
        if (request.IsError)
            Log.Error("-76417|RequestInfFirst Failed..");
        return obtained;
    }

    public bool IsAlreadyInfDailyRewarded() => RewardedInfDaily.CurrentValue && quest.InfDailyRewardTimeU.CurrentValue > 0;

    public bool CanInfDailyReward()
    {
        var arena = InfDailyArena.CurrentValue;
        if (tableFacade.GetTable<TableInfRewardDaily>().GetValue(arena, false) is { } reward)
            return InfDailyWave.CurrentValue >= reward.wave && !RewardedInfDaily.CurrentValue;

        Log.Error($"-76419|Not found tc_inf_reward_daily.({arena})");
        return false;
    }

    public async Task<List<ItemInfo>?> RequestInfDaily()
    {
        var request = new RequestInfDaily();
        var obtained = await request.RequestObtained();
        if (request.IsError)
            Log.Error("-76418|RequestInfDaily Failed..");
        return obtained;
    }

    /// <summary>A new day has begun. What was earned and not taken stays as long as nobody asks.</summary>
    private async Task RefreshQuests(ITimeModel timeModel)
    {
        if (CanInfDailyReward())
            return;

        var day = timeModel.NextUserDayStartTimestamp.CurrentValue; // the next one asks for itself
        while (
            this.MayAsk()
            && day == timeModel.NextUserDayStartTimestamp.CurrentValue
            && !await new RequestQuestInfo().InBackground().RequestDone()
        )
            await Task.Delay(TryBreak, Stage.Current.TimeProvider);
    }
}
