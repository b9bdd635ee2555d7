namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Google.Protobuf;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>
/// What a merge does by itself, without a shot: to a whole road, to the tower, to the opponent's mana. Each keyword holds its effect; the
/// action's type tells views about it.
/// </summary>
internal static class MergeEffectKeywords
{
    private const int AwakeDelay = 500;

    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["combine_modify_hp"] = (card, a) => CombineAction_ModifyHPAllMob(card, CombineActionType.HealMob, a.Value, a.X1),
        ["combine_modify_hp_coop"] = (card, a) => CombineAction_ModifyHPAllMob(card, CombineActionType.DamageMob, a.Value, a.X1),
        ["combine_control_mana"] = (card, a) => CombineAction_ModifyOpMana(card, a.X1 != 0 ? a.Value : -a.Value, a.X2),
        ["combine_hades"] = (card, _) =>
        {
            card.CombineActionType = CombineActionType.SetFireOnRoad;
            card.OnMerged = static (rule, player, _, unit) =>
                rule.SetSchedule(
                    BaseGameRule.GetCombineTick(unit),
                    player.World.Road.Usn,
                    ScheduleType.Road,
                    new ScheduleSetFireOnRoad { FireValue = unit.AttackDamage }
                );
        },
        ["combine_mafdet"] = (card, a) => CombineAction_AwakeUnitOnBoard(card, a.Value),
        ["combine_skill_cost_reduce"] = (card, a) =>
        {
            var (discount, flight, idProj) = (a.Value, a.X1, a.X2);
            card.CombineActionType = CombineActionType.TowerSkillCostDiscount;
            card.OnMerged = (rule, player, _, unit) =>
                ThrowAtTower(
                    rule,
                    player,
                    unit,
                    flight,
                    new ScheduleDiscountTowerSkillCost
                    {
                        CellIndex = unit.CellIndex,
                        ShotTick = BaseGameRule.GetCombineTick(unit),
                        HitTick = BaseGameRule.GetCombineTick(unit) + flight,
                        Discount = discount,
                        IdProj = idProj,
                    }
                );
        },
        ["combine_melpomene"] = (card, a) =>
        {
            var (ticks, flight, idProj) = (a.Value, a.X1, a.X2);
            card.CombineActionType = CombineActionType.TowerSkillCoolTimeReduce;
            card.OnMerged = (rule, player, _, unit) =>
                ThrowAtTower(
                    rule,
                    player,
                    unit,
                    flight,
                    new ScheduleReduceTowerSkillCoolTime
                    {
                        CellIndex = unit.CellIndex,
                        ShotTick = BaseGameRule.GetCombineTick(unit),
                        HitTick = BaseGameRule.GetCombineTick(unit) + flight,
                        ReduceTick = ticks,
                        IdProj = idProj,
                    }
                );
        },
    };

    /// <summary>Heals or hurts all mobs on the opponent's road.</summary>
    private static void CombineAction_ModifyHPAllMob(ConstCard card, CombineActionType type, int percent, int delay)
    {
        card.CombineActionType = type;
        card.CombineAction.ActionDelay = delay;
        card.OnMerged = (rule, player, _, unit) =>
        {
            if (rule.GetOpPlayer(player.IdUser) is { } opponent)
                rule.SetSchedule(
                    BaseGameRule.GetCombineTick(unit) + delay,
                    opponent.World.Road.Usn,
                    ScheduleType.Road,
                    new ScheduleModifyHPAllMob
                    {
                        AttackerTeam = (int)player.Team,
                        IdCard = unit.IdCard,
                        IsDamage = type == CombineActionType.DamageMob ? 1 : 0,
                        Percent = percent,
                    }
                );
        };
    }

    private static void CombineAction_ModifyOpMana(ConstCard card, int mana, int delay)
    {
        card.CombineActionType = CombineActionType.ControlOpMana;
        card.OnMerged = (rule, player, _, unit) =>
        {
            if (rule.GetOpPlayer(player.IdUser) is { } opponent)
                rule.SetSchedule(
                    BaseGameRule.GetCombineTick(unit) + delay,
                    opponent.World.Board.Usn,
                    ScheduleType.Board,
                    new ScheduleModifyMana
                    {
                        IdUser = opponent.IdUser,
                        CellIndex = unit.CellIndex,
                        Mana = mana,
                    }
                );
        };
    }

    /// <summary>Wakes all others of the card for a while. Who is about to leave, as the merged units are, sleeps on.</summary>
    private static void CombineAction_AwakeUnitOnBoard(ConstCard card, int duration)
    {
        card.CombineActionType = CombineActionType.AwakeSameIdCard;
        card.OnMerged = (rule, player, _, merged) =>
        {
            var tick = BaseGameRule.GetCombineTick(merged);
            foreach (var unit in player.World.Board.GetUnitEnumerable())
            {
                if (unit.IdCard == merged.IdCard && unit.ExpireTick == 0 && unit.AwakeStartTick <= rule.CurrentTick)
                    unit.DoAwake(tick, tick + AwakeDelay, tick + duration, true);
            }
        };
    }

    private static void ThrowAtTower(BaseGameRule rule, PlayerData player, UnitData unit, int flight, IMessage effect) =>
        rule.SetSchedule(
            BaseGameRule.GetCombineTick(unit) + flight - GameData.StepTick,
            player.World.Tower.Usn,
            ScheduleType.Tower,
            effect
        );
}
