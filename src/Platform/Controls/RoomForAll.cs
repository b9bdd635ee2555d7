namespace Vorn.Tiel.Platform;

using System.Numerics;

/// <summary>
/// As high as the highest of the parts that it shows in turn, also while they are hidden: what stands around stays where it is
/// when another one comes.
/// </summary>
public sealed class RoomForAll : Component, IMeasured
{
    public Vector2 Measure(float width)
    {
        var largest = Vector2.Zero;
        for (var i = 0; i < Area.ChildCount; i++)
            if (Area.GetChild(i) is Area child)
                largest = Vector2.Max(largest, child.Measure(width));
        return largest;
    }
}
