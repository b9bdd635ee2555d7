namespace Vorn.Tiel.Platform.Look;

/// <summary>Chance that falls the same way each time: for looks that nobody has drawn.</summary>
internal static class Chance
{
    /// <summary>A number from 0 to some sixteen millions that belongs to a name.</summary>
    public static int Of(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619;
        return (int)(hash >> 8);
    }
}
