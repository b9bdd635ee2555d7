namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Units that only one tower has, owls. Each of its skills brings one, if there is room, and makes all of them stronger by a level. They share
/// that strength: the more there are, the less each has, but one with all its stars has it whole.
/// </summary>
internal static class Summonees
{
    /// <summary>Between a new one and what speeds all of them up.</summary>
    private const int SpeedUpDelay = 400;

    private const int LevelDelay = 300;

    /// <summary>The tower's skill.</summary>
    /// <returns>The cell of the new one, and whether anything happened.</returns>
    public static (int Cell, bool IsUseful) Summon(BaseGameRule rule, PlayerData player, ConstCard.TowerSkillMeta skill, int tick)
    {
        var tower = player.World.Tower;
        var level = tower.SummoneeBuffLevel;
        var rises = level < skill.SummoneeBuffLvMax;
        if (rises)
            rule.SetSchedule(
                rule.CurrentTick + LevelDelay,
                tower.Usn,
                ScheduleType.Tower,
                new ScheduleTowerSummoneeBuffLevel { BuffLv = level + 1 }
            );

        var cell = player.World.Board.SelectEmptyUnitIndex();
        if (cell != BoardData.NoCell)
            rule.SummonCardByCard(player, cell, skill.SummoneeCardId, GetSummoneeStar(level), tick, skill.IdCard);
        return (cell, SpeedUpSummonees(rule, player, skill) || rises || cell != BoardData.NoCell);
    }

    /// <summary>In every refresh of the boards.</summary>
    public static int GetShare(UnitData unit, BoardSummary board) =>
        unit.Star == UnitData.MaxStar
            ? 10000
            : 10000 / Math.Max(1, board.GetUnitGroupCountOnBoardExcMaxStar(ConstSummary.GetOriginIdCard(unit.IdCard)));

    /// <summary>What the tower adds to one of them, in basis points; nothing while it is silenced.</summary>
    public static int GetSummoneeBonus(UnitData unit, int tick, Func<ConstCard.TowerSkillMeta, int> perLevel)
    {
        var tower = unit.Upper.Upper.Tower;
        if (tower.ConstCard == null || tower.SummoneeBuffLevel < 1 || tower.IsSilence(tick))
            return 0;

        var bonus = tower.SummoneeBuffLevel * perLevel(tower.ConstCard.TowerSkill);
        return unit.SummoneeBuffRate > 0 ? (int)((long)bonus * unit.SummoneeBuffRate / 10000) : bonus;
    }

    private static int GetSummoneeStar(int level)
    {
        var star = 1;
        foreach (var needed in ConstCommon.array_laura_owl_star_by_summonee_buff_level)
        {
            if (needed > level)
                break;
            star++;
        }

        return star;
    }

    /// <summary>With a rune.</summary>
    private static bool SpeedUpSummonees(BaseGameRule rule, PlayerData player, ConstCard.TowerSkillMeta skill)
    {
        var rate = ConstCommon.rune_sp_owl_spd_up_rate;
        if (
            !player.CardRunes.GetRuneValue(null, skill.IdCard, RuneBuffKey.rune_sp_owl_spd_up, out var value)
            || rate != 0 && rule.GetHostRandom().Next(0, 10000) >= rate
        )
            return false;

        rule.SetSchedule(
            rule.CurrentTick + SpeedUpDelay,
            player.World.Board.Usn,
            ScheduleType.Board,
            new ScheduleSetUnitBuff
            {
                SrcIdCard = skill.IdCard,
                TgtIdCard = skill.SummoneeCardId,
                CellIndex = BoardData.NoCell,
                BuffType = (int)BuffType.BuffSpeedUpEx,
                BuffValue = value,
                BuffDuration = ConstCommon.rune_sp_owl_spd_up_duration,
            }
        );
        return true;
    }
}
