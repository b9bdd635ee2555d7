namespace Vorn.Tiel.Platform;

using System;
using System.Linq;
using SkiaSharp;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <summary>Shows the colours and signs that there are.</summary>
internal sealed class GalleryTheme : GalleryPage
{
    private static readonly (string Name, Hue Hue)[] Hues =
    [
        ("Shop", Theme.Shop),
        ("Cards", Theme.Cards),
        ("Battle", Theme.Battle),
        ("Clan", Theme.Clan),
        ("Event", Theme.Event),
        ("Go", Theme.Go),
        ("Good", Theme.Good),
        ("Bad", Theme.Bad),
        ("Night", Theme.Night),
        ("Off", Theme.Off),
        ("Common", Theme.Grades[1]),
        ("Rare", Theme.Grades[2]),
        ("Epic", Theme.Grades[3]),
        ("Legendary", Theme.Grades[4]),
        ("Champion", Theme.Grades[5]),
    ];

    [Part]
    private readonly Area colours = null!;

    [Part]
    private readonly Area signs = null!;

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var (name, hue) in Hues)
            Add(colours, 120, name, (pen, r) => Swatch(pen, r, hue));
        foreach (var icon in Icons.Names.Select(Icons.Find))
            Add(signs, 84, icon!.Name, (pen, r) => pen.Icon(icon, r.MidX, r.MidY, 76));
    }

    private static void Swatch(Pen pen, SKRect r, Hue hue)
    {
        pen.Flat(r, hue.Base);
        pen.Flat(Form.Rect(r.Left + 12, r.Top + 12, 28, 28), hue.Tint, 9);
        pen.Flat(Form.Rect(r.Left + 12, r.Top + 46, 28, 28), hue.Light, 9);
        pen.Flat(Form.Rect(r.Left + 12, r.Top + 80, 28, 28), hue.Deep, 9);
    }

    private static void Add(Area grid, float height, string name, Action<Pen, SKRect> paint)
    {
        var item = SceneObject.OnCanvas(name, grid).Area;
        item.Arrangement = Arrangement.Column;
        item.Height = Extent.Content;
        var picture = SceneObject.OnCanvas("", item);
        picture.Area.Height = height;
        picture.AddComponent(new Drawn(paint));
        var caption = SceneObject.OnCanvas("", item);
        caption.Area.Height = Extent.Content;
        caption.AddComponent(
            new Label
            {
                Text = name,
                Size = 22,
                IsQuiet = true,
                Face = Face.Text,
            }
        );
    }
}
