namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>The week's race track: its scores, and a reward for each of them.</summary>
public interface IRaceTrackModel
{
    ReadOnlyReactiveProperty<int> Score { get; }

    /// <summary>Seconds until the next week.</summary>
    Observable<int> LeftTimeObservable { get; }

    int MaxRewardTier { get; }

    /// <summary>The lowest score first.</summary>
    ReadOnlyReactiveProperty<IReadOnlyList<RaceTrackRewardTierInfo>?> RewardTierInfos { get; }

    /// <returns>None when the server refuses.</returns>
    Task<List<ItemInfo>?> RequestReceive(RaceTrackRewardTierInfo tier);

    /// <summary>Whether there is a race track in this season.</summary>
    ReadOnlyReactiveProperty<bool> IsActiveSeason { get; }

    /// <summary>Whether the player's level is high enough.</summary>
    ReadOnlyReactiveProperty<bool> IsUnlocked { get; }

    ReadOnlyReactiveProperty<int> UnlockLevel { get; }
}

/// <summary>The reward for one score.</summary>
/// <param name="Tier">Counted from 1.</param>
/// <param name="ShowObjective">Whether the player is told that it comes next.</param>
public sealed record RaceTrackRewardTierInfo(int Tier, int ItemId, int ItemCount, int Score, bool ShowObjective)
{
    private readonly ReactiveProperty<EReceiveState> receiveState = new(EReceiveState.CanNotReceivable);

    public ReadOnlyReactiveProperty<EReceiveState> ReceiveState => receiveState;

    public void UpdateReceiveState(EReceiveState state) => receiveState.Value = state;
}
