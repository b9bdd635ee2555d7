namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Globalization;
using global::System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// Makes the things of a battle from the keys that the tables name: "card_14015", "mob_1001". There is one builder for each kind; what
/// differs comes from the row and from <c>content/looks</c>, so that a new row shows at once.
/// </summary>
public static class BattleTemplates
{
    private const int FirstTower = 20_000;

    /// <summary>Once for each stage.</summary>
    public static void AddTo(Assets assets)
    {
        Add(assets, "card_", static id => id < FirstTower ? Unit(id) : Tower(id));
        Add(assets, "mob_", MobTemplate.Build);
        Add(assets, "obstacle_", ObstacleTemplate.Build);
        assets.Add(ProjectileTemplate.Find);
        assets.Add(EffectTemplate.Prefix, EffectTemplate.Find);
        assets.Add(static key => GroundSkin.Find(key) is { } skin ? Task.FromResult<object?>(skin) : null);
    }

    private static void Add(Assets assets, string prefix, Func<int, SceneObject> build) =>
        assets.Add(
            prefix,
            text =>
                int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var id)
                    ? new Template(prefix + text, () => build(id))
                    : null
        );

    private static SceneObject Unit(int id)
    {
        var parts = new UnitParts();
        var made = FigureTemplate.Build(
            $"unit {id}",
            "unit",
            (body, muzzle) =>
                new UnitFigure
                {
                    Id = id,
                    Size = UnitFigure.UsualSize,
                    Body = body,
                    Muzzle = muzzle,
                },
            [
                new UnitEntity { AttackState02 = UnitState.Attack02 },
                CardControllers.MakeAnimator(id, GetAttackPace(id)),
                new UnitLookAtController { LookAtTargetOnCreateHostProj = true },
                CardControllers.MakeBuffs(id, parts),
                new VFXStatePlayer(),
                new VFXStateController(),
                new VisualData { ColorSet = FigureColours.Of(id) },
                .. CardControllers.Make(id, parts),
            ]
        );
        parts.Root.Transform.SetParent(made.Transform, false);
        return made;
    }

    private static float GetAttackPace(int cardId)
    {
        const float slowest = 0.45f;
        if (
            ConstCard.GetData(RuleType.Pvp, cardId, ConstCard.DefaultLv) is not { AttackCastingTime: > 0 and var ticks }
            || ClipSet.Load("unit").Find(AnimTrigger.Attack01) is not { Events: [var shot, ..] } clip
        )
            return 1;

        return Math.Max(slowest, shot.Time * clip.Seconds / HrUtility.GetSecondsFromTick(ticks));
    }

    private static SceneObject Tower(int id)
    {
        var parts = new UnitParts();
        var made = FigureTemplate.Build(
            $"tower {id}",
            "tower",
            (body, muzzle) =>
                new TowerFigure
                {
                    Id = id,
                    Glow = Theme.Bad.Base,
                    Body = body,
                    Muzzle = muzzle,
                },
            [
                new TowerEntity { TowerTargetVFXId = "Aims_At_Tower" },
                new TowerAnimatorController(),
                new TowerMedbController(),
                new VisualData { ColorSet = FigureColours.Of(id) },
                .. CardControllers.MakeForTower(id, parts),
            ]
        );
        parts.Root.Transform.SetParent(made.Transform, false);
        return made;
    }
}
