namespace Vorn.Tiel.Model;

using System;
using R3;
using Vorn.Table;

/// <summary>One step of a pass that was bought for good: a reward for what the player has reached.</summary>
/// <param name="step">What has to be reached: a band or a level.</param>
/// <param name="reward">What it brings.</param>
public abstract class PassRewardInfo(int step, ItemInfo reward) : IDisposable
{
    private readonly ReactiveProperty<EReceiveState> receiveState = new();
    private readonly ReactiveProperty<bool> receivableIfPurchase = new();

    public ReadOnlyReactiveProperty<EReceiveState> ReceiveState => receiveState;

    /// <summary>Earned, but its stage wasn't bought.</summary>
    public ReadOnlyReactiveProperty<bool> ReceivableIfPurchase => receivableIfPurchase;

    public int Step => step;

    public ItemInfo Reward => reward;

    public void Dispose()
    {
        receiveState.Dispose();
        receivableIfPurchase.Dispose();
        GC.SuppressFinalize(this);
    }

    internal void Set(EReceiveState state, bool ifPurchase) => (receiveState.Value, receivableIfPurchase.Value) = (state, ifPurchase);
}

public sealed class LeaguePassRewardInfo(tc_league_pass row, tc_band? band)
    : PassRewardInfo(row.id_band, new ItemInfo(row.id_item, row.cnt))
{
    public tc_league_pass TcLeaguePass => row;

    public tc_band? TcBand => band;
}

public sealed class LevelPassRewardInfo(tc_level_pass row) : PassRewardInfo(row.level, new ItemInfo(row.id_item, row.cnt))
{
    public tc_level_pass TcLevelPass => row;
}
