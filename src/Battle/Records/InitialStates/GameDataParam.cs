namespace Vorn.Tiel.Host.SyncData;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;

/// <summary>The numbers that a battle of one game mode starts from.</summary>
public sealed class GameDataParam
{
    public GameMode GameMode { get; set; }
    public int ManaInit { get; set; }

    /// <summary>Price of the first summon.</summary>
    public int ManaSummonBase { get; set; }

    /// <summary>Price of the first tower skill.</summary>
    public int ManaSkillBase { get; set; }

    /// <summary>0 leaves the choice to the players' band.</summary>
    public int IdWaveSet { get; set; }

    /// <summary>The mana for a boss, in modes with a limited mana.</summary>
    public int RuleParam01 { get; set; }

    /// <summary>The band that counts in place of the players'; 0 for theirs.</summary>
    public int FixedIdBand { get; set; }
    public int InitTowerHp { get; set; }
    public int MobKillManaRate { get; set; }
    public int MaxUsableCount { get; set; }

    /// <exception cref="ArgumentOutOfRangeException">No battle can be played in this mode.</exception>
    public static GameDataParam Create(GameMode gameMode)
    {
        var ruleType = gameMode.ToRuleType();
        ArgumentOutOfRangeException.ThrowIfEqual(ruleType, RuleType.Invalid, nameof(gameMode));

        var param = new GameDataParam
        {
            GameMode = gameMode,
            ManaInit = ConstCommon.mana_init,
            ManaSummonBase = ConstCommon.mana_summon_base,
            ManaSkillBase = ConstCommon.mana_skill_base,
            IdWaveSet = ruleType switch
            {
                RuleType.Single => 1,
                RuleType.Coop => gameMode.HasTag_InfHard() ? 102 : 101,
                RuleType.Racetrack => 701,
                _ => 0,
            },
            InitTowerHp = 3,
            MobKillManaRate = 1,
            MaxUsableCount = ruleType == RuleType.Racetrack ? 3 : 0,
        };

        if (gameMode.HasTag_ManaCap())
        {
            param.ManaInit = gameMode.GetAttr_Int(GameModeAttr.mana_cap);
            param.RuleParam01 = gameMode.GetAttr_Int(GameModeAttr.boss_mana);
        }

        if (gameMode.HasTag_Challenge())
        {
            param.FixedIdBand = 10;
            param.IdWaveSet = ConstCommon.pvp_wave_set_band_7_22;
        }

        if (gameMode.HasAttr_InitTowerHp())
            param.InitTowerHp = gameMode.GetAttr_Int(GameModeAttr.init_tower_hp);
        if (gameMode.HasAttr_MobKillManaRate())
            param.MobKillManaRate = gameMode.GetAttr_Int(GameModeAttr.mob_kill_mana_rate);
        if (gameMode.HasAttr_IdWaveSet())
            param.IdWaveSet = gameMode.GetAttr_Int(GameModeAttr.id_wave_set);
        return param;
    }
}
