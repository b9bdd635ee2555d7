namespace Vorn.Tiel.Model;

using R3;

/// <summary>Rewards for those who come every day.</summary>
public partial interface IAttendanceEventModel
{
    ReadOnlyReactiveProperty<bool> ReceivedRewardToday { get; }
}
