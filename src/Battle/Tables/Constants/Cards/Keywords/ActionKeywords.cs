namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Collections.Frozen;
using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;

/// <summary>Keywords that the card and its actions share: whom they aim at, how far they reach and whom they hit harder.</summary>
internal static class ActionKeywords
{
    public static readonly FrozenDictionary<string, Action<ConstBaseAction, ActionAttribute>> All = new Dictionary<
        string,
        Action<ConstBaseAction, ActionAttribute>
    >
    {
        ["target_none"] = (action, _) => action.TargetSelectType = TargetSelectType.None,
        ["target_mob_lead"] = (action, _) => action.TargetSelectType = TargetSelectType.FirstMob,
        ["target_mob_lead_not_poison"] = (action, _) => PassOver(action, TargetSelectType.FirstMobNotPoisoned, BuffType.DebuffPoison),
        ["target_mob_lead_not_slow"] = (action, _) => PassOver(action, TargetSelectType.FirstMobNotSlow, BuffType.DebuffSlow),
        ["target_mob_lead_not_weak"] = (action, _) => PassOver(action, TargetSelectType.FirstMobNotWeak, BuffType.DebuffWeak),
        ["target_mob_lead_not_brittle"] = (action, _) => PassOver(action, TargetSelectType.FirstMobNotBrittle, BuffType.DebuffBrittle),
        ["target_opposite_mob_lead_not_weak"] = (action, _) => AimAtOpponentsMob(action, TargetSelectType.FirstMobNotWeak),
        ["target_opposite_mob_lead_not_strong"] = (action, _) => AimAtOpponentsMob(action, TargetSelectType.FirstMobNotStrong),
        ["target_mob_hp"] = (action, _) => action.TargetSelectType = TargetSelectType.MaxHpMob,
        ["target_mob_hp_less"] = (action, _) => action.TargetSelectType = TargetSelectType.MinHpMob,
        ["target_mob_random"] = (action, _) => action.TargetSelectType = TargetSelectType.RandomMob,
        ["target_road"] = (action, _) => action.TargetSelectType = TargetSelectType.RandomPos,

        // These set the target type, too. Without it, what a Web Queen's merge shoots would do nothing.
        ["target_enemy_random"] = (action, a) => AimAtCells(action, a, TargetSelectType.RandomOpUnit),
        ["target_ally_random"] = (action, a) => AimAtCells(action, a, TargetSelectType.RandomUnit),
        ["target_ally_random_role"] = (action, a) => AimAtCells(action, a, TargetSelectType.RandomUnitRoleWeight),
        ["target_all_random"] = (action, a) => AimAtCells(action, a, TargetSelectType.RandomAllUnit),
        ["target_all_random_role"] = (action, a) => AimAtCells(action, a, TargetSelectType.RandomAllUnitRoleWeight),
        ["target_ally_all"] = (action, a) => AimAtCells(action, a, TargetSelectType.AllAllyUnit),
        ["target_ally_random_debuff"] = (action, a) => AimAtCells(action, a, TargetSelectType.DebuffAllyUnit),
        ["target_all_random_debuff"] = (action, a) => AimAtCells(action, a, TargetSelectType.DebuffAllUnit),
        ["target_ally_random_not_shield_once"] = (action, a) => AimAtCells(action, a, TargetSelectType.NotShieldOnceAllyUnit),
        ["target_all_random_not_shield_once"] = (action, a) => AimAtCells(action, a, TargetSelectType.NotShieldOnceAllUnit),

        ["target_random_cnt"] = (action, a) => action.TargetRandomCnt = a.Value,
        ["target_random_cnt_bp"] = (action, a) => action.TargetRandomCnt = a.Value / 10000,

        ["range_full"] = (action, _) => action.AttackRangeType = AttackRangeType.Full,
        ["range_3x3"] = (action, _) => action.AttackRangeType = AttackRangeType.Cell3X3,
        ["range_5x5"] = (action, _) => action.AttackRangeType = AttackRangeType.Cell5X5,
        ["range_7x7"] = (action, _) => action.AttackRangeType = AttackRangeType.Cell7X7,

        ["proj_type"] = SetProjectileType,
        ["duration"] = (_, a) =>
        {
            a.Current.BuffTick = a.Value + 1;
            a.Current.FloorBuffTick = a.Value + 1;
            a.Obstacle.DurationTick = a.Value;
        },

        ["dmg_up_mob_type"] = (_, a) => a.Current.DamageUpMobType = ConstDamageModifier.CreateMobType(a.Value, a.Row),
        ["dmg_up_poison"] = (_, a) => a.Current.DamageUpPoison = ConstDamageModifier.CreateBuffType(BuffType.DebuffPoison, a.Value),
        ["dmg_up_slow"] = (_, a) => a.Current.DamageUpSlow = ConstDamageModifier.CreateBuffType(BuffType.DebuffSlow, a.Value),
        ["dmg_up_freeze"] = (_, a) => a.Current.DamageUpFreeze = ConstDamageModifier.CreateBuffType(BuffType.Freeze, a.Value),
        ["dmg_up_fire"] = (_, a) => a.Current.DamageUpFire = ConstDamageModifier.CreateBuffType(BuffType.DebuffFire, a.Value),
        ["dmg_up_hp_less"] = (_, a) => a.Current.DamageUpHpLess = ConstDamageModifier.CreateHPLessType(a.X1, a.Value),
        ["crit_rate_up_slow"] = (_, a) => a.Current.CriticalRateUpSlow = ConstDamageModifier.CreateBuffType(BuffType.DebuffSlow, a.Value),
        ["gain_mana"] = (_, a) => a.Current.GainManaOnDispell = a.Value,
    }.ToFrozenDictionary();

    private static void PassOver(ConstBaseAction action, TargetSelectType select, BuffType buff)
    {
        action.TargetSelectType = select;
        action.TargetSelectArg = StateLocalData.ToBuffKey(buff, action.IdCard);
    }

    private static void AimAtOpponentsMob(ConstBaseAction action, TargetSelectType select)
    {
        action.TargetOpMob = true;
        action.TargetSelectType = select;
    }

    private static void AimAtCells(ConstBaseAction action, ActionAttribute a, TargetSelectType select)
    {
        action.TargetSelectType = select;
        action.TargetType = TargetType.Cell;
        a.Current.TargetType = TargetType.Cell;
    }

    private static void SetProjectileType(ConstBaseAction action, ActionAttribute a) =>
        (action.TargetType, a.Current.TargetType, a.Current.DamageAreaType) = a.Row.basis switch
        {
            1 => (TargetType.Mob, TargetType.Mob, DamageAreaType.MobSingle),
            2 => (TargetType.Mob, TargetType.Mob, DamageAreaType.MobArea),
            3 => (TargetType.Mob, TargetType.Mob, DamageAreaType.MobChain),
            4 => (TargetType.Mob, TargetType.Pos, DamageAreaType.PosArea),
            5 => (TargetType.Pos, TargetType.Pos, DamageAreaType.PosArea),
            6 => (TargetType.Cell, TargetType.Cell, DamageAreaType.UnitSingle),
            7 => (TargetType.Mob, TargetType.Pos, DamageAreaType.MobAll),
            8 => (TargetType.Pos, TargetType.Pos, DamageAreaType.InstallObstacle),
            9 => (TargetType.Mob, TargetType.Mob, DamageAreaType.InstallObstacle),
            var unknown => throw new GameTableException($"알 수 없는 proj_type ({unknown})", -75052),
        };
}
