namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Trades places with a unit of the same stars.</summary>
public sealed class SwitchCard : ExchangingDrag
{
    public override CardActionType Type => CardActionType.Switch;

    public override DragRefusal? Check(UnitData source, UnitData target) => RequireSameStar(source, target, -75040);

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        RequireSwitch(rule, source, target, -75041, -75042);
        SwitchCardCore(rule, player, source, target);
    }
}
