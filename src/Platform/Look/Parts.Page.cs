namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;
using Vorn.Tiel.Platform.Text;
using static Form;

/// <summary>One of the five areas of the main screen.</summary>
public readonly record struct PageArea(Icon Icon, Hue Hue);

/// <content>The frame of every page.</content>
public static partial class Parts
{
    private static readonly PartPainter NavBarAnew = static (pen, in part) =>
    {
        using var bar = Box(-20, 0, part.Width + 40, 300, 44);
        pen.Shadow(bar, Theme.Ink, -12, 70);
        pen.Fill(bar, Theme.Paper);
    };

    /// <summary>Shop, cards, battle, clan, events, from left to right.</summary>
    public static readonly PageArea[] Areas =
    [
        new(Icons.Shop, Theme.Shop),
        new(Icons.Cards, Theme.Cards),
        new(Icons.ArenaRoad, Theme.Battle),
        new(Icons.Clan, Theme.Clan),
        new(Icons.Event, Theme.Event),
    ];

    /// <summary>The player's level and purse.</summary>
    public static void TopBar(this Pen pen, string level, float part, string gold, string gems)
    {
        pen.Bar(Rect(104, 42, 168, 36), part, Theme.Battle);
        pen.Icon(Icons.Star, 78, 58, 104);
        pen.Text(level, 78, 63, Loud(40, SKColors.White, 4.5f), HorizontalAlign.Centre);
        pen.Purse(Rect(356, 28, 318, 64), Icons.Gold, gold);
        pen.Purse(Rect(740, 28, 300, 64), Icons.Gem, gems);
    }

    /// <summary>The white bar at the lower edge on which the areas stand.</summary>
    public static void NavBar(this Pen pen, float top, float width) =>
        pen.Draw(new PartKey(NavBarAnew, width, Theme.NavBar, Room: 40, Even: 80), 0, top);

    /// <summary>One area in the bar: a sign, or while it is open a tab in its colour.</summary>
    public static void NavTab(this Pen pen, PageArea area, float x, float top, float width, string name, bool isOpen, string badge = "")
    {
        if (isOpen)
        {
            pen.Block(Rect(x - width / 2 + 2, top - 34, width - 4, 260), area.Hue, 40);
            pen.Sticker(area.Icon, x, top + 30, 118, 8, area.Hue.Deep);
            pen.Text(name, x, top + 122, Loud(38, SKColors.White), HorizontalAlign.Centre, width - 24);
        }
        else
        {
            pen.Icon(area.Icon, x, top + 78, 92);
        }

        if (badge.Length > 0)
            pen.Badge(x + 50, isOpen ? top - 20 : top + 34, badge);
    }

    /// <summary>The whole bar; the badges in the order of the areas.</summary>
    public static void NavBar(this Pen pen, int open, string name, params ReadOnlySpan<string> badges)
    {
        var top = Theme.Height - Theme.NavBar + 40;
        var width = Theme.Width / Areas.Length;
        pen.NavBar(top, Theme.Width);
        for (var i = 0; i < Areas.Length; i++)
            pen.NavTab(Areas[i], (i + 0.5f) * width, top, width, name, i == open, i < badges.Length ? badges[i] : "");
    }
}
