namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;

/// <summary>The named entries of a text, each read when it is first wanted: a slip silences only what uses it.</summary>
internal sealed class TextEntries<T>
    where T : class
{
    private readonly Dictionary<string, (TextLine Head, List<TextLine> Lines)> blocks = [];
    private readonly ConcurrentDictionary<string, T> known = [];
    private readonly Func<TextLine, List<TextLine>, T> read;

    public TextEntries(string path, Func<TextLine, List<TextLine>, T> read)
    {
        this.read = read;
        foreach (var block in TextLine.ReadBlocks(path))
            if (!blocks.TryAdd(block.Head.Name, block))
                throw block.Head.Error($"there is a \"{block.Head.Name}\" above");
    }

    public IEnumerable<string> Names => blocks.Keys;

    /// <param name="below">A line that the entry has to stand above.</param>
    public T? Find(string name, TextLine? below = null) =>
        blocks.TryGetValue(name, out var block) && (below is null || block.Head.Number < below.Number)
            ? known.GetOrAdd(name, static (_, b) => b.Read(b.Head, b.Lines), (block.Head, block.Lines, Read: read))
            : null;
}
