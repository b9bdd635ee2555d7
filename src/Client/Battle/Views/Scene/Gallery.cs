namespace Vorn.Tiel.HostRender.View;

using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <summary>A scene without a battle that shows things of a battle side by side.</summary>
internal static class Gallery
{
    /// <typeparam name="T">Puts the things there.</typeparam>
    /// <param name="scene">What to fill.</param>
    /// <param name="x">The middle of the screen in metres to the right.</param>
    /// <param name="down">The middle of the screen in metres to the front.</param>
    public static void Build<T>(Scene scene, float x, float down)
        where T : Component, new()
    {
        var root = new SceneObject("gallery");
        var camera = new SceneObject("camera");
        camera.Transform.SetParent(root.Transform, false);
        camera.Transform.LocalPosition = new Vector3(x, 0, -down);
        root.AddComponent(
            new BootStrap(
                null,
                root.AddComponent(
                    new Services { Effects = root.AddComponent(new VFXSystem { CommonEntries = EffectTemplate.CommonEntries() }) }
                )
            )
        );
        root.AddComponent<T>();
        root.AddComponent<Field>();
        scene.Add(root);

        var canvas = SceneObject.OnCanvas("canvas");
        canvas.AddComponent<Canvas>();
        canvas.AddComponent(new BattleScreen { Camera = camera.AddComponent<BattleCamera>() });
        scene.Add(canvas);
    }

    /// <summary>What the scene of a battle offers to effects.</summary>
    private sealed class Services : ContextInitiatorBase
    {
        private Context? context;

        public VFXSystem Effects { get; init; } = null!;

        public override void InitiateContext(Context defaultContext)
        {
            context = Stage.Contexts.Create("ingame").LinkTo(defaultContext.Name!);
            context.RegisterInstance(new BattlePicture());
            context.RegisterInstance(Effects);
            context.RegisterInstance(PerformanceSetting.Load());
        }

        protected override void OnDestroy() => context?.Destroy();
    }

    private sealed class Field : BattleGraphic
    {
        private static readonly PartPainter Anew = static (pen, in part) => pen.Field(Theme.Battle, part.Box);

        public override Vector3 Place => new(0, 0, float.MaxValue);

        public override void PaintGround(BattlePen pen) => pen.Pen.Draw(new PartKey(Anew, 1200, 2200, Room: 0), -150, -300);
    }
}

/// <summary>The name of a thing below it.</summary>
internal sealed class GalleryLabel : BattleGraphic
{
    private static readonly TextStyle Style = new(17, SKColors.White, Face.Text);

    public override void PaintNumbers(BattlePen pen) =>
        pen.Pen.Text(Object.Name, pen.Foot.X, pen.Foot.Y + 36, Style, HorizontalAlign.Centre);
}
