namespace Vorn.Tiel.Model;

using R3;

/// <summary>The tug of war, which may be open for some hours of each day only.</summary>
public interface IPushGameModeModel
{
    /// <param name="index">0 to 2, for the day's first wins.</param>
    PushGameModeRewardModel GetRewardModel(int index);

    int GetRequireUserLevel();

    ReadOnlyReactiveProperty<bool> IsRequiredLevel { get; }

    /// <summary>Whether it is played in this season.</summary>
    ReadOnlyReactiveProperty<bool> Available { get; }

    ReadOnlyReactiveProperty<bool> Opened { get; }

    /// <summary>Seconds until it closes, or opens again; 0 while it is always open.</summary>
    ReadOnlyReactiveProperty<int> RemainingTime { get; }

    /// <summary>Whoever has surrendered waits for a while.</summary>
    ReadOnlyReactiveProperty<bool> Locked { get; }

    ReadOnlyReactiveProperty<int> SurrenderLockRemainingTime { get; }
}
