namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;

/// <summary>A small wooden hall: eight delays that feed each other and lose their treble on the way.</summary>
internal sealed class Reverb
{
    private const int Count = 8;
    private static readonly int[] Lengths = [743, 887, 1031, 1151, 1279, 1409, 1531, 1657];
    private static readonly int[] Smears = [113, 167, 241, 331];

    private readonly float[][] lines = Array.ConvertAll(Lengths, n => new float[n]);
    private readonly float[][] smears = Array.ConvertAll(Smears, n => new float[n]);
    private readonly int[] lineAt = new int[Count];
    private readonly int[] smearAt = new int[Smears.Length];
    private readonly float[] keep;
    private readonly float[] low = new float[Count];
    private readonly float[] bass = new float[Count];
    private readonly float damp;

    /// <param name="seconds">Time until the hall is a thousandth as loud.</param>
    public Reverb(float seconds, float treble = 3500)
    {
        keep = Array.ConvertAll(Lengths, n => MathF.Pow(10, -3 * n / (seconds * Waveform.Rate)));
        damp = 1 - MathF.Exp(-MathF.Tau * treble / Waveform.Rate);
    }

    public (float Left, float Right) Next(float x)
    {
        for (var i = 0; i < smears.Length; i++)
        {
            var smear = smears[i];
            ref var at = ref smearAt[i];
            var old = smear[at];
            var y = old - .6f * x;
            smear[at] = x + .6f * y;
            x = y;
            if (++at == smear.Length)
                at = 0;
        }

        Span<float> v = stackalloc float[Count];
        for (var i = 0; i < Count; i++)
        {
            low[i] += damp * (lines[i][lineAt[i]] - low[i]);
            bass[i] += .03f * (low[i] - bass[i]); // below some 150 Hz a hall only muddles
            v[i] = (low[i] - .8f * bass[i]) * keep[i];
        }

        var left = v[0] - v[2] + v[4] - v[6];
        var right = v[1] - v[3] + v[5] - v[7];

        for (var half = 1; half < Count; half *= 2) // every line hears all others equally
        for (var i = 0; i < Count; i++)
            if ((i & half) == 0)
                (v[i], v[i + half]) = (v[i] + v[i + half], v[i] - v[i + half]);

        for (var i = 0; i < Count; i++)
        {
            lines[i][lineAt[i]] = v[i] * .35355339f + ((i & 1) == 0 ? x : -x) + 1e-15f; // never so small that computing slows down
            if (++lineAt[i] == lines[i].Length)
                lineAt[i] = 0;
        }

        return (left * .7f, right * .7f);
    }
}
