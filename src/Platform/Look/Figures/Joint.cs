namespace Vorn.Tiel.Platform.Look;

using System.Collections.Generic;
using System.Numerics;

/// <summary>One flat shape of a figure. Line is the width of its dark outline, Gloss how strongly light and shade show on it.</summary>
internal readonly record struct Patch(Shape Shape, Vector3 Colour, float Line, float Gloss);

/// <summary>A group of shapes that moves as one. It turns about (X, Y); Front says how far it lies before the middle of the body.</summary>
internal sealed class Joint(string name, float x, float y, float front = 0)
{
    public const float UsualLine = 0.035f;

    public string Name { get; } = name;

    public float X { get; } = x;

    public float Y { get; } = y;

    public float Front { get; } = front;

    public List<Patch> Patches { get; } = [];

    /// <summary>Whether it can't be seen from behind.</summary>
    public bool IsFace => IsFeature || Name is "emblem" or "mask" or "spots" or "belly";

    /// <summary>Whether it makes the face: it turns with the head and gets narrow from the side.</summary>
    public bool IsFeature => Name is "face" or "eyes" or "lids" or "mouth" or "beak";

    public Joint Add(Shape shape, Vector3 colour, float line = UsualLine, float gloss = 1)
    {
        Patches.Add(new Patch(shape, colour, line, gloss));
        return this;
    }

    /// <summary>How far it is turned in a pose, in degrees.</summary>
    public float Turn(Pose pose) =>
        Name switch
        {
            _ when IsFeature => pose.Head,
            "head" or "hat" or "ears" or "horns" or "mask" or "rim" => pose.Head,
            "armL" => -pose.Arms,
            "armR" => pose.Arms + pose.Wave,
            "tool" => pose.Tool + pose.Arms * 0.4f,
            "tail" => pose.Back,
            _ => 0,
        };
}
