namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <summary>Plays every effect over and over, each on somebody of its own: for whoever changes their file.</summary>
internal sealed class EffectsGallery : Component, IFrameStep
{
    private const int Columns = 6;
    private const float Wide = 1.18f;
    private const float Deep = 1.31f;
    private const double Again = 1.4;
    private static readonly int[] Cast = [14015, 12009, 13018, 14040, 14004, 12006];

    private readonly List<(EffectRow Row, VFXPlayer Player)> shown = [];
    private double next;

    public static void Build(Scene scene)
    {
        var root = new SceneObject("effects");
        var camera = new SceneObject("camera");
        camera.Transform.SetParent(root.Transform, false);
        camera.Transform.LocalPosition = new Vector3((Columns - 1) / 2f * Wide, 0, -4.75f * Deep);
        root.AddComponent(
            new BootStrap(
                null,
                root.AddComponent(
                    new Services { Effects = root.AddComponent(new VFXSystem { CommonEntries = EffectTemplate.CommonEntries() }) }
                )
            )
        );
        root.AddComponent<EffectsGallery>();
        root.AddComponent<Field>();
        scene.Add(root);

        var canvas = SceneObject.OnCanvas("canvas");
        canvas.AddComponent<Canvas>();
        canvas.AddComponent(new BattleScreen { Camera = camera.AddComponent<BattleCamera>() });
        scene.Add(canvas);
    }

    public void OnFrame()
    {
        if (Stage.Time.Now < next)
            return;

        next = Stage.Time.Now + Again;
        foreach (var (row, player) in shown)
            if (!row.IsLoop)
                player.Play(
                    row.Id,
                    new VFXPlayerParameter
                    {
                        Param = VFXPlayerParam.FireForget | VFXPlayerParam.ColorSet,
                        HasColorSet = player.Object.GetComponent<VisualData>(),
                    }
                );
    }

    protected override void OnStart()
    {
        for (int i = 0; i < EffectFile.Rows.Count; i++)
        {
            int id = Cast[i % Cast.Length];
            var one = FigureTemplate.Build(
                EffectFile.Rows[i].Id,
                "unit",
                (body, muzzle) =>
                    new BattleFigure
                    {
                        Id = id,
                        Size = 0.8f,
                        Body = body,
                        Muzzle = muzzle,
                    },
                new VisualData { ColorSet = FigureColours.Of(id) }
            );
            one.AddComponent<Label>();
            one.Transform.Position = new Vector3(i % Columns * Wide, 0, -i / Columns * Deep);
            one.Transform.SetParent(Transform);
            shown.Add((EffectFile.Rows[i], one.GetComponent<VFXPlayer>()!));
            if (EffectFile.Rows[i].IsLoop)
                shown[i].Player.Play(EffectFile.Rows[i].Id);
        }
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
        }

        protected override void OnDestroy() => context?.Destroy();
    }

    private sealed class Field : BattleGraphic
    {
        private static readonly PartPainter Anew = static (pen, in part) => pen.Field(Theme.Battle, part.Box);

        public override Vector3 Place => new(0, 0, float.MaxValue);

        public override void PaintGround(BattlePen pen) => pen.Pen.Draw(new PartKey(Anew, 1200, 2200, Room: 0), -150, -300);
    }

    /// <summary>The name of the effect below the one on whom it plays.</summary>
    private sealed class Label : BattleGraphic
    {
        private static readonly TextStyle Style = new(17, SKColors.White, Face.Text);

        public override void PaintNumbers(BattlePen pen) =>
            pen.Pen.Text(Object.Name, pen.Foot.X, pen.Foot.Y + 36, Style, HorizontalAlign.Centre);
    }
}
