namespace Vorn.Tiel.Model;

using R3;

/// <summary>The week's raids.</summary>
public partial interface IRaidModel
{
    /// <summary>Whether further raids bring nothing this week.</summary>
    ReadOnlyReactiveProperty<bool> IsOverWeeklyMaxPlayCount { get; }

    ReadOnlyReactiveProperty<int> ResetPlayCountTimeU { get; }
}
