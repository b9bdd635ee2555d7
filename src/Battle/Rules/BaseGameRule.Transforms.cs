namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Units that become another card, or are killed.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>A unit becomes another card with the same stars.</summary>
    /// <param name="idUser">Whose unit it is.</param>
    /// <param name="unit">The unit.</param>
    /// <param name="duration">How long the transformation takes.</param>
    /// <param name="idCard">The card; 0 for any of the deck.</param>
    /// <param name="transformType">What transforms it.</param>
    /// <param name="transformArg2">For Rita: the unit that she chose.</param>
    /// <param name="transformArg3">For Rita: the chance that it fails.</param>
    /// <param name="source">Serial of the tower whose skill it is; 0 for none.</param>
    private void OnTransform(
        int idUser,
        UnitData unit,
        int duration,
        int idCard,
        UnitStateReasonTransformArg transformType,
        long transformArg2,
        long transformArg3,
        int source
    )
    {
        if (transformType == UnitStateReasonTransformArg.RitaTransform && stones.IsResisted(unit, (int)transformArg3))
            return;
        if (!GameRuleHelper.CanTransform(unit, CurrentTick, transformType, transformArg2))
            return;

        unit.BeginChange();
        var player = GetPlayer(idUser)!;
        var leaveTick = CurrentTick + Math.Max(PlayerCustomDelay(player, duration), LeaveDelay);
        var nextIdCard = idCard;
        if (idCard == 0 && transformType == UnitStateReasonTransformArg.FreySkill)
            nextIdCard = TransformByRune(player, unit, leaveTick, source);
        if (nextIdCard == 0)
            nextIdCard = GetRandomCardExcept(player, unit.Star, 0, HostRandom, unit.Usn);

        var record = unit.GetSyncData();
        record.InactiveTick = GameRuleHelper.GetInactiveTick(unit, leaveTick);
        unit.Leave(leaveTick);
        SetNewCard(player, unit, nextIdCard, unit.Star, leaveTick + ReturnDelay);
        unit.Carry(unit, UnitTraits.StrigoyStars);
        unit.SetReason(UnitStateReason.Transform, (int)transformType);
        record.StateReasonArg2 = idCard;
        unit.OnChangeSyncData();
        UnitExpireActionOnTransform(player, unit, leaveTick);
    }

    /// <summary>Plans a new card for a cell, and draws its unique property.</summary>
    public void SetNewCard(PlayerData player, UnitData unit, int idCard, int star, int activeTick) =>
        unit.SetNewCard(
            idCard,
            star,
            activeTick,
            GameRuleHelper.GetUniqueProperty(GameData.RuleType, player.Deck, idCard, star, HostRandom)
        );

    /// <summary>With a rune, the tower that transforms a unit weakens or strengthens it too, and may leave it its card.</summary>
    /// <returns>0 if there is no such rune.</returns>
    private int TransformByRune(PlayerData player, UnitData unit, int leaveTick, int towerUsn)
    {
        var caster = player.World.Tower.Usn == towerUsn ? player : GetOpPlayer(player.IdUser);
        var tower = caster?.World.Tower;
        if (
            tower == null
            || tower.Usn != towerUsn
            || !caster!.CardRunes.GetRuneValue(null, tower.IdTower, RuneBuffKey.rune_sp_target_transform_dmg_down, out var value)
            || value < 1
        )
            return 0;

        var keepsCard = HostRandom.Next(0, 10000) <= 2000 - value / 5;
        var idCard = keepsCard ? unit.IdCard : GetRandomCardExcept(player, unit.Star, unit.IdCard, HostRandom, unit.Usn);
        var helps = caster == player || GameData.RuleType.IsCoopType();
        SetUnitBuff(unit, leaveTick + 200, tower.IdTower, helps ? BuffType.BuffDmgUp : BuffType.DebuffDmgDown, value, 0);
        return idCard;
    }

    private void OnKillUnit(int idUser, UnitData unit)
    {
        if (!GameRuleHelper.CanKillUnit(unit, CurrentTick))
            return;

        var player = GetPlayer(idUser)!;
        var leaveTick = CurrentTick + PlayerCustomDelay(player, LeaveDelay);
        unit.BeginChange();
        unit.Retire(leaveTick);
        unit.SetReason(UnitStateReason.KillUnit);
        unit.OnChangeSyncData();
        UnitExpireActionOnDecreaseStar(player, unit, leaveTick, unit.Star);
    }
}
