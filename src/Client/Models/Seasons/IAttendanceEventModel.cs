namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>How an event for new or returning players looks: pictures and text ids.</summary>
/// <param name="SidMessage">Says why a reward can't be taken.</param>
public readonly record struct AttendanceEventInfo(string RidBanner, string RidImage, string SidName, string SidInfo, string SidMessage);

/// <summary>Seven rewards for new players, or for those who come back: one for each day on which they are there.</summary>
public interface IAttendanceEventModel
{
    Observable<bool> InitComplete { get; }

    /// <summary>Whether there is anything to have.</summary>
    ReadOnlyReactiveProperty<bool> Enable { get; }

    /// <summary>The last reward taken, 1 to 7; 0 for none.</summary>
    ReadOnlyReactiveProperty<int> RewardIndex { get; }

    ReadOnlyReactiveProperty<int> RewardGroupId { get; }

    ReadOnlyReactiveProperty<bool> ReceivedRewardToday { get; }

    /// <summary>-1 for an event without an end.</summary>
    ReadOnlyReactiveProperty<int> RemainTimeSecUtilExpire { get; }

    ReadOnlyReactiveProperty<bool> Expired { get; }

    bool CanReceiveReward(int index);

    bool ReceivedReward(int index);

    Observable<bool> CanReceiveRewardObservable(int index);

    Observable<bool> ReceivedRewardObservable(int index);

    /// <summary>False without an event.</summary>
    bool TryGetAttendanceEventInfo(out AttendanceEventInfo info);

    /// <returns>None when there is nothing to have, or the server refused.</returns>
    Task<List<ItemInfo>?> RequestAttend();
}
