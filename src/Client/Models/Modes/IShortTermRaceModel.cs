namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

public enum EShortTermRaceState
{
    None = 0,

    /// <summary>It begins within the hour.</summary>
    Ready = 1,
    Started = 2,
}

/// <summary>The race in which a small group of players runs for some days.</summary>
public interface IShortTermRaceModel
{
    ReadOnlyReactiveProperty<EShortTermRaceState> State { get; }

    ReadOnlyReactiveProperty<bool> IsJoined { get; }

    ReadOnlyReactiveProperty<int> MyCondValue { get; }

    ReadOnlyReactiveProperty<int> MyRank { get; }

    /// <summary>Seconds until the race begins or ends.</summary>
    ReadOnlyReactiveProperty<int> RemainingTime { get; }

    /// <summary>Asks how the player stands.</summary>
    /// <param name="force">Also when that was asked a moment ago.</param>
    Task RequestShortInfo(bool force);

    /// <summary>Asks how all stand.</summary>
    Task<bool> RequestGroupInfo();

    /// <summary>The best first, those without a rank at the end.</summary>
    IEnumerable<IShortTermRaceUserModel> GroupUsers { get; }

    /// <summary>The player among them.</summary>
    IShortTermRaceUserModel? MyData { get; }

    /// <summary>The text id of what is to be done.</summary>
    string? MissionName { get; }

    string? MissionIcon { get; }

    /// <summary>How much of it the player has done.</summary>
    int MissionVal { get; }

    /// <summary>Whether the player hasn't been told of this race.</summary>
    bool IsNewRace();

    void ConfirmNewRaceNotice();

    /// <summary>Whether this is the last hour.</summary>
    bool IsNearRaceEndTime();

    /// <summary>Whether the player hasn't been told that it ends.</summary>
    bool IsShowNearRaceEndNotice();

    void ConfirmEndRaceNotice();

    /// <summary>Whether the race before this one has left something to take.</summary>
    ReadOnlyReactiveProperty<bool> ExistPrevRaceReward { get; }

    /// <summary>Takes it.</summary>
    Task<ShortTermRaceResult> TryGetPrevRaceReward();
}

public interface IShortTermRaceUserModel
{
    int UserId { get; }

    string Nick { get; }

    int CardId { get; }

    int ClanMark { get; }

    string ClanName { get; }

    ReadOnlyReactiveProperty<int> CondVal { get; }

    /// <summary>0 for none.</summary>
    int Rank { get; }

    /// <summary>Whether they have bought this season's pass.</summary>
    bool Pass { get; }

    bool MyUser { get; }
}

/// <summary>How a race ended for the player; empty when there was none.</summary>
public readonly record struct ShortTermRaceResult(
    string? MissionNameSid,
    string? MissionIconRid,
    int Rank,
    int CondVal,
    List<ItemInfo>? Rewards
);
