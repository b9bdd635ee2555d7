namespace Vorn.Tiel.HostRender.View;

using global::System.Linq;
using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>Lets every projectile fly over and over, each from a card to an enemy of its own: for whoever changes their file.</summary>
internal sealed class ShotsGallery : Component
{
    private const int Columns = 3;
    private const float Wide = 2.36f;
    private const float Deep = 1.02f;
    private const float Way = 1.5f;
    private const float Again = 1.6f;
    private const int Enemy = 1001;
    private static readonly int[] Cast = [14015, 12009, 13018, 14040, 14004, 12006];

    public static void Build(Scene scene) => Gallery.Build<ShotsGallery>(scene, ((Columns - 1) * Wide + Way) / 2, 6.5f * Deep);

    protected override void OnStart()
    {
        foreach (var (i, row) in ShotFile.Rows.Index())
        {
            var place = new Vector3(i % Columns * Wide, 0, -i / Columns * Deep);
            var tester = Object.AddComponent(new ProjectileTester { Target = Stand(Enemy, "mob", "", place + new Vector3(Way, 0, 0)) });
            tester.Interval = tester.AutoFireTime = Again;
            tester.LauncherList.Add((Stand(Cast[i % Cast.Length], "unit", row.Id, place), ProjectileTemplate.Prefix + row.Id));
        }
    }

    private SceneObject Stand(int id, string motion, string name, Vector3 place)
    {
        var made = FigureTemplate.Build(
            name,
            motion,
            (body, muzzle) =>
                new BattleFigure
                {
                    Id = id,
                    Size = 0.6f,
                    Body = body,
                    Muzzle = muzzle,
                },
            new VisualData { ColorSet = FigureColours.Of(id) }
        );
        made.AddComponent<GalleryLabel>();
        made.Transform.Position = place;
        made.Transform.SetParent(Transform);
        return made;
    }
}
