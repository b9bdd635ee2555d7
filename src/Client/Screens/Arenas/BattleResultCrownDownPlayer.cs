#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class BattleResultCrownDownPlayer : BattleResultPlayer
{
    [Part]
    private readonly float priority;

    [Part]
    private readonly SceneObject? activeObject;

    [Part]
    private readonly Label? crownText;

    [Part]
    private readonly float waitSec;

    public override System.Threading.Tasks.Task Play() => throw new System.NotImplementedException();
}
