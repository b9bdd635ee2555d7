namespace Vorn.Tiel.Host.ConstTable;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;

/// <summary>An obstacle shares its key with the projectile that lays it; walls that stand from the start have their id as key.</summary>
public sealed partial class ConstObstacle
{
    private static readonly ConstCache<long, ConstObstacle?> CacheTable = new();

    /// <summary>The projectile that lays it; none for a card's passive obstacle. Not for walls that stand from the start.</summary>
    public ConstProjectile? ConstProj => ConstProjectile.GetData(RuleType, IdCard, Lv, Star, Power, AttackNum);

    public long Key() => ToKey(this);

    public static long ToKey(ConstObstacle constData) =>
        ToKey(constData.IdCard, constData.Lv, constData.Star, constData.Power, constData.AttackNum, constData.RuleType);

    public static long ToKey(int idCard, int lv, int star, int power, ProjAttackNum attackNum, RuleType ruleType) =>
        ConstProjectile.ToKey(idCard, lv, star, power, attackNum, ruleType);

    public static (int IdCard, int Lv, int Star, int Power, ProjAttackNum AttackNum, RuleType RuleType) FromKey(long key) =>
        ConstProjectile.FromKey(key);

    public static ConstObstacle? GetData(long key) =>
        CacheTable.TryGetValue(key, out var cached) ? cached : CacheTable.GetOrAdd(key, GetPredefinedData(key) ?? GetDataOfCard(key));

    /// <summary>A new wall of the push mode when the key is one of their ids.</summary>
    public static ConstObstacle? GetPredefinedData(long key)
    {
        (int IdObstacle, int Hp, int)[] walls =
        [
            ConstCommon.push_obstacle_01_info,
            ConstCommon.push_obstacle_02_info,
            ConstCommon.push_obstacle_03_info,
        ];
        var index = Array.FindIndex(walls, wall => wall.IdObstacle == key);
        return index < 0
            ? null
            : new ConstObstacle
            {
                ObstacleType = ObstacleType.Wall,
                IdObstacle = walls[index].IdObstacle,
                Hp = walls[index].Hp,
                SearchDistance = 10000,
                TriggerFilter = MobFilter.Any,
            };
    }

    private static ConstObstacle? GetDataOfCard(long key)
    {
        var (idCard, lv, star, power, attackNum, ruleType) = FromKey(key);
        var projectile = ConstProjectile.GetData(ruleType, idCard, lv, star, power, attackNum);
        return projectile is null ? ConstCard.GetData(ruleType, idCard, lv, star, power)?.PassiveObstacle : projectile.ConstObstacle;
    }
}
