namespace Vorn.Tiel.Host.Utils;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;

/// <summary>Small rules that model, rules, host and views share.</summary>
public static partial class GameRuleHelper
{
    public static int GetWavePerRound(GameMode gameMode)
    {
        if (gameMode.HasAttr(GameModeAttr.wave_per_round))
            return gameMode.GetAttr_Int(GameModeAttr.wave_per_round);

        return gameMode.ToRuleType() switch
        {
            RuleType.Single or RuleType.Pvp or RuleType.PvpChallengeMana or RuleType.Racetrack or RuleType.Push =>
                ConstCommon.wave_per_round,
            RuleType.Coop when gameMode.HasTag(GameModeTag.inf_hard) => ConstCommon.wave_per_round_inf_hard,
            RuleType.Coop => ConstCommon.wave_per_round,
            RuleType.Raid => ConstCommon.wave_per_round_raid,
            _ => throw new ArgumentOutOfRangeException(nameof(gameMode), gameMode, "This mode has no rules."),
        };
    }
}
