namespace Vorn.Tiel.Platform;

using System.Collections.Generic;

/// <summary>A value at one moment, and how it is reached from the one before.</summary>
public readonly record struct CurveKey(float Time, float Value, Ease Ease = Ease.InOutSine);

/// <summary>A value that runs through keys. In a loop the last key leads to the first, so two keys make a wave.</summary>
public sealed class Curve(IReadOnlyList<CurveKey> keys, bool isLoop)
{
    public float At(float time)
    {
        var next = 0;
        while (next < keys.Count && keys[next].Time <= time)
            next++;

        if (!isLoop && (next == 0 || next == keys.Count))
            return keys[next == 0 ? 0 : keys.Count - 1].Value;

        var from = keys[(next == 0 ? keys.Count : next) - 1];
        var to = keys[next == keys.Count ? 0 : next];
        var length = to.Time - from.Time;
        var passed = time - from.Time;
        if (length <= 0)
            length++;
        if (passed < 0)
            passed++;
        return from.Value + (to.Value - from.Value) * to.Ease.At(passed / length);
    }
}
