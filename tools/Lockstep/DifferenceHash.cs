namespace Vorn.Tiel.Host.Lockstep;

using System.Security.Cryptography;
using Google.Protobuf;

/// <summary>Says whether two battles told their clients the same.</summary>
internal sealed class DifferenceHash
{
    private readonly IncrementalHash hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);

    public void Add(ByteString difference) => hash.AppendData(difference.Span);

    public override string ToString() => Convert.ToHexStringLower(hash.GetCurrentHash().AsSpan(0, 6));
}
