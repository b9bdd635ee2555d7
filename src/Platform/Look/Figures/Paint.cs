namespace Vorn.Tiel.Platform.Look;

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
    public static readonly Vector3 Ice = Rgb(0x9FE6FF);

    public static Vector3 Rgb(int rgb) => new Vector3((rgb >> 16) & 255, (rgb >> 8) & 255, rgb & 255) / 255;

    public static Vector3 Mix(Vector3 a, Vector3 b, float part) => Vector3.Lerp(a, b, part);

    /// <summary>The same colour a little purer: print-bright.</summary>
    public static Vector3 Vivid(Vector3 c)
    {
        var grey = new Vector3(Vector3.Dot(c, new Vector3(0.3f, 0.59f, 0.11f)));
        return Vector3.Clamp(grey + (c - grey) * 1.18f, Vector3.Zero, Vector3.One);
    }
}
