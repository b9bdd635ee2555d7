namespace Vorn.Tiel.Host.Utils;

using System;
using System.Collections.Generic;
using Google.Protobuf.Collections;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Small questions about buffs, mobs, cells and cards.</summary>
public static partial class GameRuleHelper
{
    /// <summary>Clients may have come two steps further than what they hear next. What changes a unit earlier would be news to them.</summary>
    private const int MinCustomDelay = 200;

    private static readonly BoardAreaCells AreaCells = new();

    /// <summary>A delay that a player sees, shortened by how late that player's requests come.</summary>
    public static int PlayerCustomDelay(PlayerData player, int originDelay) => Math.Max(originDelay - player.NetworkDelay, MinCustomDelay);

    public static bool IsDebuff(BuffType buffType) =>
        buffType
            is BuffType.DebuffSlow
                or BuffType.DebuffPoison
                or BuffType.Stun
                or BuffType.Freeze
                or BuffType.DebuffWeak
                or BuffType.DebuffInstantDeath
                or BuffType.DebuffDmgDown
                or BuffType.DebuffSlowEx
                or BuffType.DebuffFire
                or BuffType.DebuffBomb
                or BuffType.DebuffFireStarDown
                or BuffType.CurseHeal
                or BuffType.DebuffBrittle
                or BuffType.DebuffCriticalRateDown
                or BuffType.DebuffMobHeal
                or BuffType.DebuffManaBurn;

    /// <summary>Several such states of one card on one mob add up; of all others the strongest counts.</summary>
    public static bool IsOverlap(BuffType buffType) => buffType == BuffType.DebuffFire;

    public static bool Filter(MobFilter filter, MobType mobType) =>
        filter switch
        {
            MobFilter.All => true,
            MobFilter.Normal => mobType == MobType.Normal,
            MobFilter.NormalBig => mobType is MobType.Normal or MobType.Big,
            MobFilter.Boss => mobType == MobType.Boss,
            MobFilter.Any => false,
            _ => throw new LogicException($"Not Implemented Yet. {filter}", -75109),
        };

    /// <summary>Whether a shot's damage may be taken off the mob's predicted hit points as soon as it is aimed.</summary>
    public static bool EnablePreAttack(ConstCard constCard, ConstProjectile constProj)
    {
        foreach (var (idCard, attackNum) in ConstCommon.array_proj_except_predicted_hp)
        {
            if (idCard == constCard.IdCard && attackNum == (int)constProj.AttackNum)
                return false;
        }

        // A volley flies at mobs that are drawn when it is fired.
        if (
            constCard.AwakenAction is { AttackType: AwakenAttackType.AwakenMultipleAttack } volley
            && constProj.AttackNum == volley.ProjAttackNum
        )
            return false;

        if (
            constProj.DamageAreaType != DamageAreaType.MobAll
            && (
                constProj.TargetType is TargetType.Pos or TargetType.Cell
                || constProj.DamageAreaType is DamageAreaType.InstallObstacle or DamageAreaType.MobAllInRange
            )
        )
            return false;

        return !IsPureBuff(constProj);
    }

    /// <summary>The projectile only brings its buff.</summary>
    public static bool IsPureBuff(ConstProjectile constProj) =>
        constProj.NoDamageOnAttackTypeBuff && constProj.DamageType is DamageType.Buff or DamageType.Debuff;

    /// <summary>The best chance that the shot or those who strengthened it have, with their runes.</summary>
    public static int GetInstanceDeathRateBp(
        ConstDamageModifier? modifier,
        List<ConstCard> enchantProj,
        MobData mobData,
        MapField<int, RuneSyncData>? cardRunes,
        CardStats? cardStats
    )
    {
        var mobType = mobData.ConstMob.MobType;
        var rate = modifier != null && modifier.IsMobTarget(mobType) ? modifier.DamageModBp : 0;
        foreach (var card in enchantProj)
        {
            if (card.EnchantProjType != BuffType.DebuffInstantDeath || !MobData.HasMobType(mobType, card.EnchantProjArg))
                continue;

            cardRunes.GetRuneValue(cardStats, card.IdCard, RuneBuffKey.rune_near_instant_death, out var rune);
            rate = Math.Max(rate, card.EnchantProjValue + rune);
        }

        return rate;
    }

    /// <summary>The earlier of a new end of activity and the one that the unit has.</summary>
    public static int GetInactiveTick(UnitData unitData, int inactiveTick) =>
        unitData.InactiveTick == 0 ? inactiveTick : Math.Min(inactiveTick, unitData.InactiveTick);

    /// <summary>Two cells touch, also by a corner.</summary>
    public static bool IsNeighbourhoodEx(int cellIndex01, int cellIndex02)
    {
        var (x1, y1) = BoardData.CellIndexToXyIndex(cellIndex01);
        var (x2, y2) = BoardData.CellIndexToXyIndex(cellIndex02);
        return cellIndex01 != cellIndex02 && Math.Abs(x1 - x2) <= 1 && Math.Abs(y1 - y2) <= 1;
    }

    /// <summary>The cells of an area in cell order, the source cell among them; none for no area.</summary>
    public static ReadOnlySpan<int> GetAreaCells(int srcCellIndex, BoardAreaType boardAreaType) =>
        AreaCells.Get(srcCellIndex, boardAreaType);

    /// <summary>The areas around every cell, found once.</summary>
    private sealed class BoardAreaCells
    {
        private readonly int[][] near = Build((x, y) => Math.Abs(x) <= 1 && Math.Abs(y) <= 1);
        private readonly int[][] cross = Build((x, y) => x == 0 || y == 0);

        public ReadOnlySpan<int> Get(int cellIndex, BoardAreaType area) =>
            area switch
            {
                BoardAreaType.Near3x3IncSelf => near[cellIndex],
                BoardAreaType.CrossLineIncSelf => cross[cellIndex],
                _ => [],
            };

        private static int[][] Build(Func<int, int, bool> contains)
        {
            var areas = new int[BoardData.CellCount][];
            for (var source = 0; source < areas.Length; source++)
            {
                var (sourceX, sourceY) = BoardData.CellIndexToXyIndex(source);
                var cells = new List<int>();
                for (var cell = 0; cell < BoardData.CellCount; cell++)
                {
                    var (x, y) = BoardData.CellIndexToXyIndex(cell);
                    if (contains(x - sourceX, y - sourceY))
                        cells.Add(cell);
                }

                areas[source] = [.. cells];
            }

            return areas;
        }
    }
}
