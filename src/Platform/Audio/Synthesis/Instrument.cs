namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>A playable sound: its layers, and its place in the mix.</summary>
internal sealed class Instrument
{
    private readonly List<Layer> layers = [];
    private readonly bool rings;

    private Instrument(string head)
    {
        var settings = new Settings(head);
        Name = settings.Name;
        Gain = MathF.Pow(10, settings.Number("db", 0) / 20);
        Pan = settings.Number("pan", 0);
        Room = settings.Number("room", .2f);
        Centre = (int)settings.Number("centre", 65);
        IsWide = settings.Number("wide", 0) > 0;
        rings = settings.Number("rings", 0) > 0;
        settings.End();
    }

    public string Name { get; }

    public float Gain { get; }

    /// <summary>-1 left to 1 right.</summary>
    public float Pan { get; }

    /// <summary>How much of it goes to the reverb.</summary>
    public float Room { get; }

    /// <summary>The middle of its range, around which it lays chords.</summary>
    public int Centre { get; }

    /// <summary>Left and right play takes of their own: broad, for pads.</summary>
    public bool IsWide { get; }

    public static Instrument Read(TextLine head, List<TextLine> lines)
    {
        if (lines.Count == 0)
            throw head.Error($"expected the layers of \"{head.Name}\" below it");

        var instrument = head.Read(text => new Instrument(text));
        instrument.layers.AddRange(lines.Select(line => line.Read(text => new Layer(text))));
        return instrument;
    }

    /// <param name="count">Notes played so far: neighbours get different takes.</param>
    public Stroke CreateStroke(int midi, double seconds, float velocity, int count)
    {
        const int Takes = 3;
        var strength = velocity switch
        {
            < .55f => .4f,
            < .85f => .65f,
            _ => 1,
        };
        return new Stroke(this, midi, rings ? 0 : (int)(seconds * 50 + .5) / 50f, strength, count % Takes);
    }

    /// <param name="gate">Seconds until the note is let go; bars and skins ring on.</param>
    public Borrowed Play(float midi, float gate, float strength, Chance chance)
    {
        var hz = 440 * MathF.Pow(2, (midi - 69) / 12);
        var sum = new Borrowed(0);
        foreach (var layer in layers)
        {
            using var part = layer.Render(hz, rings ? 9 : gate, strength, chance);
            sum.Add(part.Samples, (int)(layer.At * Waveform.Rate));
        }

        return sum;
    }
}

/// <summary>One way to play a note. Notes that are played the same way are made once.</summary>
internal readonly record struct Stroke(Instrument Instrument, int Midi, float Gate, float Strength, int Take)
{
    public Borrowed Play() => Instrument.Play(Midi, Gate, Strength, new Chance(Instrument.Name, Midi * 8 + Take));
}
