namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Linq;

internal sealed partial class Layer
{
    /// <summary>A saw with its edge rounded over two samples, so that it does not whistle.</summary>
    private static float Saw(float phase, float step)
    {
        var x = 2 * phase - 1;
        if (phase < step)
        {
            var t = phase / step;
            return x - (t + t - t * t - 1);
        }

        if (phase > 1 - step)
        {
            var t = (phase - 1) / step;
            return x - (t * t + t + t + 1);
        }

        return x;
    }

    /// <summary>The overtones of a string plucked at a part of its length; the high ones die first.</summary>
    private Partial[] Pluck(int count, float point, float damp) =>
        [
            .. Enumerable
                .Range(1, count)
                .Select(n => new Partial(
                    n * MathF.Sqrt(1 + .0004f * n * n),
                    MathF.Abs(MathF.Sin(n * MathF.PI * point)) / MathF.Pow(n, 1.1f),
                    decay / (1 + damp * (n - 1))
                )),
        ];

    /// <summary>Sines that die away one by one: wood, metal, skins and strings.</summary>
    private void Strike(Span<float> samples, float pitch, float velocity, Chance chance)
    {
        var total = partials.Sum(p => p.Gain);
        for (var voice = 0; voice < voices; voice++)
            foreach (var partial in partials)
            {
                var tune = pitch * partial.Ratio * Detune(voice, chance);
                if (tune > Waveform.Rate * .42f)
                    continue;

                var loud = partial.Gain / total / MathF.Sqrt(voices) * (partial.Ratio > 1.01f ? velocity : 1) * (1 + .12f * chance.Next());
                var keep = MathF.Exp(-6.9f / (partial.Seconds * Ring(pitch) * Waveform.Rate));
                var re = loud;
                float im = 0;
                float cos = 0;
                float sin = 0;
                for (var i = 0; i < samples.Length; i++)
                {
                    if (i == 0 || i % Step == 0 && (hz != null || drop != null && i < drop[1] * 8 * Waveform.Rate))
                        (sin, cos) = MathF.SinCos(MathF.Tau * PitchAt(tune, i, samples.Length) / Waveform.Rate);
                    (re, im) = ((re * cos - im * sin) * keep, (re * sin + im * cos) * keep);
                    samples[i] += im;
                }
            }
    }

    private void Oscillate(Span<float> samples, float pitch, Chance chance)
    {
        for (var voice = 0; voice < voices; voice++)
        {
            var tune = pitch * Detune(voice, chance);
            var loud = 1 / MathF.Sqrt(voices);
            float step = 0;
            double cycles = voices > 1 ? 1 + chance.Next() : 0;
            for (var i = 0; i < samples.Length; i++)
            {
                if (i % Step == 0)
                    step = PitchAt(tune, i, samples.Length) / Waveform.Rate;
                cycles += step;
                var phase = (float)(cycles - Math.Floor(cycles));
                samples[i] +=
                    loud
                    * wave switch
                    {
                        Wave.Sine => MathF.Sin(MathF.Tau * phase + Modulate(cycles, i)),
                        Wave.Tri => 4 * MathF.Abs(phase - .5f) - 1,
                        Wave.Saw => Saw(phase, step),
                        _ => Saw(phase, step) - Saw((phase + width) % 1, step),
                    };
            }
        }
    }

    /// <summary>Moves a sine's phase, "fm=ratio/amount/seconds", which makes it a bell or a growl.</summary>
    private float Modulate(double cycles, int i) =>
        modulation == null
            ? 0
            : modulation[1] * MathF.Exp(-i / (modulation[2] * Waveform.Rate)) * MathF.Sin(MathF.Tau * (float)(cycles * modulation[0] % 1));

    private void Hiss(Span<float> samples, Chance chance)
    {
        float often = 0;
        for (var i = 0; i < samples.Length; i++)
            if (wave == Wave.Noise)
            {
                samples[i] = chance.Next();
            }
            else
            {
                if (i % Step == 0)
                    often = dust.At(i / (float)samples.Length) / Waveform.Rate;
                if (MathF.Abs(chance.Next()) < often)
                    samples[i] = 8 * chance.Next();
            }
    }

    private float Detune(int voice, Chance chance) =>
        voices == 1 ? 1 : MathF.Pow(2, (detune * (2f * voice / (voices - 1) - 1) + chance.Next()) / 1200);

    private float PitchAt(float tune, int i, int length)
    {
        var seconds = i / (float)Waveform.Rate;
        var pitch = hz is { } own ? tune * own.At(i / (float)length) / own.At(0) : tune;
        if (drop != null)
            pitch *= 1 + drop[0] * MathF.Exp(-seconds / drop[1]);
        if (vibrato != null)
            pitch *= MathF.Pow(
                2,
                vibrato[1] / 12 * Math.Clamp((seconds - vibrato[2]) * 4, 0, 1) * MathF.Sin(MathF.Tau * vibrato[0] * seconds)
            );
        return pitch;
    }
}
