namespace Vorn.Tiel.Platform;

using System;
using System.Linq;
using System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>A wide picture for a season, an event or an offer. It fills its area; its name decides on colour and character.</summary>
public sealed class BannerSprite(string name) : Sprite
{
    /// <summary>Names of pictures that begin so are wide.</summary>
    private static readonly string[] Families = ["season", "event"];

    public override Vector2 Size => new(900, 260);

    public override bool KeepsShape => false;

    public static Sprite? Find(string name)
    {
        var plain = Icons.Plain(name);
        return Families.Any(f => plain.StartsWith(f, StringComparison.Ordinal)) ? new BannerSprite(name) : null;
    }

    public override void Draw(Painter painter, SKRect box) => painter.Pen.Banner(box, name);
}
