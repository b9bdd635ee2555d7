namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Card skills that go out from every unit of the card.</summary>
public abstract partial class MultiGameRule
{
    private const int MinShotDelay = 300;

    protected override void OnUnitCardSkillBegin(int idUser, UnitData unit)
    {
        var cardSkill = unit.ConstCard!.CardSkill;
        switch (cardSkill.CardSkillType)
        {
            case CardSkillType.None:
                break;
            case CardSkillType.BuffRandomUnit:
                if (HostMode)
                    BuffRandomUnit(idUser, unit, cardSkill);
                break;
            case CardSkillType.BuffUnitOnBoard:
                if (HostMode)
                    BuffUnitOnBoard(idUser, unit, cardSkill);
                break;
            case CardSkillType.BuffRandomCell:
                if (HostMode)
                    BuffRandomCell(idUser, unit, cardSkill);
                break;
            case CardSkillType.StartCardEnhancement:
            case CardSkillType.GeguteChampToJoker:
                throw new LogicException("이 카드스킬은 유닛에게 전달되면 안됨", -75447);
            default:
                throw new HostException("Not Implemented Yet", -75030);
        }
    }

    private void BuffRandomUnit(int idUser, UnitData unit, CardSkillMeta cardSkill)
    {
        var target = GetSkillTarget(idUser, cardSkill);
        GameRuleHelper.GetRandomUnit(
            target.World.Board,
            cardSkill.TargetCount,
            HostRandom,
            selectUnitList,
            other => (cardSkill.TargetOpponent || other != unit) && GameRuleHelper.CanTake(other, cardSkill.Projectile, CurrentTick)
        );
        ThrowCardSkill(idUser, unit, cardSkill, target);
    }

    /// <summary>Empty cells count too, and one may be hit twice.</summary>
    private void BuffRandomCell(int idUser, UnitData unit, CardSkillMeta cardSkill)
    {
        selectUnitList.Clear();
        for (var i = 0; i < cardSkill.TargetCount; i++)
            selectUnitList.Add(HostRandom.Next(0, BoardData.CellCount));
        ThrowCardSkill(idUser, unit, cardSkill, GetSkillTarget(idUser, cardSkill));
    }

    private PlayerData GetSkillTarget(int idUser, CardSkillMeta cardSkill) =>
        (cardSkill.TargetOpponent ? GetOpPlayer(idUser) : GetPlayer(idUser))!;

    /// <summary>Throws the skill's projectile at the selected cells, always as far as to the other board.</summary>
    private void ThrowCardSkill(int idUser, UnitData unit, CardSkillMeta cardSkill, PlayerData target)
    {
        foreach (var cell in selectUnitList)
            target.World.PushHostProjectile(
                unit.CellIndex,
                target.IdUser != idUser,
                cell,
                CurrentTick + Math.Max(MinShotDelay, cardSkill.ShootTick),
                GetHostProjectileDuration(GetCellToOpCellDistance(unit.CellIndex, cell), cardSkill.Projectile.ProjectileSpeed),
                0,
                GetPlayer(idUser)!.Team,
                cardSkill.Projectile
            );
    }

    /// <summary>Two buffs for the units around. They are planned for all to see: a client that joins meanwhile must give them too.</summary>
    private void BuffUnitOnBoard(int idUser, UnitData unit, CardSkillMeta cardSkill)
    {
        Plan(cardSkill.BuffType01, cardSkill.BuffValue01, cardSkill.BuffDuration01);
        Plan(cardSkill.BuffType02, cardSkill.BuffValue02, cardSkill.BuffDuration02);

        void Plan(BuffType buffType, int value, int duration) =>
            GameData.PushSchedule(
                CurrentTick + Math.Max(MinShotDelay, cardSkill.ShootTick),
                unit.Upper.Usn,
                ScheduleType.Board,
                new ScheduleBuffUnitOnBoard
                {
                    IdUser = idUser,
                    SrcCellIndex = unit.CellIndex,
                    SrcIdCard = unit.IdCard,
                    BoardAreaType = (int)cardSkill.BoardAreaType,
                    BuffType = (int)buffType,
                    BuffValue = value,
                    BuffDurationTick = duration,
                }
            );
    }
}
