namespace Vorn.Tiel.Host.Utils;

using System.Globalization;
using System.IO;

/// <summary>
/// The revision of the battle's rules. Replays hold it: a battle can only be replayed by the rules that it was played by, so the
/// number in revision.txt rises with every change that makes a battle go differently.
/// </summary>
public static class HostRevision
{
    private static readonly int Revision = Read();

    public static int GetRevision() => Revision;

    private static int Read()
    {
        using var resource = typeof(HostRevision).Assembly.GetManifestResourceStream("Vorn.Tiel.Host.revision.txt");
        if (resource is null)
            return 0;

        using var reader = new StreamReader(resource);
        return int.TryParse(reader.ReadToEnd(), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
