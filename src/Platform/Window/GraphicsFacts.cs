namespace Vorn.Tiel.Platform;

/// <summary>What draws the frames, in the words of its driver. Memory has no vendor.</summary>
public sealed record GraphicsFacts(string Name, string Vendor, string Version, string Api)
{
    public static GraphicsFacts Memory { get; } = new("memory", "", "", "memory");
}
