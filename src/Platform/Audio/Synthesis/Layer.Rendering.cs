namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Linq;

internal sealed partial class Layer
{
    /// <summary>Samples between two looks at the values that move.</summary>
    private const int Step = 16;

    /// <param name="note">The note's pitch in hertz; a layer with a pitch of its own ignores it.</param>
    /// <param name="gate">Seconds until the note is let go.</param>
    /// <param name="velocity">0 to 1: harder notes are brighter.</param>
    /// <param name="bend">Moves a layer's own pitch, so that takes differ.</param>
    public Borrowed Render(float note, float gate, float velocity, Chance chance, float bend = 1)
    {
        var pitch = (hz?.At(0) * bend ?? note) * times * (1 + .0015f * chance.Next());
        var ring =
            partials.Length > 0 ? 1.1f * partials.Max(p => p.Seconds) * Ring(pitch)
            : sustain > 0 ? 99
            : 1.1f * decay;
        using var shape = CreateEnvelope(Math.Min(ring, gate + release), gate);
        var envelope = shape.Samples;
        var made = new Borrowed(envelope.Length);
        var samples = made.Samples;
        if (partials.Length > 0)
            Strike(samples, pitch, velocity, chance);
        else if (wave is Wave.Noise or Wave.Dust)
            Hiss(samples, chance);
        else
            Oscillate(samples, pitch, chance);

        Colour(samples, pitch, velocity, envelope);
        var loudest = MathF.Tanh(drive);
        for (var i = 0; i < samples.Length; i++)
        {
            var x = samples[i];
            if (drive > 0)
                x = MathF.Tanh(x * drive) / loudest;
            if (tremolo != null)
                x *= 1 - tremolo[1] * (.5f + .5f * MathF.Sin(MathF.Tau * tremolo[0] * i / Waveform.Rate));
            samples[i] = x * envelope[i];
        }

        return made;
    }

    /// <summary>High bars and strings ring shorter than low ones.</summary>
    private static float Ring(float hz) => MathF.Pow(Math.Clamp(440 / hz, .1f, 4), .5f);

    /// <summary>Filters in a row follow each other; formants stand side by side, as in a mouth.</summary>
    private void Colour(Span<float> samples, float pitch, float velocity, ReadOnlySpan<float> envelope)
    {
        var bright = .4f + .6f * velocity;
        foreach (var band in row)
            Run(band, samples, pitch * bright, envelope);
        if (formants.Count == 0)
            return;

        using var source = new Borrowed(samples);
        samples.Clear();
        foreach (var band in formants)
        {
            using var part = new Borrowed(source.Samples);
            Run(band, part.Samples, pitch, envelope);
            for (var i = 0; i < samples.Length; i++)
                samples[i] += part.Samples[i] * band.Gain;
        }
    }

    private void Run(Band band, Span<float> samples, float pitch, ReadOnlySpan<float> envelope)
    {
        var filter = new Filter(band.Kind);
        float makeup = 1;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Step == 0)
            {
                var at = band.Hz.At(i / (float)samples.Length) * (band.IsOfPitch ? pitch : 1) * (1 - follow + follow * envelope[i]);
                filter.Tune(at, q);
                if (wave == Wave.Noise && band.Kind != FilterKind.High) // a narrow band of noise stays as loud as a sine
                    makeup = MathF.Sqrt(Waveform.Rate / at * (band.Kind == FilterKind.Band ? .5f * q : .7f));
            }

            samples[i] = filter.Next(samples[i]) * makeup;
        }
    }

    private Borrowed CreateEnvelope(float seconds, float gate)
    {
        const int End = 64;
        var made = new Borrowed((int)(seconds * Waveform.Rate) + End);
        var envelope = made.Samples;
        var rise = Math.Max(1, attack * Waveform.Rate);
        var drop = Fade(decay);
        var exhale = Fade(breath);
        var letGo = Fade(release);
        var off = (int)(gate * Waveform.Rate);
        float fall = 1;
        float air = 1;
        float rest = 1;
        float from = 0;
        var to = gain.At(0);
        for (var i = 0; i < envelope.Length; i++)
        {
            if (i % Step == 0)
                (from, to) = (to, gain.At((i + Step) / (float)envelope.Length));
            var up = i < rise ? .5f - .5f * MathF.Cos(MathF.PI * i / rise) : 1;
            var body = partials.Length > 0 ? 1 : (sustain + (1 - sustain) * fall) * air;
            var end = Math.Min(1, (envelope.Length - 1 - i) / (float)End);
            envelope[i] = up * body * rest * end * (from + (to - from) * (i % Step) / Step);
            if (i > rise)
                (fall, air) = (fall * drop, air * exhale);
            if (i > off)
                rest *= letGo;
        }

        return made;

        static float Fade(float seconds) => MathF.Exp(-6.9f / (Math.Max(.001f, seconds) * Waveform.Rate)); // to a thousandth
    }
}
