namespace Vorn.Tiel.Platform.Audio;

using System;

/// <summary>A volume on its way to another.</summary>
internal struct Fade(float value)
{
    private float target = value;
    private float perSecond;

    public float Value { get; private set; } = value;

    public void To(float target, float seconds)
    {
        this.target = target;
        if (seconds > 0)
            perSecond = MathF.Abs(target - Value) / seconds;
        else
            Value = target;
    }

    public void Step(float seconds)
    {
        var way = target - Value;
        Value = MathF.Abs(way) <= perSecond * seconds ? target : Value + MathF.CopySign(perSecond * seconds, way);
    }
}
