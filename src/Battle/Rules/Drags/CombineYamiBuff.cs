namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Trades places with its like of other stars, so that a chain can be put in order.</summary>
public sealed class CombineYamiBuff : ExchangingDrag
{
    public override CardActionType Type => CardActionType.CombineYamiBuff;

    public override DragRefusal? Check(UnitData source, UnitData target) => null;

    protected override bool Merges(UnitData source, UnitData target) => source.IdCard != target.IdCard || source.Star == target.Star;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        RequireSwitch(rule, source, target, -75466, -75467);
        SwitchCardCore(rule, player, source, target);
    }
}
