namespace Vorn.Tiel.Server;

using System.Globalization;
using System.Linq;

/// <content>The places of a deck, also by the names that clients give them when they change one.</content>
internal partial class DeckRecord
{
    public const int UnitCount = 5;
    public const int MasteryCount = 27;

    public bool HasMasteries => Enumerable.Range(1, MasteryCount).Any(slot => Masteries[slot] > 0);

    /// <param name="name">"tower", "d01" to "d05" for units, "m01" to "m27" for masteries.</param>
    /// <param name="value">A card, or points.</param>
    /// <returns>Not if there is no such place.</returns>
    public bool TrySet(string name, int value)
    {
        if (name == "tower")
            Tower = value;
        else if (
            name is not [var kind, .. var number]
            || !int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var slot)
            || slot < 1
        )
            return false;
        else if (kind == 'd' && slot <= UnitCount)
            Units[slot] = value;
        else if (kind == 'm' && slot <= MasteryCount)
            Masteries[slot] = value;
        else
            return false;
        return true;
    }
}
