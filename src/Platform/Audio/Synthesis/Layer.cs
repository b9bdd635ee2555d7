namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>One source of sound with its envelope and filters. Every instrument and effect is a few of these added up.</summary>
internal sealed partial class Layer
{
    private readonly Wave wave;
    private readonly Partial[] partials;
    private readonly Curve? hz;
    private readonly Curve gain;
    private readonly Curve dust;
    private readonly List<Band> row = [];
    private readonly List<Band> formants = [];
    private readonly float times;
    private readonly float attack;
    private readonly float decay;
    private readonly float sustain;
    private readonly float release;
    private readonly float breath;
    private readonly float q;
    private readonly float follow;
    private readonly float drive;
    private readonly float width;
    private readonly float detune;
    private readonly float[]? vibrato;
    private readonly float[]? tremolo;
    private readonly float[]? drop;
    private readonly float[]? modulation;
    private readonly int voices;

    /// <summary>Reads "wave key=value …"; the keys are explained at the top of instruments.txt.</summary>
    public Layer(string line)
    {
        var settings = new Settings(line);
        if (!Enum.TryParse(settings.Name, ignoreCase: true, out wave) || !Enum.IsDefined(wave))
            throw new FormatException(
                $"expected an instrument or one of {string.Join(", ", Enum.GetNames<Wave>()).ToLowerInvariant()}, found \"{settings.Name}\""
            );

        hz = settings.Text("hz") is { } own ? Curve.Parse(own) : null;
        times = settings.Number("x", 1);
        At = settings.Seconds("at", 0);
        Seconds = settings.Seconds("t", wave == Wave.Bars ? 9 : .3f);
        attack = settings.Seconds("a", .002f);
        decay = settings.Seconds("d", Seconds);
        sustain = settings.Number("s", 0);
        release = settings.Seconds("r", .03f);
        breath = settings.Seconds("breath", 99);
        gain = settings.Moving("gain", 1);
        dust = settings.Moving("dust", 60);
        q = settings.Number("q", .7f);
        follow = settings.Number("follow", 0);
        drive = settings.Number("drive", 0);
        width = settings.Number("width", .5f);
        voices = settings.Count("voices", 1);
        detune = settings.Number("detune", 8);
        vibrato = settings.Numbers("vib", 3);
        tremolo = settings.Numbers("trem", 2);
        drop = settings.Numbers("drop", 2);
        modulation = settings.Numbers("fm", 3);
        ReadFilters(settings.Text("lp"), FilterKind.Low, row);
        ReadFilters(settings.Text("hp"), FilterKind.High, row);
        ReadFilters(settings.Text("bp"), FilterKind.Band, formants);
        partials = wave switch
        {
            Wave.Bars => [.. settings.Plain.Skip(1).Select(Partial.Parse)],
            Wave.String => Pluck(settings.Count("n", 10), settings.Number("point", .2f), settings.Number("damp", .35f)),
            _ => [],
        };
        if (wave == Wave.Bars && partials.Length == 0)
            throw new FormatException("expected ratio/gain/seconds after \"bars\"");
        settings.End();
    }

    private enum Wave
    {
        Sine,
        Tri,
        Saw,
        Pulse,
        Noise,
        Dust,
        Bars,
        String,
    }

    /// <summary>When it starts, in seconds after its sound.</summary>
    public float At { get; }

    public float Seconds { get; }

    private static void ReadFilters(string? text, FilterKind kind, List<Band> into)
    {
        float gain = 1;
        foreach (var part in text?.Split(',') ?? [])
        {
            var isOfPitch = part.EndsWith('x');
            into.Add(new Band(kind, Curve.Parse(isOfPitch ? part[..^1] : part), isOfPitch, gain));
            gain *= .5f;
        }
    }

    /// <summary>One of the sines that wood, metal, skins and strings are made of.</summary>
    private sealed record Partial(float Ratio, float Gain, float Seconds)
    {
        public static Partial Parse(string text)
        {
            var numbers = Settings.ParseNumbers(text, 3);
            return new Partial(numbers[0], numbers[1], numbers[2]);
        }
    }

    private sealed record Band(FilterKind Kind, Curve Hz, bool IsOfPitch, float Gain);
}
