namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// What graphics of the battle paint with. They paint in the flat picture of the whole ground, where a metre always has the same
/// length: the camera's moves are none of their business.
/// </summary>
public sealed partial class BattlePen
{
    /// <summary>The part of the picture's height that the plates above the other player's board take.</summary>
    private const float Plates = 0.12f;

    /// <summary>Length of a metre to the right.</summary>
    public const float Metre = 150;

    internal BattlePen() { }

    public Pen Pen { get; } = new(null!);

    /// <summary>The place of the thing that is being painted.</summary>
    public SKPoint Foot { get; internal set; }

    /// <summary>What the camera shows of the picture.</summary>
    public SKRect Shown { get; internal set; }

    /// <summary>Leads from the pixels that are painted to those of the window.</summary>
    internal SKMatrix ToWindow { get; set; } = SKMatrix.Identity;

    /// <summary>Where the two players' halves meet.</summary>
    internal float Cut { get; set; } = float.MaxValue;

    /// <summary>How far the other player's half still is from its place, downwards.</summary>
    public float FoeAway { get; internal set; }

    /// <summary>Whether a foot stands in the half that the plates lie over.</summary>
    public bool IsBelowPlates(float foot) => foot <= Cut;

    /// <summary>How high something may stand over a foot, so that it neither slips under the plates nor crosses into the other player's half.</summary>
    public float CeilingOver(float foot) => foot > Cut ? Cut : Shown.Top + Plates * Shown.Height;

    /// <summary>Where a place of the world lies in the picture.</summary>
    public static SKPoint At(Vector3 world)
    {
        var flat = BattleCamera.Flatten(world) * Metre;
        return new SKPoint(flat.X, flat.Y);
    }

    /// <summary>Moves something so far in that it can be read: the middle of a thing so wide.</summary>
    public float KeepShown(float x, float width) =>
        Math.Clamp(x, Shown.Left + width / 2, Math.Max(Shown.Left + width / 2, Shown.Right - width / 2));
}
