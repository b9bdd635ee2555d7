#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class BattleResultSetActivePlayer : BattleResultPlayer
{
    [Part]
    private readonly float priority;

    [Part]
    private readonly float waitTime;

    [Part]
    private readonly SceneObject? activeNode;

    public override System.Threading.Tasks.Task Play() => throw new System.NotImplementedException();
}
