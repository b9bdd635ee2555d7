namespace Vorn.Tiel.HostRender.Utility;

using global::System;
using global::System.Globalization;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <summary>What a battle is going to bring, as the windows foretell it. The server counts for itself.</summary>
public static partial class HrUtility
{
    /// <summary>A soul for every so many rounds of the endless modes.</summary>
    public static int GetObtainSoulFromInfMode(TableFacade tableFacade, GameMode gameMode, int clearRound)
    {
        var rounds = tableFacade.GetIntValueOrDefault(IsInfHardMode(gameMode) ? "inf_hard_reward_soul_round" : "inf_reward_soul_round", 0);
        return IsInfMode(gameMode) ? EndlessRewards.GetSouls(clearRound, rounds) : 0;
    }

    public static int GetObtainSoulFromPvPRandom(TableFacade tableFacade) => tableFacade.GetIntValueOrDefault("pvp_random_reward_soul", 2);

    /// <summary>The gold of one round of the endless modes. Rounds past the list are worth as much as its last.</summary>
    public static int GetObtainGold(TableFacade tableFacade, GameMode gameMode, int clearRound) =>
        clearRound < 1 ? 0 : EndlessRewards.GetGold(GetGoldOfRounds(tableFacade, gameMode), clearRound);

    /// <summary>All gold of so many rounds, and what there is for none.</summary>
    public static int GetTotalObtainGold(TableFacade tableFacade, GameMode gameMode, int clearRound)
    {
        var total = GetDefaultObtainGold(tableFacade, gameMode);
        return clearRound < 1 ? total : total + EndlessRewards.SumGold(GetGoldOfRounds(tableFacade, gameMode), clearRound);
    }

    public static int GetDefaultObtainGold(TableFacade tableFacade, GameMode gameMode) =>
        tableFacade.GetIntValueOrDefault(IsInfHardMode(gameMode) ? "inf_hard_reward_gold_default" : "inf_reward_gold_default", 0);

    public static int GetTotalObtainRaidCoin(TableFacade tableFacade, int clearRound) =>
        EndlessRewards.SumTokens(clearRound, tableFacade.GetIntValueOrDefault("raid_token_inf", 0));

    private static bool IsInfMode(GameMode gameMode) => gameMode is >= GameMode.inf_random and <= GameMode.inf_hard_clan;

    private static int[] GetGoldOfRounds(TableFacade tableFacade, GameMode gameMode)
    {
        if (!IsInfMode(gameMode))
            return [];

        var (key, code) = IsInfHardMode(gameMode) ? ("inf_hard_reward_gold", -76390) : ("inf_reward_gold", -76389);
        var text = tableFacade.GetTableMap().GetTable<TableCommon>()[key].v;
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
