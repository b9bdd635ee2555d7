namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

public enum ERuneDevState
{
    /// <summary>The card has no rune of this type.</summary>
    Undeveloped = 0,
    Release = 1,
}

/// <summary>Why a rune has a new level, or hasn't.</summary>
public enum ERuneUpgradeResult
{
    Success = 0,
    NotEnoughRune = 1,
    NotEnoughGold = 2,
    NotOwnedCard = 3,
    MaxLevel = 4,
    IsLocked = 5,
    Undeveloped = 6,
    Failed = 7,
}

/// <summary>One of a card's four places for runes, and the rune in it.</summary>
public interface IRuneModel
{
    /// <summary>0 while the place has no rune.</summary>
    int RuneId { get; }

    int CardId { get; }

    ERuneType RuneType { get; }

    ERuneDevState RuneDevState { get; }

    /// <summary>The card's level from which on the place is open.</summary>
    int UnlockLevel { get; }

    /// <summary>0 for a rune that the player doesn't have.</summary>
    ReactiveProperty<int> Level { get; }

    ReadOnlyReactiveProperty<int> MaxLevel { get; }

    /// <summary>Copies that the player holds.</summary>
    ReadOnlyReactiveProperty<int> Count { get; }

    /// <summary>Whether there are copies enough for the next level. Gold doesn't matter here.</summary>
    ReadOnlyReactiveProperty<bool> UpgradeAvailable { get; }

    /// <summary>Copies that the next level takes.</summary>
    ReadOnlyReactiveProperty<int> RequiredCount { get; }

    ReadOnlyReactiveProperty<int> RequiredGold { get; }

    ReadOnlyReactiveProperty<bool> IsMaxLevel { get; }

    ReadOnlyReactiveProperty<bool> IsLocked { get; }

    ReadOnlyReactiveProperty<bool> OwnedCard { get; }

    /// <summary>What the rune adds to its card.</summary>
    ReadOnlyReactiveProperty<int> BuffValue { get; }

    /// <summary>0 on the last level.</summary>
    ReadOnlyReactiveProperty<int> NextLevelBuffValue { get; }

    /// <summary>The level that a running booster lends.</summary>
    ReadOnlyReactiveProperty<int> BoosterLevel { get; }

    tc_rune? TcRune { get; }

    int MaxLevelBuffValue { get; }

    /// <summary>Follows the server's record of the rune.</summary>
    void BindToResponseModel(RMRune.RuneResponseSchema schema);

    ERuneUpgradeResult IsUpgradable();

    Task<ERuneUpgradeResult> Upgrade();
}
