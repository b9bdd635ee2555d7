namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Table;

/// <summary>One of some rewards that are taken in their order.</summary>
public abstract class InviteRewardInfo : IDisposable
{
    private readonly ReactiveProperty<EReceiveState> receiveState = new(EReceiveState.CanNotReceivable);

    public ReadOnlyReactiveProperty<EReceiveState> ReceiveState => receiveState;

    /// <summary>What has to be reached.</summary>
    protected abstract int Goal { get; }

    public void Dispose()
    {
        receiveState.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Says of each whether it can be taken.</summary>
    /// <param name="rewards">The lowest goal first.</param>
    /// <param name="received">The highest goal whose reward was taken.</param>
    /// <returns>How many are earned and wait.</returns>
    internal static int Refresh(IEnumerable<InviteRewardInfo> rewards, int received, int reached)
    {
        var waiting = 0;
        foreach (var reward in rewards)
            reward.receiveState.Value =
                reward.Goal <= received ? EReceiveState.Received
                : reward.Goal > reached ? EReceiveState.CanNotReceivable
                : waiting++ == 0 ? EReceiveState.Receivable
                : EReceiveState.ReceivableLater;
        return waiting;
    }
}

/// <summary>A reward for a band that an invited player has reached.</summary>
public sealed class InviteEntryRewardInfo(tc_inv_entry_reward row) : InviteRewardInfo
{
    public tc_inv_entry_reward TcInvEntryReward => row;

    protected override int Goal => row.id_band;
}

/// <summary>A reward for how many players were invited.</summary>
public sealed class InviteCountRewardInfo(tc_inv_host_reward row, bool isLast) : InviteRewardInfo
{
    public tc_inv_host_reward TcInvHostReward => row;

    /// <summary>There is none for more players.</summary>
    public bool IsLast => isLast;

    protected override int Goal => row.entry_cnt;
}
