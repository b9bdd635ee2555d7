namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>Loudness as ears have it (ITU-R BS.1770): treble counts a little more, bass less, silence not at all. In decibels.</summary>
public static class Loudness
{
    /// <summary>The loudest moment: how strong a short sound seems.</summary>
    public static double OfPeak(Waveform wave) => ToDecibels(Measure(.2, 8, wave).Max());

    /// <summary>The whole without its pauses: how strong music seems. Its layers are heard together.</summary>
    public static double OfWhole(params ReadOnlySpan<Waveform> layers)
    {
        var all = Measure(.4, 4, layers).Where(p => ToDecibels(p) > -70).ToList();
        if (all.Count == 0)
            return -70;

        var gate = ToDecibels(all.Average()) - 10;
        return ToDecibels(all.Where(p => ToDecibels(p) > gate).Average());
    }

    private static double ToDecibels(double power) => -.691 + 10 * Math.Log10(power + 1e-12);

    /// <summary>The mean power of windows of some seconds, each beginning a part of a window after the one before.</summary>
    private static List<double> Measure(double window, int parts, params ReadOnlySpan<Waveform> layers)
    {
        var channels = layers[0].Channels;
        var frames = layers[0].FrameCount;
        var step = (int)(window * Waveform.Rate) / parts;
        var sums = new double[Math.Max(frames / step, parts) + 1]; // of all before each step
        for (var c = 0; c < channels; c++)
        {
            var shelf = Weighting.TrebleShelf();
            var high = Weighting.BassCut();
            double total = 0;
            for (var i = 0; i < frames; i++)
            {
                if (i % step == 0)
                    sums[i / step] += total;
                float sample = 0;
                foreach (var layer in layers)
                    sample += layer.Samples[i * channels + c];
                var x = high.Next(shelf.Next(sample));
                total += x * x * (channels == 1 ? 2 : 1); // a mono sound comes from both speakers
            }

            for (var i = (frames - 1) / step + 1; i < sums.Length; i++)
                sums[i] += total;
        }

        return [.. Enumerable.Range(0, sums.Length - parts).Select(i => (sums[i + parts] - sums[i]) / (step * parts))];
    }

    /// <summary>One of the two filters of the standard, with its coefficients computed for our rate.</summary>
    private struct Weighting(double b0, double b1, double b2, double a1, double a2)
    {
        private double s1;
        private double s2;

        public static Weighting TrebleShelf()
        {
            const double Q = .7071752369554196;
            var k = Math.Tan(Math.PI * 1681.974450955533 / Waveform.Rate);
            var v = Math.Pow(10, 3.999843853973347 / 20);
            var b = Math.Pow(v, .4996667741545416);
            var a = 1 + k / Q + k * k;
            return new Weighting(
                (v + b * k / Q + k * k) / a,
                2 * (k * k - v) / a,
                (v - b * k / Q + k * k) / a,
                2 * (k * k - 1) / a,
                (1 - k / Q + k * k) / a
            );
        }

        public static Weighting BassCut()
        {
            const double Q = .5003270373238773;
            var k = Math.Tan(Math.PI * 38.13547087602444 / Waveform.Rate);
            var a = 1 + k / Q + k * k;
            return new Weighting(1, -2, 1, 2 * (k * k - 1) / a, (1 - k / Q + k * k) / a);
        }

        public double Next(double x)
        {
            var y = b0 * x + s1;
            s1 = b1 * x - a1 * y + s2;
            s2 = b2 * x - a2 * y;
            return y;
        }
    }
}
