namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;

internal enum FilterKind
{
    Low,
    High,
    Band,
}

/// <summary>Lets the low, the high or a band of frequencies through. The frequency may move while it runs.</summary>
internal struct Filter(FilterKind kind)
{
    private float a1;
    private float a2;
    private float a3;
    private float k;
    private float s1;
    private float s2;

    public void Tune(float hz, float q)
    {
        var g = MathF.Tan(MathF.PI * Math.Clamp(hz, 20, Waveform.Rate * .45f) / Waveform.Rate);
        k = 1 / q;
        a1 = 1 / (1 + g * (g + k));
        a2 = g * a1;
        a3 = g * a2;
    }

    public float Next(float x)
    {
        var v3 = x - s2;
        var v1 = a1 * s1 + a2 * v3;
        var v2 = s2 + a2 * s1 + a3 * v3;
        s1 = 2 * v1 - s1;
        s2 = 2 * v2 - s2;
        return kind switch
        {
            FilterKind.Low => v2,
            FilterKind.High => x - k * v1 - v2,
            _ => k * v1,
        };
    }
}
