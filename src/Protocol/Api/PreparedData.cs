namespace Vorn.Tiel.Api;

using System.IO;
using System.IO.Compression;
using System.Text;

/// <summary>The beginning of an answer that many ask for, ready to be sent.</summary>
/// <param name="data">JSON.</param>
public sealed class PreparedData(string data)
{
    public byte[] Plain { get; } = Encoding.UTF8.GetBytes($"{{\"code\":0,\"data\":{data}");

    /// <summary>For clients that can read it.</summary>
    public byte[] Compressed => field ??= Compress(Plain);

    /// <summary>Pieces that were compressed apart make one text when they follow each other.</summary>
    public static byte[] Compress(byte[] plain)
    {
        using var compressed = new MemoryStream();
        using (var stream = new GZipStream(compressed, CompressionLevel.Optimal))
            stream.Write(plain);
        return compressed.ToArray();
    }
}
