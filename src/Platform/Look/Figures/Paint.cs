namespace Vorn.Tiel.Platform.Look;

using System;
using System.Numerics;

/// <summary>The colours that all figures share; red, green and blue from 0 to 1.</summary>
internal static class Paint
{
    public static readonly Vector3 White = Vector3.One;
    public static readonly Vector3 Ink = Rgb(0x1E1740);
    public static readonly Vector3 Gold = Rgb(0xF2BE3A);
    public static readonly Vector3 Bone = Rgb(0xF4E8CF);
    public static readonly Vector3 Steel = Rgb(0xB9C4D2);
    public static readonly Vector3 Wood = Rgb(0x8A5A34);
    public static readonly Vector3 Skin = Rgb(0xF2C9A0);

    /// <summary>How bright the eye takes each of the three to be.</summary>
    private static readonly Vector3 Light = new(0.3f, 0.59f, 0.11f);
    private static readonly Vector3 DeepIce = Rgb(0x1F6FB8);
    private static readonly Vector3 Ice = Rgb(0xA6ECFF);

    public static Vector3 Rgb(int rgb) => new Vector3((rgb >> 16) & 255, (rgb >> 8) & 255, rgb & 255) / 255;

    public static Vector3 Mix(Vector3 a, Vector3 b, float part) => Vector3.Lerp(a, b, part);

    /// <summary>What is left of a colour in a block of ice: light and dark.</summary>
    public static Vector3 Frozen(Vector3 c) => Mix(DeepIce, Ice, MathF.Sqrt(Vector3.Dot(c, Light)));

    /// <summary>The same colour a little purer: print-bright.</summary>
    public static Vector3 Vivid(Vector3 c)
    {
        var grey = new Vector3(Vector3.Dot(c, Light));
        return Vector3.Clamp(grey + (c - grey) * 1.18f, Vector3.Zero, Vector3.One);
    }
}
