namespace Vorn.Tiel;

using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>All scenes that can be opened by name.</summary>
internal static class Scenery
{
    public const string First = "Hello";

    public static void Define(Stage stage)
    {
        stage.Scenes.Define(
            First,
            scene =>
            {
                var root = SceneObject.OnCanvas("Canvas");
                root.AddComponent<Canvas>();
                root.AddComponent<Ground>();
                scene.Add(root);
            }
        );
        foreach (var sheet in Sheets.All)
            stage.Scenes.Define("Look " + sheet.Name, scene => ShowSheet(scene, sheet));
    }

    private static void ShowSheet(Scene scene, Sheet sheet)
    {
        var root = SceneObject.OnCanvas("Canvas");
        root.AddComponent<Canvas>();
        root.AddComponent<SheetView>().Sheet = sheet;
        scene.Add(root);
    }

    private sealed class Ground : Graphic
    {
        public override void Draw(Painter painter)
        {
            using var paint = new SKPaint { Color = Theme.Battle.Base };
            painter.Surface.DrawRect(Area.Rect, paint);
        }
    }
}
