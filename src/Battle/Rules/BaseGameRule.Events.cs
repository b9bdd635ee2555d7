namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule.SpecialMob;

/// <summary>Which of the model's events the rule answers. Rule and model end together, so nothing is unsubscribed.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>What host and clients answer alike.</summary>
    private void Subscribe(PlayerData player)
    {
        var idUser = player.IdUser;
        var board = player.World.Board;
        board.OnUnitCastingCancel += unit => OnUnitCastingCancel(idUser, unit);
        board.OnCardSkillBegin += unit => OnUnitCardSkillBegin(idUser, unit);
        board.OnUnitActivateAction += (unit, type) => OnUnitActivateAction(idUser, unit, type);
        board.OnUnitDeactivateAction += (unit, type) => OnUnitDeactivateAction(idUser, unit, type);
        board.OnUnitStarChange += (unit, incStarCnt) => OnUnitStarChange(idUser, unit, incStarCnt);

        var road = player.World.Road;
        road.OnSchedule += (type, message) => OnRoadSchedule(idUser, type, message);
        road.OnDebuffBombExplored += (mob, damage, area, idCard) => OnDebuffBombExplored(idUser, mob, damage, area, idCard);
        road.PushMob += (snMob, distance, duration) => PushMob(idUser, snMob, distance, duration);
        road.PushMobs += (beginPos, targetPos, duration, stunDuration, snExclude, snPusher) =>
            PushMobs(idUser, beginPos, targetPos, duration, stunDuration, snExclude, snPusher);
        road.OnMobDamaged += (mob, realDamage, damage, team, idCard) => OnMobDamaged(idUser, mob, realDamage, damage, team, idCard);

        var tower = player.World.Tower;
        tower.OnSchedule += (type, message) => OnTowerSchedule(player, type);
        tower.OnBelialBuff += (source, type, value) => OnBelialBuff(player, type, value);
    }

    /// <summary>What only the host decides.</summary>
    private void SubscribeHost(PlayerData player)
    {
        var idUser = player.IdUser;
        player.OnJob += OnPlayerJob;

        var board = player.World.Board;
        board.OnUnitNew += (unit, _) => OnUnitNew(idUser, unit);
        board.OnUnitJob += unit => OnUnitJob(idUser, unit);
        board.OnAddStar += (unit, x2Bp, star, reason, arg) => OnAddStar(idUser, unit, x2Bp, star, reason, arg);
        board.OnRemoveStar += (unit, atkCardLv, failBp, star) => OnRemoveStar(idUser, unit, atkCardLv, failBp, star);
        board.OnTransform += (unit, duration, idCard, type, arg2, arg3, source) =>
            OnTransform(idUser, unit, duration, idCard, type, arg2, arg3, source);
        board.OnPurpleHeartKingCombine += (unit, srcIdCard, srcStar, retry) =>
            PurpleHeartThrow.OnPurpleHeartKingCombine(this, player, unit, srcIdCard, srcStar, retry);
        board.OnManaModifyEvent += OnManaModifiedEvent;
        board.OnUnitDispelled += (unit, constProj, fromOpponent) => OnUnitDispelled(idUser, unit, constProj, fromOpponent);
        board.OnKillUnit += unit => OnKillUnit(idUser, unit);
        board.OnUnitFullStarAction += unit => FullStarStrike.DoFullStarActionAttackOpTowerAndExpire(this, player, unit);
        board.OnUnitBuffExpired += (unit, state) => OnUnitBuffExpired(idUser, unit, state);
        board.OnUnitStarDownOverTime += unit => OnUnitStarDownOverTime(idUser, unit);
        board.OnUnitDeathOverTime += unit => OnUnitDeathOverTime(idUser, unit);
        board.OnGrowUpGuarantee += (unit, refineNextIdCard) => OnGrowUpGuarantee(idUser, unit, refineNextIdCard);
        board.OnCardEnhancementManaCheck += enhancement => OnCardEnhancementManaCheck(idUser, enhancement);
        board.OnHandleSchedule += (source, type, message) => OnBoardHandleScheduleMessage(idUser, source, type, message);
        board.OnUnitMissed += effect => OnUnitMissed(board, effect);
        board.OnShieldOnceExBroken += unit => OnShieldOnceExBroken(idUser, unit);

        var road = player.World.Road;
        road.OnMobAttack += mob => OnMobAttack(idUser, mob);
        road.OnMobDie += (mob, critical, team, atkUsn) => OnMobDie(idUser, mob, critical, team, WavePerRound, atkUsn);

        player.World.OnGainManaOnHit += (mana, _, _) => GainMana(player, mana);
        player.World.Tower.OnResurrection += tower => OnTowerResurrection(idUser, tower);
    }

    /// <summary>What the tower's card does for its board from the start.</summary>
    private void PrepareBoard(PlayerData player)
    {
        MarkedCells.Prepare(player, HostMode, LastTick != 0);
        if (player.World.Tower.ConstCard?.BoardPassiveBuff is { BoardPassiveBuffType: not BoardPassiveBuffType.None } passiveBuff)
            player.World.Board.AddBoardPassiveBuff(passiveBuff);
        Masks.Prepare(player);
        reflections.Prepare(player);
        BoardScores.PrepareBoardLogicBuff(player);
    }
}
