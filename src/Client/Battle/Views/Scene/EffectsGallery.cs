namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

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

    public static void Build(Scene scene) => Gallery.Build<EffectsGallery>(scene, (Columns - 1) / 2f * Wide, 4.75f * Deep);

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
        for (var i = 0; i < EffectFile.Rows.Count; i++)
        {
            var id = Cast[i % Cast.Length];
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
            one.AddComponent<GalleryLabel>();
            one.Transform.Position = new Vector3(i % Columns * Wide, 0, -i / Columns * Deep);
            one.Transform.SetParent(Transform);
            shown.Add((EffectFile.Rows[i], one.GetComponent<VFXPlayer>()!));
            if (EffectFile.Rows[i].IsLoop)
                shown[i].Player.Play(EffectFile.Rows[i].Id);
        }
    }
}
