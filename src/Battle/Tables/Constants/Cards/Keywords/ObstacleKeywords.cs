namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>Attacks that lay something on the road: mines, walls and areas that change whoever crosses them.</summary>
internal static class ObstacleKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["atk_mine"] = (card, a) =>
        {
            card.AttackType = AttackType.InstallObstacle;
            card.ProbProj2Atk = a.Value;
            a.Apply(card.Projectile, a.X1);
            card.Projectile.IdProj = a.X2;
            a.Apply(card.Projectile02, a.X3);
            card.Projectile02.IdProj = a.X4;
        },
        ["mine_normal"] = (_, a) => LayMine(a, DamageType.Single, a.Value),
        ["mine_percent"] = (_, a) => LayMine(a, DamageType.PercentDamage, a.Value),
        ["mine_multiple"] = (_, a) => LayMine(a, DamageType.Single, (int)((double)a.ValueOf(a.X3) * a.Value / 10000.0)),

        ["atk_debuff_area"] = (card, a) =>
        {
            var projectile = card.Projectile;
            var area = projectile.ConstObstacle!;
            card.AttackType = AttackType.InstallObstacle;
            projectile.IdProj = a.X3;
            projectile.DamageType = DamageType.Single;
            area.ObstacleType = ObstacleType.StateArea;
            area.IdObstacle = a.X4;
            area.DurationTick = a.Value;
            area.UpdateTick = a.X5;
            area.SearchDistance = a.X6;
            area.TriggerFilter = MobFilter.Any;
            (area.BuffType, projectile.Damage) = a.BuffOf(a.X1);
            area.BuffDurationTick = a.ValueOf(a.X2);
        },
        ["kill_leaves_fire"] = (_, a) =>
        {
            a.Current.ProjExtraActionOnHitMob = new ProjExtraActionOnHitMob
            {
                ProjExtraActionType = ProjExtraActionType.Die,
                ProjExtraActionBehaveType = ProjExtraActionBehaveType.CreateObstacle,
                ActionBp = a.Value,
            };
            var fire = a.Obstacle;
            fire.ObstacleType = ObstacleType.StateArea;
            fire.IdObstacle = a.X3;
            fire.DurationTick = a.ValueOf(a.X1);
            fire.UpdateTick = 500;
            fire.SearchDistance = a.X4;
            fire.TriggerFilter = MobFilter.Any;
            fire.BuffType = BuffType.DebuffFire;
            fire.BuffDurationTick = a.ValueOf(a.X2);
        },
        ["unique_cleopatra"] = (card, a) =>
        {
            var wall = BuildWall(card.Projectile, a);
            card.AttackType = AttackType.InstallObstacle;
            wall.TriggerFilter = MobFilter.Boss;
            wall.TriggerDamageRate = a.ValueOf(a.X5);
            wall.InstallMaxOffset = a.X6;
        },
        ["combine_cleopatra"] = (card, a) =>
        {
            var projectile = card.CombineAction.Projectile;
            var wall = BuildWall(projectile, a);
            card.CombineActionType = CombineActionType.InstallObstacle;
            card.OnMerged = static (rule, player, _, unit) => rule.CombineAction_InstallObstacle(player, unit);
            projectile.TargetType = TargetType.Mob;
            wall.TriggerFilter = MobFilter.Any;
            wall.DamageArea = a.ValueOf(a.X5);
        },
        ["rune_sp_weak_on_poison"] = (card, _) => card.Projectile.ConstObstacle!.CheckRuneBuffKey = RuneBuffKey.rune_sp_weak_on_poison,

        ["unique_lisa_champ_obstacle"] = (card, a) =>
        {
            var area = card.PassiveObstacle;
            area.ObstacleType = ObstacleType.StateArea;
            area.IdObstacle = a.X3;
            area.UpdateTick = a.X2;
            area.TriggerFilter = MobFilter.Any;
            area.BuffType = BuffType.DebuffSlow;
            area.BuffDurationTick = a.X1;
            card.PassiveObstacleAttackRange = AttackRangeType.Cell3X3;
            card.PassiveObstacleDamage = a.Value;
            card.ActivateAction.ActivateActionType = ActivateActionType.CreatePassiveObstacle;
            card.DeactivateActionType = DeactivateActionType.RemovePassiveObstacle;
        },
    };

    private static void LayMine(CardAttribute a, DamageType damageType, int damage)
    {
        a.Current.DamageType = damageType;
        a.Current.Damage = damage;
        a.Obstacle.ObstacleType = ObstacleType.Mine;
        a.Obstacle.SearchDistance = a.X1;
        a.Obstacle.IdObstacle = a.X2;
    }

    private static ConstObstacle BuildWall(ConstProjectile projectile, CardAttribute a)
    {
        projectile.IdProj = a.X1;
        projectile.DamageAreaType = DamageAreaType.InstallObstacle;
        projectile.DamageType = DamageType.Single;
        projectile.Damage = a.Value;

        var wall = projectile.ConstObstacle!;
        wall.ObstacleType = ObstacleType.Wall;
        wall.IdObstacle = a.X3;
        wall.DurationTick = a.ValueOf(a.X2);
        wall.SearchDistance = 0;
        wall.PushType = ObstaclePushType.None;
        wall.InstallOffset = a.X4;
        return wall;
    }
}
