namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Platform.Audio.Synthesis.Scores;

/// <summary>A short sound: layers and played notes, in several takes where it is heard often.</summary>
internal sealed class Effect
{
    /// <summary>Decibels of the loudest moment of an effect without a "db" of its own.</summary>
    private const double Base = -19;

    private readonly List<Source> sources = [];
    private readonly List<Strike> strikes = [];
    private readonly float level;
    private readonly float room;
    private readonly float hall;
    private readonly float vary;

    private Effect(string head, Func<string, Effect?> findAbove)
    {
        var settings = new Settings(head);
        Name = settings.Name;
        var up = settings.Number("up", 0);
        if (settings.Text("like") is { } model)
        {
            var like = findAbove(model) ?? throw new FormatException($"there is no effect \"{model}\" above");
            sources.AddRange(like.sources.Select(s => s with { Up = s.Up + up }));
            strikes.AddRange(like.strikes.Select(s => s with { Up = s.Up + up }));
        }

        TakeCount = settings.Count("takes", 1);
        MostPlays = settings.Count("most", 4);
        level = settings.Number("db", 0);
        room = settings.Number("room", .15f);
        hall = settings.Seconds("hall", .7f);
        vary = settings.Number("vary", .3f);
        settings.End();
    }

    public string Name { get; }

    public int TakeCount { get; }

    /// <summary>How many may be heard at once from one side.</summary>
    public int MostPlays { get; }

    /// <summary>What is to be as loud as this is more important than music.</summary>
    public bool Leads => level >= 0;

    /// <param name="findAbove">Gives an effect that this one may be like.</param>
    public static Effect Read(TextLine head, List<TextLine> lines, Func<string, Effect?> findAbove, TextEntries<Instrument> instruments)
    {
        var effect = head.Read(text => new Effect(text, findAbove));
        foreach (var line in lines)
            if (instruments.Find(line.Name) is { } instrument)
                effect.strikes.Add(line.Read(text => Strike.Parse(text, instrument)));
            else
                effect.sources.Add(new Source(line.Read(text => new Layer(text)), 0));
        return effect.sources.Count + effect.strikes.Count > 0
            ? effect
            : throw head.Error($"expected what \"{effect.Name}\" is made of below it");
    }

    public Waveform Render(int take)
    {
        var chance = new Chance(Name, take);
        var bend = MathF.Pow(2, vary * (TakeCount > 1 ? 2f * take / (TakeCount - 1) - 1 : 0) / 12);
        using var sum = new Borrowed(0);
        foreach (var (layer, up) in sources)
        {
            using var part = layer.Render(440, layer.Seconds, .9f, chance, bend * MathF.Pow(2, up / 12));
            sum.Add(part.Samples, (int)((layer.At + .002f * (1 + chance.Next())) * Waveform.Rate));
        }

        foreach (var strike in strikes)
            strike.Play(sum, chance);

        var wave = new Waveform(AddRoom(sum));
        wave.Clean(45);
        wave.Soften();
        wave.Scale((float)Math.Pow(10, (Base + level - Loudness.OfPeak(wave)) / 20));
        wave.Limit();
        wave.Trim();
        return wave;
    }

    private float[] AddRoom(Borrowed dry)
    {
        if (room <= 0)
            return dry.Samples.ToArray();

        var wet = new float[dry.Length + (int)(hall * Waveform.Rate)];
        dry.Samples.CopyTo(wet);
        var reverb = new Reverb(hall);
        foreach (ref var sample in wet.AsSpan())
        {
            var (left, right) = reverb.Next(sample * room);
            sample += (left + right) * .5f;
        }

        return wet;
    }

    /// <param name="Up">Semitones above the pitch that the text gives.</param>
    private sealed record Source(Layer Layer, float Up);

    /// <summary>Notes that an instrument plays, one <paramref name="Step"/> of seconds after the other.</summary>
    private sealed record Strike(Instrument Instrument, List<Note> Notes, float Step, float At, Curve Gain, float Up)
    {
        public static Strike Parse(string text, Instrument instrument)
        {
            var settings = new Settings(text);
            var notes = Melody.Read(string.Join(' ', settings.Plain.Skip(1)));
            if (notes.Count == 0)
                throw new FormatException($"expected notes after \"{instrument.Name}\"");

            var strike = new Strike(
                instrument,
                notes,
                settings.Seconds("step", .08f),
                settings.Seconds("at", 0),
                settings.Moving("gain", 1),
                0
            );
            settings.End();
            return strike;
        }

        public void Play(Borrowed into, Chance chance)
        {
            var whole = Notes[^1].Start + Notes[^1].Length;
            foreach (var note in Notes)
            foreach (var midi in note.Pitches)
            {
                using var sound = Instrument.Play(midi + Up, (float)note.Length * Step, .8f, chance);
                var samples = sound.Samples;
                for (var i = 0; i < samples.Length; i++)
                    samples[i] *= Instrument.Gain * Gain.At((float)((note.Start + i / Step / Waveform.Rate) / whole));
                into.Add(samples, (int)((At + (float)note.Start * Step + .001f * (1 + chance.Next())) * Waveform.Rate));
            }
        }
    }
}
