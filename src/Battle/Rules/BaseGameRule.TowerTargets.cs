namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Tower skills that the player aims at one unit: it becomes another card, or dies for the others.</summary>
public abstract partial class BaseGameRule
{
    private const int TransformTick = 100;

    protected virtual bool UseTowerSkill_TransformUnit(int idUser, ConstCard.TowerSkillMeta towerSkill, int usn)
    {
        var player = CheckPlayer(GameData.GetPlayer(idUser), -75111);
        TransformByTower(player, towerSkill, CheckTarget(player.World.Board.GetUnitWithUsn(usn), -75112));
        return true;
    }

    /// <summary>The unit must exist, hold a card and be able to act, or the skill fails with one of three codes in a row.</summary>
    protected static UnitData CheckTarget(UnitData? unit, int firstErrorCode)
    {
        if (unit == null)
            throw new LogicException("Unit 확인 불가", firstErrorCode);
        if (unit.IsEmpty() || unit.IdCard == 0)
            throw new LogicException("Unit 확인 불가", firstErrorCode - 1);

        return unit.CanAction() ? unit : throw new LogicException("Unit 액션 불가", firstErrorCode - 2);
    }

    protected void TransformByTower(PlayerData player, ConstCard.TowerSkillMeta towerSkill, UnitData unit)
    {
        var (startTick, skillTick) = GetSkillTicks(player, towerSkill);
        var hitTick = GameRuleHelper.GetLandingTick(unit, skillTick, LeaveDelay);
        if (hitTick == 0)
            throw new LogicException("Unit 액션 불가", -75319);

        // Nothing else may take it away meanwhile.
        unit.ActionBlockTick = hitTick;
        GameData.PushSchedule(
            hitTick,
            unit.Upper.Usn,
            ScheduleType.Board,
            new ScheduleUnitTransform
            {
                Source = player.World.Tower.Usn,
                CellIndex = unit.CellIndex,
                TransformDuration = TransformTick,
                TransformArg = (int)UnitStateReasonTransformArg.FreySkill,
            }
        );
        SendTowerSkill(player.IdUser, towerSkill, startTick);
    }

    /// <summary>The unit's stars go to others. If it wears a mask, only the mask goes.</summary>
    private bool UseTowerSkill_killUnit(int idUser, ConstCard.TowerSkillMeta towerSkill, int usn)
    {
        var player = CheckPlayer(GameData.GetPlayer(idUser), -75438);
        var unit = CheckTarget(player.World.Board.GetUnitWithUsn(usn), -75439);
        if (!GameRuleHelper.CanKillUnit(unit, CurrentTick))
            return false;

        if (unit.IsMasked)
        {
            Masks.ThrowKeikaMaskToRandomUnit(player, unit);
        }
        else
        {
            RequireEffect(GiveStarsAway(player, unit, towerSkill));

            var leaveTick = Sacrifice(player, unit, UnitStateReason.KeikaKillUnit);
            UnitExpireActionOnDecreaseStar(player, unit, leaveTick, GetLostStars(unit));
        }

        SendTowerSkill(idUser, towerSkill, GetSkillTicks(player, towerSkill).StartTick);
        return true;
    }

    /// <returns>False if nobody can have any.</returns>
    private bool GiveStarsAway(PlayerData player, UnitData unit, ConstCard.TowerSkillMeta towerSkill)
    {
        var stars = (unit.Star + 1) / 2;
        var takers = GameRuleHelper.GetTargetUnit(
            player,
            TargetSelectType.RandomUnit,
            stars,
            HostRandom,
            skillCells,
            other => other != unit && GameRuleHelper.CanTake(other, towerSkill.Projectile, CurrentTick)
        );
        Span<int> gifts = stackalloc int[takers];
        GameRuleHelper.ShareStars(player.World.Board, skillCells, stars, gifts);
        for (var i = 0; i < takers; i++)
            player.World.PushHostProjectile(
                unit.CellIndex,
                false,
                skillCells[i],
                CurrentTick + 100,
                Math.Max(towerSkill.ActionDelay, MinSkillDelay),
                0,
                player.Team,
                towerSkill.Projectile,
                gifts[i]
            );
        return takers > 0;
    }

    /// <summary>The unit's star enters the tower's roll.</summary>
    private bool UseTowerSkill_killUnitBelial(int idUser, ConstCard.TowerSkillMeta towerSkill, int usn)
    {
        var player = CheckPlayer(GameData.GetPlayer(idUser), -75455);
        var unit = CheckTarget(player.World.Board.GetUnitWithUsn(usn), -75456);
        if (!GameRuleHelper.CanKillUnitBelial(unit, CurrentTick))
            return false;

        player.World.Tower.RollBelialBuff(this, unit.Star, towerSkill.BelialSkill.BonusBp);
        Sacrifice(player, unit, UnitStateReason.BelialKillUnit);
        SendTowerSkill(idUser, towerSkill, GetSkillTicks(player, towerSkill).StartTick);
        return true;
    }

    /// <summary>The unit leaves its cell for good.</summary>
    private int Sacrifice(PlayerData player, UnitData unit, UnitStateReason reason)
    {
        var leaveTick = CurrentTick + PlayerCustomDelay(player, LeaveDelay);
        unit.BeginChange();
        unit.Retire(leaveTick);
        unit.SetReason(reason);
        unit.OnChangeSyncData();
        return leaveTick;
    }
}
