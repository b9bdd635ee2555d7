namespace Vorn.Tiel;

using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Texts;

public static class GameExtensions
{
    /// <summary>Boxes of this arena are the same everywhere.</summary>
    private const int NoArena = 99;
    private const int LastArena = 12;

    /// <summary>Names the arena that a box is from.</summary>
    public static void SetArena(this TextSetter text, TableFacade tableFacade, int boxId) =>
        text.SetArena(tableFacade.GetBox(boxId)?.arena ?? 0);

    public static void SetArena(this TextSetter text, int arena)
    {
        var isOfOne = arena is > 0 and not NoArena;
        text.SetActive(isOfOne);
        if (!isOfOne)
            return;

        if (arena > LastArena)
            text.SetText("league_box");
        else
            text.SetTextFormat("arena", arena);
    }

    /// <summary>Whole numbers with semicolons between them; what is none is left out.</summary>
    public static IEnumerable<int> GetIntValuesFromSemicolonSeperated(string? dataString) =>
        (dataString ?? "")
            .Split(';')
            .Select(static part =>
                int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : (int?)null
            )
            .OfType<int>();
}
