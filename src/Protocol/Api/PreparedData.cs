namespace Vorn.Tiel.Api;

using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Text;

/// <summary>The beginning of an answer that many ask for, or a piece of it, ready to be sent.</summary>
public sealed class PreparedData
{
    private readonly Lazy<byte[]> plain;
    private readonly Lazy<byte[]> compressed;

    public PreparedData(string text) =>
        (plain, compressed) = (new(() => Encoding.UTF8.GetBytes(text)), new(() => Compress(Encoding.UTF8.GetBytes(text))));

    /// <summary>Pieces that were compressed apart make one text when they follow each other.</summary>
    public PreparedData(IReadOnlyList<PreparedData> pieces) =>
        (plain, compressed) = (
            new(() => Join(pieces.Select(static piece => piece.Plain))),
            new(() => Join(pieces.Select(static piece => piece.Compressed)))
        );

    public byte[] Plain => plain.Value;

    /// <summary>For clients that can read it.</summary>
    public byte[] Compressed => compressed.Value;

    public static byte[] Compress(byte[] plain)
    {
        using var compressed = new MemoryStream();
        using (var stream = new GZipStream(compressed, CompressionLevel.Optimal))
            stream.Write(plain);
        return compressed.ToArray();
    }

    private static byte[] Join(IEnumerable<byte[]> pieces)
    {
        using var whole = new MemoryStream();
        foreach (var piece in pieces)
            whole.Write(piece);
        return whole.ToArray();
    }
}
