namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using System.Globalization;

/// <summary>Which deck is chosen, and what the player changed in the decks.</summary>
public sealed class PresetSync
{
    /// <summary>The points that the first lines of masteries take, each in turn. The line after them takes all that are left.</summary>
    public static readonly IReadOnlyList<int> PointsForMasteryLine = [3, 1, 3, 1, 3, 1, 3, 1];

    public int id_preset;

    /// <summary>The changed decks, each under "p|" and its id.</summary>
    public Dictionary<string, Preset> preset = [];

    /// <summary>The values of one deck that differ from the server's: "tower", "d01" to "d05" and "m01" to "m27".</summary>
    public sealed class Preset : Dictionary<string, int>
    {
        public void AddValueIfDiff(string keyName, int localValue, int remoteValue)
        {
            if (localValue != remoteValue)
                Add(keyName, localValue);
        }

        /// <summary>The name of a numbered value: "d" and 1 give "d01".</summary>
        public static string IndexToKeyName(string prefix, int index) => prefix + index.ToString("00", CultureInfo.InvariantCulture);
    }
}
