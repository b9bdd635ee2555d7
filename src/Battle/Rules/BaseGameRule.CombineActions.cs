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

/// <summary>
/// What a combination sets off beyond the new unit, on the player's own side. It is planned as soon as the units are settled, and
/// happens when they leave their cells: at the expire tick of the target's record.
/// </summary>
public abstract partial class BaseGameRule
{
    private readonly List<int> shotCells = [];

    /// <summary>
    /// Runs the action of the target's card, if it has one. The new unit waits until the action is over, and may lose a star to it.
    /// </summary>
    /// <param name="player">Whose units they are.</param>
    /// <param name="srcUnit">None if the target was combined with what is no unit.</param>
    /// <param name="tgtUnit">The unit whose cell it is. Its change is planned already.</param>
    /// <param name="givesStar">Whether a star that the action gives to others is the new unit's.</param>
    public void RunCombineAction(PlayerData player, UnitData? srcUnit, UnitData tgtUnit, bool givesStar = true)
    {
        var type = tgtUnit.ConstCard!.CombineActionType;
        if (!tgtUnit.ConstCard.HasCombineAction)
            return;

        tgtUnit.WaitForCombineAction();
        tgtUnit.OnChangeSyncData();
        if (!CombineAction(player.IdUser, srcUnit, tgtUnit, tgtUnit.NextActiveTick) || type != CombineActionType.GiveStar || !givesStar)
            return;

        if (tgtUnit.NextStar > 1)
            tgtUnit.GetSyncData().NextStar--;
        else
            tgtUnit.ClearNext();
        tgtUnit.OnChangeSyncData();
    }

    /// <summary>Runs the action of the target's card. Some effects fire it without a source unit.</summary>
    /// <returns>Whether there was anything to do. Actions against an opponent need one.</returns>
    public virtual bool CombineAction(int idUser, UnitData? srcUnit, UnitData tgtUnit, int combineCompleteTick)
    {
        var player = GetPlayer(idUser) ?? throw new LogicException("플레이어 확인 불가", -75300);
        if (tgtUnit.ConstCard!.OnMerged is not { } act)
        {
            HostLogger.Log(LogLevel.Debug, $"구현 되지 않은 CombineAction ({tgtUnit.ConstCard.CombineActionType})");
            return false;
        }

        act(this, player, srcUnit, tgtUnit);
        return true;
    }

    /// <summary>Runs the action of the source's card.</summary>
    public void SrcCombineAction(int idUser, UnitData srcUnit, UnitData tgtUnit, int combineCompleteTick)
    {
        var player = GetPlayer(idUser) ?? throw new LogicException("플레이어 확인 불가", -75427);
        var card = srcUnit.ConstCard!;
        var action = card.SrcCombineAction;
        switch (card.SrcCombineActionType)
        {
            // The target's card may have given away the only star, and with it the new unit.
            case SrcCombineActionType.SetBuffToNextUnit when combineCompleteTick == 0:
                break;
            case SrcCombineActionType.SetBuffToNextUnit:
                GameData.PushSchedule(
                    combineCompleteTick + GameData.StepTick,
                    tgtUnit.Usn,
                    ScheduleType.Unit,
                    new ScheduleSetUnitBuff
                    {
                        SrcIdCard = srcUnit.IdCard,
                        CellIndex = tgtUnit.CellIndex,
                        BuffType = action.SrcCombineActionArg1,
                        BuffValue = action.SrcCombineActionArg2,
                        BuffDuration = action.SrcCombineActionArg3,
                    }
                );
                break;
            case SrcCombineActionType.AddBoardBuffKubaba:
                BoardScores.CombineAction_AddBoardBuffScoreKubaba(this, srcUnit);
                break;
            case SrcCombineActionType.Tamamo:
                if ((int)srcUnit.StateReason != action.SrcCombineActionArg2)
                    break;

                var first = action.SrcCombineActionArg1 >= 10000 || HostRandom.Next(0, 10000) < action.SrcCombineActionArg1;
                CombineAction_ShootProjToRandomUnitOnBoard(
                    player,
                    srcUnit,
                    tgtUnit.CellIndex,
                    first ? action.Projectile : action.Projectile02,
                    first ? action.ProjectileDurationTick01 : action.ProjectileDurationTick02
                );
                break;
            default:
                HostLogger.Log(LogLevel.Debug, $"구현 되지 않은 SrcCombineAction ({card.SrcCombineActionType})");
                throw new ArgumentOutOfRangeException(nameof(srcUnit), card.SrcCombineActionType, null);
        }
    }

    /// <summary>A rune kills a unit of the opponent, where there is one.</summary>
    public virtual bool RuneHeadShot(
        int idUser,
        UnitData tgtUnit,
        TargetSelectType targetSelectType,
        int idProj,
        int shotDelay,
        int projDuration
    ) => true;

    /// <summary>The mobs that the action reaches.</summary>
    protected virtual MobSelector GetCombineActionMobSelector(PlayerData player) => new(player.World.Road);

    /// <summary>A unit begins its card's skill; what it does beyond the board's own part needs an opponent.</summary>
    protected virtual void OnUnitCardSkillBegin(int idUser, UnitData unit)
    {
        switch (unit.ConstCard!.CardSkill.CardSkillType)
        {
            case CardSkillType.None:
            case CardSkillType.BuffRandomUnit:
            case CardSkillType.BuffUnitOnBoard:
            case CardSkillType.BuffRandomCell:
                break;
            case CardSkillType.StartCardEnhancement:
            case CardSkillType.GeguteChampToJoker:
                throw new LogicException("이 카드스킬은 유닛에게 전달되면 안됨", -75446);
            case var type:
                throw new LogicException($"Not Implemented Yet. card_skill_type:{(int)type}", -75410);
        }
    }

    protected virtual void OnBoardHandleScheduleMessage(int idUser, BoardData board, HostMsgType type, IMessage message) { }

    /// <summary>When the combined units leave their cells.</summary>
    public static int GetCombineTick(UnitData unit) => unit.GetSyncData().ExpireTick;

    /// <summary>Calls a unit, or two, when the new one stands there.</summary>
    internal void CombineAction_SummonUnit(PlayerData player, UnitData unit)
    {
        var action = unit.ConstCard!.CombineAction;
        var two =
            Draw(action.SummonExtraUnitBp)
            || player.CardRunes.GetRuneValue(player.Deck.CardStats, unit.IdCard, RuneBuffKey.rune_sp_summon_dual, out var rate)
                && Draw(rate);
        var star = GameRuleHelper.GetSummonStar(action.SummonUnitStar, action.SummonUnitStarBp, HostRandom);
        var buffed = Draw(action.SummonUnitBuffBp);
        CallUnits(
            player,
            unit.NextActiveTick + action.SummonUnitDelay,
            two ? 2 : 1,
            star,
            unit.IdCard,
            buff: buffed ? (action.SummonUnitBuffType, action.SummonUnitBuffValue, action.SummonUnitBuffDuration) : default
        );
    }

    /// <summary>A chance for which nothing is drawn if there is none.</summary>
    protected bool Draw(int bp) => bp > 0 && HostRandom.Next(0, 10000) < bp;

    /// <summary>At the mob nearest to the tower; to the road's beginning if there is none.</summary>
    internal void CombineAction_InstallObstacle(PlayerData player, UnitData unit)
    {
        var projectile = unit.ConstCard!.CombineAction.Projectile;
        var snMob = GetCombineActionMobSelector(player).FindFirstMob(0, RoadDistance);
        var pos = FindMob(player.World, snMob) is { } mob ? mob.Pos + mob.ConstMob.BodyRadius : 0;
        var target = projectile.TargetType switch
        {
            TargetType.Pos => pos,
            TargetType.Mob => snMob,
            var type => throw new ArgumentOutOfRangeException(nameof(unit), type, null),
        };
        var distance = GetCellIndexToRoadIndexDistance(unit.CellIndex, RoadPosToRoadIndex(pos));
        player.World.PushHostProjectile(
            unit.CellIndex,
            false,
            target,
            GetCombineTick(unit),
            GetHostProjectileDuration(distance, projectile.ProjectileSpeed),
            0,
            player.Team,
            projectile
        );
    }

    /// <summary>At any unit but the combined ones.</summary>
    private void CombineAction_ShootProjToRandomUnitOnBoard(
        PlayerData player,
        UnitData shooter,
        int fromCell,
        ConstProjectile projectile,
        int fixedDuration
    )
    {
        var found = GameRuleHelper.GetRandomUnit(
            player.World.Board,
            1,
            HostRandom,
            shotCells,
            unit => unit != shooter && unit.CellIndex != fromCell && GameRuleHelper.CanTake(unit, projectile, CurrentTick)
        );
        if (found == 0)
            return;

        var duration =
            fixedDuration != 0
                ? fixedDuration
                : GetHostProjectileDuration(GetCellToCellDistance(fromCell, shotCells[0]), projectile.ProjectileSpeed);
        player.World.PushHostProjectile(fromCell, false, shotCells[0], GetCombineTick(shooter), duration, 0, player.Team, projectile);
    }
}
