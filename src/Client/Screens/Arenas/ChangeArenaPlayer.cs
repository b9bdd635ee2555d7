#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

public sealed class ChangeArenaPlayer : BattleResultPlayer
{
    public override System.Threading.Tasks.Task Play() => throw new System.NotImplementedException();
}
