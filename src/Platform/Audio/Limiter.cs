namespace Vorn.Tiel.Platform.Audio;

using System;
using System.Collections.Generic;

/// <summary>Turns everything down before a crowd of sounds would clip, and up again slowly.</summary>
internal sealed class Limiter
{
    /// <summary>Enough to tell how loud a mix becomes.</summary>
    private const int Rate = 16000;

    /// <summary>Full scale, less what lies between the samples that are looked at.</summary>
    private const float Ceiling = .85f;

    private readonly float[] ahead = new float[2 * Rate / 12]; // five frames of the game

    /// <summary>The gain of all voices.</summary>
    public float Level { get; private set; } = 1;

    public void Update(List<Voice> voices, float seconds)
    {
        ahead.AsSpan().Clear();
        foreach (var voice in voices)
            voice.Preview(ahead, Rate);

        float peak = 0;
        for (var i = 0; i < ahead.Length; i++) // what comes later is made way for step by step
            peak = MathF.Max(peak, MathF.Abs(ahead[i]) * MathF.Min(1, 1.5f - (float)i / ahead.Length));
        Level = MathF.Min(MathF.Min(1, Level + seconds), Ceiling / peak);
    }
}
