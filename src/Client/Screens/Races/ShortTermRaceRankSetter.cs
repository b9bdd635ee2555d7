#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[JoinsParts]
public sealed class ShortTermRaceRankSetter : Component
{
    [Part]
    private readonly Image? rankGradeImage;

    [Part]
    private readonly Label? rankText;
}
