namespace Vorn.Tiel.Platform.Look;

using System.Numerics;
using static Paint;
using static Shape;

/// <summary>What makes a face friendly.</summary>
internal static class Faces
{
    /// <summary>Dark eyes that both catch the light at the upper left.</summary>
    public static Joint Eyes(this Joint joint, float x, float y, float rx, float ry)
    {
        var left = rx * 0.3f;
        var right = rx * 0.35f;
        var up = y + ry * 0.38f;
        var down = y - ry * 0.42f;
        var lights = Or(
            Dot(x - left, up, rx * 0.42f),
            Dot(-x - left, up, rx * 0.42f),
            Dot(x + right, down, rx * 0.2f),
            Dot(-x + right, down, rx * 0.2f)
        );
        return joint.Add(Oval(x, y, rx, ry).Twin(), Ink, 0, 0).Add(lights, White, 0, 0);
    }

    /// <summary>What shows of closed eyes: two happy arcs.</summary>
    public static Joint Lids(this Joint joint, float x, float y, float r) =>
        joint.Add(Ring(x, y, r, 0.02f).Within(Box(x, y + r, r * 2, r, 0)).Twin(), Ink, 0, 0);

    public static Joint Cheeks(this Joint joint, Vector3 skin, float x, float y) =>
        joint.Add(Oval(x, y, 0.06f, 0.038f).Twin(), Mix(skin, Rgb(0xFF5C8A), 0.42f), 0, 0);

    /// <summary>An open smile with a tongue.</summary>
    public static Joint Smile(this Joint joint, float y, float r)
    {
        var mouth = Dot(0, y, r).Within(Box(0, y - r, r * 2, r, 0));
        return joint.Add(mouth, Ink, 0, 0).Add(mouth.Within(Dot(0, y - r, r * 0.62f)), Rgb(0xFF6F87), 0, 0);
    }
}
