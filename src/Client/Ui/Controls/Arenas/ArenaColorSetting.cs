namespace Vorn.Tiel.UI.Control;

using System;
using System.Collections.Generic;
using System.Linq;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Settings;

/// <summary>The colours of arenas, by their numbers. An arena without one is transparent.</summary>
public sealed class ArenaColorSetting
{
    private static readonly Lazy<ArenaColorSetting> Loaded = new(static () => SettingsAsset.Load<ArenaColorSetting>("ArenaColorSetting"));

    public static ArenaColorSetting Instance => Loaded.Value;

    /// <summary>Of badges and signs, as <c>#RRGGBB</c>.</summary>
    public List<string> arenaIconColor { get; set; } = [];

    /// <summary>Of what lies behind them.</summary>
    public List<string> arenaBGColor { get; set; } = [];

    public SKColor GetArenaIconColor(int arenaId) => Find(arenaIconColor, arenaId);

    public SKColor GetArenaBGColor(int arenaId) => Find(arenaBGColor, arenaId);

    private static SKColor Find(List<string> colours, int arenaId) =>
        arenaId >= 0 && Colours.Parse(colours.ElementAtOrDefault(arenaId) ?? "") is { } colour ? colour : SKColor.Empty;
}
