namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Collections.Generic;
using System.IO;

/// <summary>A line of a sound text that knows where it stands, so that whoever made a slip finds it.</summary>
internal sealed record TextLine(string File, int Number, string Text)
{
    /// <summary>What stands first.</summary>
    public string Name => Text.Split(' ')[0];

    /// <summary>
    /// Reads a file made of heads at the left margin, each with the indented lines that belong to it. "#" starts a remark.
    /// </summary>
    public static List<(TextLine Head, List<TextLine> Lines)> ReadBlocks(string path)
    {
        var blocks = new List<(TextLine Head, List<TextLine> Lines)>();
        var number = 0;
        foreach (var raw in System.IO.File.ReadLines(path))
        {
            number++;
            var text = raw.StartsWith('#') ? "" : raw.Split(" #")[0].TrimEnd();
            if (text.Length == 0)
                continue;

            var line = new TextLine(Path.GetFileName(path), number, text.Trim());
            if (text[0] != ' ')
                blocks.Add((line, []));
            else if (blocks.Count > 0)
                blocks[^1].Lines.Add(line);
            else
                throw line.Error("an indented line needs a head above it");
        }

        return blocks;
    }

    /// <summary>Names this line in whatever <paramref name="read"/> finds wrong.</summary>
    public T Read<T>(Func<string, T> read)
    {
        try
        {
            return read(Text);
        }
        catch (FormatException e) when (e is not SlipException)
        {
            throw Error(e.Message);
        }
    }

    public FormatException Error(string message) => new SlipException($"{File}:{Number}: {message}");

    /// <summary>Says where the slip is, so that a line which only uses the other doesn't take the blame.</summary>
    private sealed class SlipException(string message) : FormatException(message);
}
