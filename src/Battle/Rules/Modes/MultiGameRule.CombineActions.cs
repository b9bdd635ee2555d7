namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Combinations that reach the other player: mobs, mana, and shots at units and mobs of either side.</summary>
public abstract partial class MultiGameRule
{
    public override bool CombineAction(int idUser, UnitData? srcUnit, UnitData tgtUnit, int combineCompleteTick)
    {
        var (player, opponent) = (GetPlayer(idUser)!, GetOpPlayer(idUser)!);
        var action = tgtUnit.ConstCard!.CombineAction;
        switch (tgtUnit.ConstCard.CombineActionType)
        {
            case CombineActionType.CreateMob:
                CombineAction_CreateMob(idUser, tgtUnit, combineCompleteTick);
                return true;
            case CombineActionType.UnitDebuffSlow:
            case CombineActionType.UnitBuffSpeedUp:
            case CombineActionType.Dispell:
            case CombineActionType.UnitSetShieldOnce:
            case CombineActionType.ChangeUnit:
            case CombineActionType.OpUnitDeBuff:
            case CombineActionType.FloorBuff:
                return CombineAction_ShootHostProj(idUser, srcUnit, tgtUnit, action, action.TargetRandomCnt) > 0;
            case CombineActionType.GiveStar:
                var targets = Draw(action.CombineActionArg1) ? 2 : action.TargetRandomCnt;
                return CombineAction_ShootHostProj(idUser, srcUnit, tgtUnit, action, targets) > 0;
            case CombineActionType.AddOpUnitStar:
            case CombineActionType.RemoveOpUnitStar:
                CombineAction_ModifyOPUnitStar(player, opponent, tgtUnit);
                return true;
            case CombineActionType.MobBuff:
                CombineAction_MobBuff(player, tgtUnit);
                return true;
            case CombineActionType.MobBuffSummonSelf:
                CombineAction_MobBuffSummonSelf(player, tgtUnit, combineCompleteTick);
                return true;
            case CombineActionType.SummonPresenter:
                CombineAction_SummonPresenter(player, srcUnit, tgtUnit);
                return true;
            default:
                return base.CombineAction(idUser, srcUnit, tgtUnit, combineCompleteTick);
        }
    }

    public override bool RuneHeadShot(
        int idUser,
        UnitData tgtUnit,
        TargetSelectType targetSelectType,
        int idProj,
        int shotDelay,
        int projDuration
    )
    {
        var board = GetOpPlayer(idUser)!.World.Board;
        if (
            GameRuleHelper.GetRandomUnit(board, 1, HostRandom, selectOpUnitList, unit => GameRuleHelper.CanKillUnit(unit, CurrentTick)) == 0
        )
            return false;

        var victim = board.GetCells(selectOpUnitList[0])!;
        var shotTick = Math.Max(CurrentTick, GetCombineTick(tgtUnit) - shotDelay);
        var hitTick = shotTick + projDuration;
        GameData.PushSchedule(
            hitTick,
            victim.Usn,
            ScheduleType.Unit,
            new ScheduleRuneCombineActionHeadShot
            {
                SrcUsn = tgtUnit.Usn,
                DstUsn = victim.Usn,
                ShotTick = shotTick,
                HitTick = hitTick,
            }
        );
        return true;
    }

    /// <summary>Shoots at units, or floors, of either board.</summary>
    /// <returns>How many projectiles flew.</returns>
    private int CombineAction_ShootHostProj(
        int idUser,
        UnitData? srcUnit,
        UnitData tgtUnit,
        ConstCard.CombineActionMeta combineAction,
        int targetCount
    )
    {
        var (player, opponent) = (GetPlayer(idUser)!, GetOpPlayer(idUser)!);
        GameRuleHelper.GetTargetUnit(
            player,
            opponent,
            combineAction.TargetSelectType,
            targetCount,
            HostRandom,
            selectUnitList,
            selectOpUnitList,
            unit => unit != srcUnit && unit != tgtUnit && CombineAction_ShootHostProj_Condition(combineAction, unit),
            unit => CombineAction_ShootHostProj_Condition(combineAction, unit)
        );

        var projectile = combineAction.Projectile;
        var shotTick = GetShotTick(tgtUnit);
        Span<int> gifts = stackalloc int[selectUnitList.Count];
        if (projectile.DamageType == DamageType.AddUnitStar)
            GameRuleHelper.ShareStars(player.World.Board, selectUnitList, targetCount, gifts);
        for (var i = 0; i < selectUnitList.Count; i++)
        {
            var cell = selectUnitList[i];
            var duration =
                combineAction.ProjDuration != 0
                    ? combineAction.ProjDuration
                    : GetHostProjectileDuration(GetCellToCellDistance(tgtUnit.CellIndex, cell), projectile.ProjectileSpeed);
            player.World.PushHostProjectile(tgtUnit.CellIndex, false, cell, shotTick, duration, 0, player.Team, projectile, gifts[i]);
        }

        var speed = (int)((long)projectile.ProjectileSpeed * ConstCommon.projectile_to_opponent_speed_rate / 10000);
        foreach (var cell in selectOpUnitList)
        {
            var duration =
                combineAction.ProjOpDuration != 0
                    ? combineAction.ProjOpDuration
                    : GetHostProjectileDuration(GetCellToOpCellDistance(tgtUnit.CellIndex, cell), speed);
            opponent.World.PushHostProjectile(tgtUnit.CellIndex, true, cell, shotTick, duration, 0, player.Team, projectile);
        }

        return selectUnitList.Count + selectOpUnitList.Count;
    }

    private bool CombineAction_ShootHostProj_Condition(ConstCard.CombineActionMeta combineAction, UnitData target)
    {
        var projectile = combineAction.Projectile;
        return GameRuleHelper.CanTake(target, projectile, CurrentTick)
            && (
                !combineAction.ExcludeTargetHasProjBuffType
                || projectile.BuffType == BuffType.None
                || !target.HasBuffType(projectile.BuffType)
            );
    }

    /// <summary>Shots leave before the combined units do.</summary>
    private int GetShotTick(UnitData unit) => Math.Max(CurrentTick, GetCombineTick(unit) - unit.ConstCard!.CombineAction.ProjShotDelay);

    private void CombineAction_CreateMob(int idUser, UnitData unit, int combineCompleteTick)
    {
        var action = unit.ConstCard!.CombineAction;
        if (action.IdMob < 1)
        {
            HostLogger.Log(LogLevel.Warning, "CombineAction_CreateMob() failed. (GameTable 확인 필요)");
            return;
        }

        var distance = Distance(CellIndexToVector2(unit.CellIndex), ToOpponentPos(RoadIndexToVector2(0)));
        var activeTick = combineCompleteTick + GetHostProjectileDuration(distance, action.Projectile.ProjectileSpeed) + 500;
        if (CreateMobRecord(action.IdMob, CurrentWave, activeTick, MobCreateType.CardAction) is not var (record, constMob))
            return;

        record.Hp = record.MaxHp = record.Hp * action.HpModifyBp / 10000;
        record.ScaleBp = action.ScaleBp * (unit.Star - 1);
        record.RewardMana = action.CombineActionArg1;
        var mob = AddMob(GetMobCreateTargetPlayer(idUser, true)!, record, constMob, false, 0);
        SendMessage(
            new EventCombineAction
            {
                IdUser = idUser,
                CellIndex = unit.CellIndex,
                CellExpireTick = GetCombineTick(unit),
                TargetType = (int)TargetType.Pos,
                Arg1 = mob.ActiveTick,
            }
        );
    }

    /// <summary>Takes stars from the opponent's units, or gives partners some. A rune may double them.</summary>
    private void CombineAction_ModifyOPUnitStar(PlayerData player, PlayerData opponent, UnitData unit)
    {
        var action = unit.ConstCard!.CombineAction;
        GameRuleHelper.GetTargetUnit(
            opponent,
            action.TargetSelectType,
            action.TargetRandomCnt,
            HostRandom,
            selectOpUnitList,
            target => GameRuleHelper.CanTake(target, action.Projectile, CurrentTick)
        );
        var twice = Draw(unit.GetRuneValue(RuneBuffKey.rune_sp_double_headshot));
        foreach (var cell in selectOpUnitList)
            opponent.World.PushHostProjectile(
                unit.CellIndex,
                true,
                cell,
                GetShotTick(unit),
                action.ProjFixedDuration,
                unit.GetSyncData().InactiveTick,
                player.Team,
                twice ? action.Projectile02 : action.Projectile,
                twice ? 2 : 0
            );
    }

    /// <summary>The shot arrives when the combined units leave.</summary>
    private void CombineAction_MobBuff(PlayerData player, UnitData unit)
    {
        var action = unit.ConstCard!.CombineAction;
        var fromOpponent = action.TargetType == TargetType.OpMob;
        var world = (fromOpponent ? GetMobCreateTargetPlayer(player.IdUser, true)! : player).World;
        var mobs = fromOpponent ? new MobSelector(world.Road) : GetCombineActionMobSelector(player);
        var (beginPos, endPos) = GetAttackRange(player.IdUser, unit.CellIndex, action.AttackRangeType);
        var snMob = GameRuleHelper.GetTarget(action, mobs, beginPos, endPos);
        world.PushHostProjectile(
            unit.CellIndex,
            fromOpponent,
            snMob,
            CurrentTick,
            GetCombineTick(unit) - CurrentTick,
            0,
            player.Team,
            action.Projectile
        );
    }

    private void CombineAction_MobBuffSummonSelf(PlayerData player, UnitData unit, int combineCompleteTick)
    {
        CombineAction_MobBuff(player, unit);
        var action = unit.ConstCard!.CombineAction;
        var chance = action.SummonSelfBp + unit.GetRuneValue(RuneBuffKey.rune_sp_summon_self_rate);
        if (chance < HostRandom.Next(0, 10000))
            return;

        CallUnits(player, combineCompleteTick + Math.Max(action.SummonUnitDelay, 600), 1, 1, unit.IdCard, unit.IdCard);
    }
}
