namespace Vorn.Tiel.HostRender.Utility;

using global::System;
using global::System.Globalization;
using Vorn.CommonData.Enum;
using Vorn.Table;

/// <summary>What a battle is going to bring, as the windows foretell it. The server counts for itself.</summary>
public static partial class HrUtility
{
    /// <summary>A soul for every so many rounds of the endless modes.</summary>
    public static int GetObtainSoulFromInfMode(TableFacade tableFacade, GameMode gameMode, int clearRound)
    {
        int rounds = tableFacade.GetIntValueOrDefault(IsInfHardMode(gameMode) ? "inf_hard_reward_soul_round" : "inf_reward_soul_round", 0);
        return clearRound < 1 || rounds < 1 || !IsInfMode(gameMode) ? 0 : clearRound / rounds;
    }

    public static int GetObtainSoulFromPvPRandom(TableFacade tableFacade) => tableFacade.GetIntValueOrDefault("pvp_random_reward_soul", 2);

    /// <summary>The gold of one round of the endless modes. Rounds past the list are worth as much as its last.</summary>
    public static int GetObtainGold(TableFacade tableFacade, GameMode gameMode, int clearRound) =>
        clearRound < 1 ? 0 : GetGold(GetGoldOfRounds(tableFacade, gameMode), clearRound);

    /// <summary>All gold of so many rounds, and what there is for none.</summary>
    public static int GetTotalObtainGold(TableFacade tableFacade, GameMode gameMode, int clearRound)
    {
        int total = GetDefaultObtainGold(tableFacade, gameMode);
        if (clearRound < 1)
            return total;

        int[] gold = GetGoldOfRounds(tableFacade, gameMode);
        for (int round = 1; round <= clearRound; round++)
            total += GetGold(gold, round);
        return total;
    }

    public static int GetDefaultObtainGold(TableFacade tableFacade, GameMode gameMode) =>
        tableFacade.GetIntValueOrDefault(IsInfHardMode(gameMode) ? "inf_hard_reward_gold_default" : "inf_reward_gold_default", 0);

    public static int GetTotalObtainRaidCoin(TableFacade tableFacade, int clearRound) =>
        tableFacade.GetIntValueOrDefault("raid_token_inf", 0) * (clearRound / 3);

    private static bool IsInfMode(GameMode gameMode) => gameMode is >= GameMode.inf_random and <= GameMode.inf_hard_clan;

    private static int GetGold(int[] gold, int round) => gold.Length == 0 ? 0 : gold[Math.Min(gold.Length, round) - 1];

    private static int[] GetGoldOfRounds(TableFacade tableFacade, GameMode gameMode)
    {
        if (!IsInfMode(gameMode))
            return [];

        var (key, code) = IsInfHardMode(gameMode) ? ("inf_hard_reward_gold", -76390) : ("inf_reward_gold", -76389);
        string text = tableFacade.GetTableMap().GetTable<TableCommon>()[key].v;
        try
        {
            return text.Length == 0 ? [] : Array.ConvertAll(text.Split(';'), static n => int.Parse(n, CultureInfo.InvariantCulture));
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            HrLogger.e($"{code}|{e}");
            return [];
        }
    }
}
