namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;

/// <summary>Draws a part anew, its upper left corner at the origin.</summary>
public delegate void PartPainter(Pen pen, in PartKey part);

/// <summary>Everything that decides how a part looks. Equal parts share one kept picture.</summary>
/// <param name="Room">How far shadows and ears stand out of the part's box.</param>
/// <param name="Even">From this distance to the edges on, the part looks the same all along, so that its picture can be stretched there; 0 if it never does.</param>
public readonly record struct PartKey(
    PartPainter Painter,
    float Width,
    float Height,
    Hue Hue = default,
    State State = State.Rest,
    float Round = 0,
    float Lip = 0,
    float Line = 0,
    SKColor Ink = default,
    float Amount = 0,
    float Room = 40,
    float Even = 0,
    bool IsEvenDown = false,
    object? Subject = null
)
{
    public SKRect Box => new(0, 0, Width, Height);

    /// <summary>Of what differs most: every part of every frame is looked up by it.</summary>
    public override int GetHashCode() => HashCode.Combine(Width, Height, Amount, Line, (uint)Ink, State, Subject);

    /// <summary>Whether its even middle is long enough to be stretched.</summary>
    internal bool IsStretching => Even > 0 && (Width > LeastLength || (IsEvenDown && Height > LeastLength));

    /// <summary>The smallest part whose picture can be stretched to this one.</summary>
    internal PartKey Least =>
        this with
        {
            Width = MathF.Min(Width, LeastLength),
            Height = IsEvenDown ? MathF.Min(Height, LeastLength) : Height,
        };

    private float LeastLength => 2 * Even + 4;
}

public enum State
{
    Rest,
    Pressed,
    Off,
}
