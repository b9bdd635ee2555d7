#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[JoinsParts]
public sealed class CardDeckSorter : Component
{
    [Part]
    private readonly Toggle? gradeToggle;

    [Part]
    private readonly Toggle? levelToggle;

    [Part]
    private readonly Toggle? arenaToggle;

    [Part]
    private readonly Toggle? gradeSortToggle;

    [Part]
    private readonly Toggle? levelSortToggle;

    [Part]
    private readonly Toggle? arenaSortToggle;
}
