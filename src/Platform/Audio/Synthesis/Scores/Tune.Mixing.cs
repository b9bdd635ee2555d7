namespace Vorn.Tiel.Platform.Audio.Synthesis.Scores;

using System;
using System.Collections.Generic;
using System.Linq;

internal sealed partial class Tune
{
    /// <summary>The finished music; a piece with an intense layer gives it as a second sound of equal length, to be played on top.</summary>
    public IReadOnlyList<Waveform> Render()
    {
        var frames = (int)(seconds * Waveform.Rate) / Waveform.Block * Waveform.Block;
        Waveform[] layers = [.. notes.GroupBy(n => n.IsIntense).OrderBy(g => g.Key).Select(g => Mix([.. g], frames))];
        foreach (var layer in layers)
            layer.Clean(35);

        var gain = (float)Math.Pow(10, (loudness - Loudness.OfWhole(layers)) / 20);
        foreach (var layer in layers)
        {
            layer.Scale(gain);
            layer.Limit(layers.Length > 1 ? .45f : .7f);
        }

        return layers;
    }

    /// <summary>Notes that are played the same way are made once, and forgotten before the next ones: a tune has thousands.</summary>
    private Waveform Mix(List<Played> played, int frames)
    {
        var owner = new OutsideMemory(frames * 2);
        using var hallOwner = new OutsideMemory(frames);
        var mix = owner.GetSpan();
        var room = hallOwner.GetSpan();
        foreach (var same in played.SelectMany(Place).GroupBy(place => place.Stroke))
        {
            using var sound = same.Key.Play();
            foreach (var place in same)
                Add(sound.Samples, place, mix, room);
        }

        AddHall(mix, room);
        return new Waveform(owner.Memory, 2, isLoop: true, owner);
    }

    private static IEnumerable<Placed> Place(Played note, int index)
    {
        var instrument = note.Instrument;
        var stroke = instrument.CreateStroke(note.Midi, note.Length, note.Velocity, index);
        var gain = instrument.Gain * note.Velocity;
        var turn = (instrument.Pan + 1) * MathF.PI / 4;
        var left = gain * MathF.Cos(turn);
        var right = gain * MathF.Sin(turn);
        var room = gain * instrument.Room;
        if (!instrument.IsWide)
            return [new Placed(stroke, note.Start, left, right, room)];

        var other = stroke with { Take = stroke.Take + 1 };
        return [new Placed(stroke, note.Start, left, 0, room), new Placed(other, note.Start, 0, right, 0)];
    }

    private void Add(ReadOnlySpan<float> samples, Placed place, Span<float> mix, Span<float> room)
    {
        var at = (int)(place.Start * Waveform.Rate) % room.Length;
        foreach (var sample in samples)
        {
            mix[2 * at] += place.Left * sample;
            mix[2 * at + 1] += place.Right * sample;
            room[at] += place.Room * sample;
            if (++at == room.Length)
                at = 0; // what rings on at the end sounds at the beginning
        }
    }

    private void AddHall(Span<float> mix, Span<float> room)
    {
        var reverb = new Reverb(hall);
        for (var i = -Math.Min(room.Length, 3 * Waveform.Rate); i < room.Length; i++)
        {
            var (left, right) = reverb.Next(room[i < 0 ? i + room.Length : i]);
            if (i < 0)
                continue;

            mix[2 * i] += left;
            mix[2 * i + 1] += right;
        }
    }

    /// <summary>A stroke at its place in the mix: how loud it is left, right and in the hall.</summary>
    private readonly record struct Placed(Stroke Stroke, double Start, float Left, float Right, float Room);
}
