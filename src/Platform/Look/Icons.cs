namespace Vorn.Tiel.Platform.Look;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using SkiaSharp;

/// <summary>Every sign of the game, found by name in layouts and inside of texts.</summary>
public static partial class Icons
{
    private static readonly SKColor White = SKColors.White;
    private static readonly SKColor Gilt = new(0xFFFFC21A);
    private static readonly SKColor Amber = new(0xFFF08A00);
    private static readonly SKColor Sky = new(0xFF2FC4FF);
    private static readonly SKColor Rose = new(0xFFFF5C8A);
    private static readonly SKColor Leaf = new(0xFF35CF62);
    private static readonly SKColor Plum = new(0xFF8E5BFF);
    private static readonly SKColor Red = new(0xFFFF4257);
    private static readonly SKColor Steel = new(0xFFB9C6DE);
    private static readonly SKColor Wood = new(0xFFC9803F);
    private static readonly SKColor Butter = new(0xFFFFE04A);

    private static readonly Lazy<Dictionary<string, Icon>> ByName = new(static () =>
        typeof(Icons)
            .GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(f => f.GetValue(null))
            .OrderBy(v => v is Icon ? 0 : 1)
            .SelectMany(v => v is Icon one ? [one] : v as IEnumerable<Icon> ?? [])
            .ToDictionary(i => Plain(i.Name))
    );

    /// <summary>All names, in the order of the sheet.</summary>
    public static IEnumerable<string> Names => ByName.Value.Values.Select(i => i.Name);

    /// <summary>
    /// A sign by name, or none. "ArrowRight", "arrow_right" and "Icon_arrow_right" are the same. Pictures that tables name are
    /// found too: "card_icon_14040", "Icon_Star_03", "attr_critical_rate".
    /// </summary>
    public static Icon? Find(string name)
    {
        var plain = Plain(name);
        return plain.Length == 0 ? null : ByName.Value.GetValueOrDefault(plain) ?? NamedIcons.Find(name, plain);
    }

    internal static string Plain(string name)
    {
        var plain = name.Replace("_", "").ToLowerInvariant();
        return plain.StartsWith("icon", StringComparison.Ordinal) ? plain[4..] : plain;
    }

    /// <summary>A sign with colours of its own.</summary>
    private static Icon Thing(Action<Pen> paint, [CallerMemberName] string name = "") => new(name, (p, _) => paint(p), false);

    /// <summary>A sign in one colour, that of the letters beside it.</summary>
    private static Icon Mark(Action<Pen, SKColor> paint, [CallerMemberName] string name = "") => new(name, paint, true);

    private static SKColor C(uint rgb) => new(0xFF000000 | rgb);
}
