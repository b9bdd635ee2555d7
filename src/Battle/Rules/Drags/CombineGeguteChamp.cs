namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>The joker trades places with its like for a star, unless it meets its equal.</summary>
public sealed class CombineGeguteChamp : ExchangingDrag
{
    public override CardActionType Type => CardActionType.CombineGeguteChamp;

    public override DragRefusal? Check(UnitData source, UnitData target) => RequireSameGroup(source, target, -75469);

    /// <summary>Computer players take a joker for any other face.</summary>
    public override bool IsPromising(ConstCard source, ConstCard target) =>
        source.IdCard == target.IdCard && CombineCard.Plain.IsPromising(source, target);

    protected override bool Merges(UnitData source, UnitData target) =>
        Check(source, target) == null
        && (source.UniqueProperty != Faces.Joker || target.UniqueProperty == Faces.Joker && source.Star == target.Star);

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        RequireSwitch(rule, source, target, -75470, -75471);
        SwitchCardCore(rule, player, source, target, 1);
    }
}
