namespace Vorn.Tiel.Host.Utils;

using System;

public static class MathEx
{
    /// <summary>The largest of several numbers.</summary>
    public static int Max(int first, params ReadOnlySpan<int> others)
    {
        foreach (var other in others)
            first = Math.Max(first, other);
        return first;
    }
}
