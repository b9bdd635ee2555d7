namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

public enum PushGameModeRewardSlotState
{
    Lock = 0,

    /// <summary>Won, but others come first.</summary>
    Unlock = 1,
    Receivable = 2,
    Received = 3,
}

/// <summary>What one of the day's first wins in the tug of war brings.</summary>
public sealed class PushGameModeRewardModel(int index, int itemId, RMDailyCounter counter) : ModelBase
{
    private readonly ReadOnlyReactiveProperty<PushGameModeRewardSlotState> state = counter
        .PushRandomWinCount.CombineLatest(
            counter.PushRandomRewardCount,
            (wins, taken) =>
                index >= wins ? PushGameModeRewardSlotState.Lock
                : taken == index ? PushGameModeRewardSlotState.Receivable
                : taken < index ? PushGameModeRewardSlotState.Unlock
                : PushGameModeRewardSlotState.Received
        )
        .ToReadOnlyReactiveProperty();

    public int Index => index;

    public int ItemId => itemId;

    public ReadOnlyReactiveProperty<PushGameModeRewardSlotState> State => state;

    /// <summary>Takes the next one, whichever that is.</summary>
    /// <returns>None when the server refuses.</returns>
    public async Task<List<ItemInfo>?> RequestGetReward()
    {
        var request = new RequestGetPushGameModeReward();
        var obtained = await request.RequestObtained();
        if (request.IsError)
            Log.Error("-76521|Failed push gamemode reward.");
        return obtained;
    }

    protected override void OnDispose() => state.Dispose();
}
