namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Semele may go anywhere, at the price of a star, and weakens the unit that makes room for her.</summary>
public sealed class SwitchSemele : ExchangingDrag
{
    public override CardActionType Type => CardActionType.SwitchSemele;

    public override DragRefusal? Check(UnitData source, UnitData target) => null;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        RequireSwitch(rule, source, target, -75181, -75182);
        SwitchCardCore(rule, player, source, target, 1, UnitStateReason.SwitchTgtSemele);
        Weaken(rule, source);
    }
}
