namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Linq;

/// <summary>What can be told of a sound without listening.</summary>
public sealed partial class Waveform
{
    /// <summary>A tune that begins anew sooner gets on one's nerves.</summary>
    private const double SecondsUntilBored = 50;

    public double Peak => ToDecibels(Samples.ToArray().Max(MathF.Abs));

    /// <summary>What a listener would complain about, or none.</summary>
    public string? FindFlaw()
    {
        if (Peak > -1)
            return "too close to clipping";
        if (Math.Abs(Samples.ToArray().Average()) > .001)
            return "has an offset";
        if (MeasureTreble() > -12)
            return "harsh";
        if (IsLoop && Seconds < SecondsUntilBored)
            return "comes round again too soon";
        return IsLoop && Enumerable.Range(0, Channels).Any(c => Math.Abs(Samples[c] - Samples[Samples.Length - Channels + c]) > .1)
            ? "clicks where it starts again"
            : null;
    }

    private static double ToDecibels(double value) => 20 * Math.Log10(value + 1e-9);

    /// <summary>The share of what lies above 6 kHz, in decibels.</summary>
    private double MeasureTreble()
    {
        var samples = Samples;
        double all = 0;
        double treble = 0;
        for (var c = 0; c < Channels; c++)
        {
            var first = new Filter(FilterKind.High);
            var second = new Filter(FilterKind.High);
            first.Tune(6000, .54f);
            second.Tune(6000, 1.31f);
            for (var i = c; i < samples.Length; i += Channels)
            {
                double high = second.Next(first.Next(samples[i]));
                all += samples[i] * samples[i];
                treble += high * high;
            }
        }

        return ToDecibels(Math.Sqrt(treble / all));
    }
}
