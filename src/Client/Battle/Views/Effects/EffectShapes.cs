namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using Vorn.Tiel.Platform;

/// <summary>The shapes by the words of the effects' file.</summary>
internal static class EffectShapes
{
    private static readonly Dictionary<string, Func<ShapeRow, EffectShape>> Known = new()
    {
        ["burst"] = static row => new BurstShape(row),
        ["ring"] = static row => new RingShape(row),
        ["aura"] = static row => new AuraShape(row),
        ["mark"] = static row => new MarkShape(row),
        ["beam"] = static row => new BeamShape(row),
        ["fall"] = static row => new FallShape(row),
        ["loot"] = static row => new LootShape(row),
        ["tint"] = static row => new TintShape(row),
    };

    public static bool IsKnown(string kind) => kind == "sparkle" || Known.ContainsKey(kind);

    /// <summary>Adds a shape, and what it needs, to an effect's object.</summary>
    public static EffectShape AddTo(SceneObject made, EffectRow effect, ShapeRow row) =>
        row.Kind == "sparkle"
            ? made.AddComponent(
                new SparkleShape(
                    row,
                    made.AddComponent(SparkleShape.MakeParticles(row, effect.Seconds, effect.IsLoop, made.Transform is Area))
                )
            )
            : made.AddComponent(Known[row.Kind](row));
}
