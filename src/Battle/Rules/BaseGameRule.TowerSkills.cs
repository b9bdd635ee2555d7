namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Tower skills: each announces itself and lands some ticks later, at the same tick everywhere.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Clients must know of an effect this long before it lands.</summary>
    private const int MinSkillDelay = 300;

    /// <summary>Where the tower's projectiles come from.</summary>
    internal const int TowerCell = -2;

    /// <summary>What players are told whose skill would do nothing now.</summary>
    public const int NoEffect = -75480;

    private readonly List<int> skillCells = [];

    /// <summary>Starts the skill. Nothing is paid for one that could not start.</summary>
    /// <param name="idUser">Who fires it.</param>
    /// <param name="tower">That player's tower.</param>
    /// <param name="arg1">The serial of the unit, for skills that are aimed at one.</param>
    public virtual bool UseTowerSkill(int idUser, TowerData tower, int arg1)
    {
        if (tower.ConstCard is not { } card)
            return false;

        switch (card.TowerSkillType)
        {
            case TowerSkillType.BoardBuff:
            case TowerSkillType.BuffReinforceCellUnit:
                return UseTowerSkill_Buff(idUser, idUser, card.TowerSkill);
            case TowerSkillType.Silence:
                return true;
            case TowerSkillType.TransformUnit:
                return UseTowerSkill_TransformUnit(idUser, card.TowerSkill, arg1);
            case TowerSkillType.SummonUnit:
                return UseTowerSkill_SummonUnit(idUser, card.TowerSkill);
            case TowerSkillType.Dispell:
                return UseTowerSkill_Dispell(idUser, card.TowerSkill);
            case TowerSkillType.DamageAllyMob:
                return UseTowerSkill_DamageAllyMob(idUser, card.TowerSkill);
            case TowerSkillType.SummonTowerSummoneeIncTowerSummoneeBuffLevel:
                return UseTowerSkill_SummonTowerSummonee(idUser, card.TowerSkill);
            case TowerSkillType.KillUnit:
                return UseTowerSkill_killUnit(idUser, card.TowerSkill, arg1);
            case TowerSkillType.KillUnitBelial:
                return UseTowerSkill_killUnitBelial(idUser, card.TowerSkill, arg1);
            default:
                HostLogger.Log(LogLevel.Debug, $"구현 되지 않은 TowerSkill ({card.TowerSkillType})");
                return false;
        }
    }

    protected static PlayerData CheckPlayer(PlayerData? player, int errorCode) =>
        player ?? throw new LogicException("플레이어 확인 불가", errorCode);

    /// <summary>When the player fired the skill, which the host learns later, and when it takes effect.</summary>
    protected (int StartTick, int HitTick) GetSkillTicks(PlayerData player, ConstCard.TowerSkillMeta towerSkill, int minActionDelay = 0)
    {
        var startTick = CurrentTick - player.NetworkDelay;
        return (startTick, Math.Max(startTick + Math.Max(towerSkill.ActionDelay, minActionDelay), CurrentTick + MinSkillDelay));
    }

    /// <summary>Nobody pays for a skill that finds neither unit nor mob.</summary>
    protected static void RequireEffect(bool anybody)
    {
        if (!anybody)
            throw new LogicException("효과를 받을 대상이 없음", NoEffect);
    }

    protected void SendTowerSkill(
        int idUser,
        ConstCard.TowerSkillMeta towerSkill,
        int startTick,
        int hitTick = 0,
        int arg1 = 0,
        IReadOnlyList<int>? argList = null
    ) =>
        SendMessage(
            new EventTowerSkill
            {
                IdUser = idUser,
                TowerSkillType = (int)towerSkill.TowerSkillType,
                ActionStartTick = startTick,
                ActionHitTick = hitTick,
                Arg1 = arg1,
                ArgList = { argList ?? [] },
            }
        );

    /// <summary>Throws the skill's buff at all units of a board, or at those on the caster's reinforced cells.</summary>
    protected bool UseTowerSkill_Buff(int idUser, int targetIdUser, ConstCard.TowerSkillMeta towerSkill)
    {
        var player = CheckPlayer(GameData.GetPlayer(idUser), -75159);
        var target = GameData.GetPlayer(targetIdUser) ?? throw new LogicException("타겟 플레이어 확인 불가", -75189);
        var (startTick, hitTick) = GetSkillTicks(player, towerSkill);
        // What is laid on the floor waits for units.
        RequireEffect(towerSkill.Projectile.DamageType == DamageType.FloorBuff || target.World.Board.HasUnit());
        if (towerSkill.TargetSelectType == TargetSelectType.AllAllyUnit)
            Throw(AllUnits);
        else if (towerSkill.TargetSelectType == TargetSelectType.AllAllyReinforceCellUnit)
            player.World.Board.ReinforceCellIndexes.ForEach(Throw);

        SendTowerSkill(idUser, towerSkill, hitTick - towerSkill.ActionDelay, hitTick);
        return true;

        void Throw(int cell) =>
            target.World.PushHostProjectile(
                TowerCell,
                false,
                cell,
                startTick,
                hitTick - startTick,
                0,
                player.Team,
                towerSkill.Projectile,
                atPlace: true
            );
    }

    protected bool UseTowerSkill_HealEnemyMob(int idUser, int idOpUser, ConstCard.TowerSkillMeta towerSkill)
    {
        var player = CheckPlayer(GameData.GetPlayer(idUser), -75101);
        return ModifyHpOfMobs(player, CheckPlayer(GameData.GetPlayer(idOpUser), -75104), towerSkill, false);
    }

    private bool UseTowerSkill_DamageAllyMob(int idUser, ConstCard.TowerSkillMeta towerSkill)
    {
        var player = CheckPlayer(GameData.GetPlayer(idUser), -75083);
        return ModifyHpOfMobs(player, player, towerSkill, true);
    }

    private bool ModifyHpOfMobs(PlayerData player, PlayerData target, ConstCard.TowerSkillMeta towerSkill, bool isDamage)
    {
        var (startTick, hitTick) = GetSkillTicks(player, towerSkill);
        RequireEffect(HasMob(target.World.Road, hitTick));
        GameData.PushSchedule(
            hitTick,
            target.World.Road.Usn,
            ScheduleType.Road,
            new ScheduleModifyHPAllMob
            {
                AttackerTeam = (int)player.Team,
                IdCard = towerSkill.IdCard,
                IsDamage = isDamage ? 1 : 0,
                Percent = towerSkill.HpModifyBp,
            }
        );
        SendTowerSkill(player.IdUser, towerSkill, startTick, hitTick);
        return true;
    }

    /// <summary>Whether a mob will be there that such a skill can hurt or heal.</summary>
    private static bool HasMob(RoadData road, int tick)
    {
        foreach (var mob in road.GetMobDataEnumerable())
        {
            if (mob.Hp > 0 && mob.ActiveTick <= tick && mob.ConstMob.MobType != MobType.RaidBoss)
                return true;
        }

        return false;
    }

    /// <summary>Frees units of what weakens them, and shields them for a while.</summary>
    private bool UseTowerSkill_Dispell(int idUser, ConstCard.TowerSkillMeta towerSkill)
    {
        var player = CheckPlayer(GameData.GetPlayer(idUser), -75163);
        var board = player.World.Board;
        RequireEffect(board.HasUnit());
        var (startTick, hitTick) = GetSkillTicks(player, towerSkill);
        if (towerSkill.FindTargetBuff)
        {
            var anybody = false;
            foreach (var unit in board.GetUnitEnumerable())
            {
                if (unit.IdCard < 1 || !unit.TargetTower)
                    continue;

                Plan(ScheduleType.Unit, unit.Usn, new ScheduleDispell());
                Shield(unit, towerSkill.Projectile.BuffType);
                anybody = true;
            }

            RequireEffect(anybody); // not those who are still on their way
        }
        else if (FindRune(player.World, RuneBuffKey.rune_sp_reflect_shield, towerSkill.IdCard, out var reflections))
        {
            Plan(ScheduleType.Board, board.Usn, new ScheduleDispell());
            var units = board.GetUnitEnumerable().ToArray();
            units.AsSpan().Shuffle(HostRandom);
            foreach (var unit in units)
            {
                if (unit.IdCard < 1)
                    continue;

                Shield(unit, reflections >= 10000 ? BuffType.ShieldReflectImmune : BuffType.ShieldImmune);
                reflections -= 10000;
            }
        }
        else
        {
            Plan(ScheduleType.Board, board.Usn, new ScheduleDispell());
            Plan(ScheduleType.Board, board.Usn, CreateShield(BoardData.NoCell, towerSkill.Projectile.BuffType));
        }

        SendTowerSkill(idUser, towerSkill, startTick, hitTick);
        return true;

        void Plan(ScheduleType type, int usn, IMessage message) => GameData.PushSchedule(hitTick, usn, type, message);

        void Shield(UnitData unit, BuffType buffType) => Plan(ScheduleType.Unit, unit.Usn, CreateShield(unit.CellIndex, buffType));

        ScheduleSetUnitBuff CreateShield(int cellIndex, BuffType buffType) =>
            new()
            {
                SrcIdCard = towerSkill.IdCard,
                CellIndex = cellIndex,
                BuffType = (int)buffType,
                BuffDuration = towerSkill.Projectile.BuffTick,
            };
    }
}
