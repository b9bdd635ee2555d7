namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Buffs that units give a whole road or board, counted anew in every refresh.</summary>
public abstract partial class BaseGameRule
{
    private readonly Dictionary<int, (int Sum, int Max)> roadBuffs = [];

    /// <summary>Sums what a player's units do to a road.</summary>
    /// <param name="player">Whose units.</param>
    /// <param name="targetRoad">Which road.</param>
    /// <param name="actionType">The kinds that count.</param>
    protected void DoRefreshBuff(PlayerData player, RoadData targetRoad, RoadBuffActionType actionType)
    {
        roadBuffs.Clear();
        foreach (var unit in player.World.Board.GetUnitEnumerable())
        {
            if (unit.ConstCard is not { } card || (card.RoadBuffActionType & actionType) == 0)
                continue;

            var value = card.RoadBuffActionType switch
            {
                RoadBuffActionType.StarSum or RoadBuffActionType.OpStarSum => card.RoadBuffValue * unit.Star,
                RoadBuffActionType.Sum => card.RoadBuffValue,
                _ => throw new ArgumentOutOfRangeException(nameof(actionType), card.RoadBuffActionType, null),
            };
            var key = StateLocalData.ToBuffKey(card.RoadBuffType, unit.IdCard);
            var (sum, max) = roadBuffs.GetValueOrDefault(key);
            roadBuffs[key] = (sum + value, Math.Max(max, card.RoadBuffValueMax));
            AddPercentAction(unit, card, targetRoad);
        }

        foreach (var (key, (sum, max)) in roadBuffs)
            targetRoad.SetBuff(key, max != 0 ? Math.Min(max, sum) : sum, max);
    }

    protected virtual void OnRefreshRoadBuff(int idUser)
    {
        var player = GetPlayer(idUser)!;
        DoRefreshBuff(player, player.World.Road, RoadBuffActionType.StarSum | RoadBuffActionType.Sum);
    }

    protected virtual void OnRefreshBoardBuff(int idUser)
    {
        var board = GetPlayer(idUser)!.World.Board;
        foreach (var unit in board.GetUnitEnumerable())
        {
            if (unit.ConstCard is { BoardBuffActionType: BoardBuffActionType.SameStarOnBoard } card)
                board.AddBuff(unit.Star, unit.IdCard, card.BoardBuffType, card.BoardBuffValue);
        }
    }

    /// <summary>A rune also hurts the road's mobs, or heals them where the buff helps them.</summary>
    private static void AddPercentAction(UnitData unit, ConstCard card, RoadData targetRoad)
    {
        var value = unit.GetRuneValue(RuneBuffKey.rune_sp_road_hps_dps);
        if (value < 1)
            return;

        if (!GameRuleHelper.IsDebuff(card.RoadBuffType))
            targetRoad.FixPercentHeal += unit.Star * value;
        else if (ConstCommon.rune_sp_road_hps_dps_divide >= 1)
            targetRoad.FixPercentDamage += unit.Star * value / ConstCommon.rune_sp_road_hps_dps_divide;
    }
}
