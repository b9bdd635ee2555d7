namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>The words of a line: plain ones, and "key=value". A key that nobody asks for is a slip, and <see cref="End"/> names it.</summary>
internal sealed class Settings
{
    private readonly Dictionary<string, string> values = [];

    public Settings(string line)
    {
        foreach (var word in line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (word.Split('=', 2) is not [var key, var value])
                Plain.Add(word);
            else if (!values.TryAdd(key, value))
                throw new FormatException($"expected \"{key}=\" once");
    }

    /// <summary>Words without "=", in their order.</summary>
    public List<string> Plain { get; } = [];

    public string Name => Plain.Count > 0 ? Plain[0] : throw new FormatException("expected a name first");

    public string? Text(string key) => values.Remove(key, out var value) ? value : null;

    public float Number(string key, float otherwise) => Text(key) is { } text ? Curve.ParseNumber(text) : otherwise;

    public float Seconds(string key, float otherwise) =>
        Number(key, otherwise) is var seconds and >= 0 and < 100
            ? seconds
            : throw new FormatException($"expected seconds from 0 to 99 after \"{key}=\"");

    public int Count(string key, int otherwise) =>
        Number(key, otherwise) is var number and >= 1 and <= 99 && number == (int)number
            ? (int)number
            : throw new FormatException($"expected a count from 1 to 99 after \"{key}=\"");

    public Curve Moving(string key, float otherwise) => Text(key) is { } text ? Curve.Parse(text) : new Curve(otherwise);

    /// <summary>Several numbers in one value, as in "vib=5/.1/.3".</summary>
    public float[]? Numbers(string key, int count) => Text(key) is { } text ? ParseNumbers(text, count) : null;

    public void End()
    {
        if (values.Count > 0)
            throw new FormatException($"unknown word \"{values.Keys.First()}=\"");
    }

    public static float[] ParseNumbers(string text, int count)
    {
        float[] numbers = [.. text.Split('/').Select(Curve.ParseNumber)];
        return numbers.Length == count
            ? numbers
            : throw new FormatException($"expected {count} numbers with \"/\" between them, found \"{text}\"");
    }
}
