namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>A reward of the season's pass: its tier, and whether it is the one for those with the pass.</summary>
public readonly record struct DorozPassRewardSlotInfo(int Tier, bool Pass)
{
    public static DorozPassRewardSlotInfo InvalidValue { get; } = new(-1, false);

    public bool IsValid => Tier >= 0;
}

/// <summary>The season's pass: souls from battles fill its tiers, and each tier has rewards.</summary>
public interface IDorozPassModel
{
    int MaxSoulPerTier { get; }

    /// <summary>The tier that the souls are worth.</summary>
    ReadOnlyReactiveProperty<int> UnLockedTier { get; }

    /// <summary>The tier that the player may have today.</summary>
    ReadOnlyReactiveProperty<int> LimitTier { get; }

    /// <summary>The tier that the player has: the lower of the two.</summary>
    ReadOnlyReactiveProperty<int> LimitOrUnlockedTier { get; }

    /// <summary>The tier that comes next.</summary>
    ReadOnlyReactiveProperty<int> ObjectiveTier { get; }

    /// <summary>Whether only another day brings the next tier.</summary>
    ReadOnlyReactiveProperty<bool> IsTimeLock { get; }

    /// <summary>When that day begins; 0 without a lock.</summary>
    int LockedTierStartTime { get; }

    /// <summary>Souls towards the next tier.</summary>
    ReadOnlyReactiveProperty<int> CurSoul { get; }

    ReadOnlyReactiveProperty<bool> IsExistReward { get; }

    ReadOnlyReactiveProperty<int> ExistRewardCount { get; }

    ReadOnlyReactiveProperty<int> PassReceivedTier { get; }

    ReadOnlyReactiveProperty<int> FreeReceivedTier { get; }

    /// <summary>The reward to take next.</summary>
    ReadOnlyReactiveProperty<DorozPassRewardSlotInfo> CanReceiveSlotInfo { get; }

    /// <returns>None when the server refused.</returns>
    Task<List<ItemInfo>?> RequestReceive(int tier, bool pass);

    /// <summary>Pays for the next tier.</summary>
    Task<bool> RequestSoulUnlock(int tier);

    /// <summary>Empty for a tier without one.</summary>
    ItemInfo GetRewardItemInfo(int tier, bool isPass);
}

/// <summary>The pass as it was at one moment, to show what a battle has changed.</summary>
public readonly struct PrevDorozPassModelSnapshot(IDorozPassModel model)
{
    public int MaxSoulPerTier { get; } = model.MaxSoulPerTier;
    public int UnLockedTier { get; } = model.UnLockedTier.CurrentValue;
    public int LimitTier { get; } = model.LimitTier.CurrentValue;
    public int LimitOrUnlockedTier { get; } = model.LimitOrUnlockedTier.CurrentValue;
    public bool IsTimeLock { get; } = model.IsTimeLock.CurrentValue;
    public int LockedTierStartTime { get; } = model.LockedTierStartTime;
    public int CurSoul { get; } = model.CurSoul.CurrentValue;
    public bool IsExistReward { get; } = model.IsExistReward.CurrentValue;
    public int ExistRewardCount { get; } = model.ExistRewardCount.CurrentValue;
    public int PassReceivedTier { get; } = model.PassReceivedTier.CurrentValue;
    public int FreeReceivedTier { get; } = model.FreeReceivedTier.CurrentValue;
    public DorozPassRewardSlotInfo CanReceiveSlotInfo { get; } = model.CanReceiveSlotInfo.CurrentValue;
}
