namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <summary>How high a tier of the season's pass is.</summary>
public enum EDorozPassTierGrade
{
    None = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3,
    Platinum = 4,
    Plus = 5,
}

/// <summary>The numbers of the season's pass.</summary>
public static class DorozPassUtility
{
    /// <summary>The last tier without the pass plus, and the last with a reward for everybody.</summary>
    public const int MaxDorozPassTier = SeasonPass.MaxTier;
    public const int MaxDorozPassPlusTier = SeasonPass.MaxPlusTier;
    public const int MaxSoulPerTier = SeasonPass.SoulsPerTier;

    public const int DorozPassProductId = 40001;
    public const int DorozPassPlusProductId = 40003;

    /// <summary>For those who have the pass.</summary>
    public const int DorozPassPlusUpgradeProductId = 40004;

    /// <summary>The tiers whose rewards are worth looking forward to, the lowest first.</summary>
    public static IEnumerable<int> GetObjectiveTier(TableFacade? tableFacade, int seasonId) =>
        tableFacade is null
            ? []
            : Enumerable
                .Range(0, MaxDorozPassPlusTier + 1)
                .Where(tier => tableFacade.GetTable<TableSoulReward>().GetValueOrDefault(seasonId, tier) is { show_objective: > 0 });

    /// <summary>The souls in the present tier as players read them. Past the last one it stays full; what waits for a day is all shown.</summary>
    public static int GetShownSouls(int souls, bool isTimeLock) => isTimeLock ? souls : Math.Min(souls, MaxSoulPerTier);

    public static EDorozPassTierGrade GetTierGrade(int tier) =>
        tier switch
        {
            < 1 => EDorozPassTierGrade.None,
            < 10 => EDorozPassTierGrade.Bronze,
            < 20 => EDorozPassTierGrade.Silver,
            < 30 => EDorozPassTierGrade.Gold,
            <= MaxDorozPassTier => EDorozPassTierGrade.Platinum,
            _ => EDorozPassTierGrade.Plus,
        };
}
