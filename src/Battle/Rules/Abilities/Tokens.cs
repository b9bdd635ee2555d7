namespace Vorn.Tiel.Host.GameRule;

using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>
/// Tokens gather on a unit: with time, or from merged ones of its card, which throw theirs to the others in the row and the column. Each
/// strengthens the unit, and a full set does more. Some cards spend theirs with an attack.
/// </summary>
internal static class Tokens
{
    public static readonly Dictionary<string, CardKeyword> Keywords = new()
    {
        ["unique_kalaratri"] = (card, a) =>
            card.TokenMax = card.Star switch
            {
                1 => a.Row.basis,
                2 => a.X1,
                3 => a.X2,
                4 => a.X3,
                5 => a.X4,
                6 => a.X5,
                7 => a.X6,
                _ => card.TokenMax,
            },
        ["unique_kalaratri_token_max"] = (card, a) =>
        {
            card.TokenMaxBuffType = BuffType.BuffSpeedUp;
            card.TokenMaxBuffValue = a.Value;
        },
        ["combine_kalaratri"] = (card, a) =>
        {
            var action = card.CombineAction;
            card.CombineActionType = CombineActionType.SpreadToken;
            card.OnMerged = CombineAction_SpreadToken;
            card.Token = card.Star;
            (card.TokenBuffType01, card.TokenBuffValue01) = a.BuffOf(a.X1);
            (card.TokenBuffType02, card.TokenBuffValue02) = a.BuffOf(a.X2);
            action.CombineActionArg1 = a.X3;
            (action.TokenSpreadBuffType, action.TokenSpreadBuffValue) = a.BuffOf(a.X4);
            action.TokenSpreadBuffDuration = a.ValueOf(a.X5);
        },
        ["unique_isolde"] = (card, a) =>
        {
            card.UseSpeedUpAsUpdateTokenSpeed = true;
            card.IgnoreSpeedUp = true;
            card.ResetTokenOnShoot = true;
            card.UpdateToken = a.Value;
            card.TokenMax = a.ValueOf(a.X1);
            card.TokenBuffType01 = BuffType.BuffDmgUp;
            card.TokenMaxBuffType = BuffType.BuffCriticalRateUp;
            card.TokenMaxBuffValue = 10000;
            card.Projectile.FixedDuration = a.X2;
        },
    };

    /// <summary>With time, unless the unit is frozen. They come faster for a faster unit.</summary>
    public static void Update(UnitData unit, int tick)
    {
        if (unit.LastUpdateTokenTick >= tick)
            return;

        var elapsed = tick - unit.LastUpdateTokenTick;
        unit.LastUpdateTokenTick = tick;
        if (unit.IdCard == 0 || unit.ConstCard is not { UpdateToken: > 0 } card || unit.HasBuffType(BuffType.Freeze))
            return;

        var gain = elapsed * card.UpdateToken;
        if (unit.TokenUpdateSpeed is >= 1 and var speed)
            gain = (int)(gain * (speed * speed / 10000) / 10000);
        unit.SetToken(unit.Token + gain);
    }

    /// <summary>Once a step, while the unit's numbers are made.</summary>
    public static void Strengthen(UnitData unit, ConstCard card)
    {
        var tokens = unit.Token;
        if (tokens < 1)
            return;

        unit.ApplyEnchant(card.TokenBuffType01, card.TokenBuffValue01 == 0 ? tokens : tokens * card.TokenBuffValue01);
        unit.ApplyEnchant(card.TokenBuffType02, card.TokenBuffValue02 == 0 ? tokens : tokens * card.TokenBuffValue02);
        if (tokens >= card.TokenMax)
            unit.ApplyEnchant(card.TokenMaxBuffType, card.TokenMaxBuffValue);
    }

    /// <summary>Two units were merged; their tokens fly when they leave.</summary>
    private static void CombineAction_SpreadToken(BaseGameRule rule, PlayerData player, UnitData? source, UnitData target)
    {
        var action = target.ConstCard!.CombineAction;
        rule.SetSchedule(
            BaseGameRule.GetCombineTick(target) + action.CombineActionArg1,
            player.World.Board.Usn,
            ScheduleType.Board,
            new ScheduleSpreadToken
            {
                CellIndex = target.CellIndex,
                IdCard = target.IdCard,
                Token = target.Token + (source?.Token ?? 0),
                BuffType = (int)action.TokenSpreadBuffType,
                BuffValue = action.TokenSpreadBuffValue,
                BuffDuration = action.TokenSpreadBuffDuration,
            }
        );
    }

    /// <summary>On host and clients alike, when they arrive: first in the row.</summary>
    public static void SpreadToken(BoardData board, int tick, ScheduleSpreadToken spread)
    {
        var (x, y) = BoardData.CellIndexToXyIndex(spread.CellIndex);
        for (var i = 0; i < BoardData.MaxXCount; i++)
            Give(BoardData.XyIndexToCellIndex(i, y));
        for (var i = 0; i < BoardData.MaxYCount; i++)
            Give(BoardData.XyIndexToCellIndex(x, i));

        void Give(int cell)
        {
            if (cell == spread.CellIndex || board.GetCells(cell) is not { } unit || unit.IdCard != spread.IdCard)
                return;

            unit.SetToken(unit.Token + spread.Token);
            if (spread.BuffType != (int)BuffType.None)
                unit.AddBuffState((BuffType)spread.BuffType, spread.BuffValue, spread.IdCard, tick, spread.BuffDuration, false);
            unit.SaveLocalDataToSyncData();
        }
    }
}
