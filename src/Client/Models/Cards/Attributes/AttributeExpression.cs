namespace Vorn.Tiel.Model;

using System;
using Vorn.Table;
using static Vorn.Tiel.Model.EAttributeType;

/// <summary>Finds the words for an attribute of a card: tables keep each of them in a unit of its own.</summary>
public sealed partial class AttributeExpression(TableFacade tableFacade)
{
    /// <param name="extra1">A least value, or whom the attribute summons.</param>
    public IExpression GetExpression(EAttributeType type, long value, long nextValue, long simulationValue, int extra1) =>
        type switch
        {
            dps => new ShareExpression(value, nextValue, simulationValue, 1000, 1),
            atk_rnd_proj => new RangeExpression(value, nextValue, simulationValue, most => (int)(most / 10000.0 * extra1)),
            atk_dmg_up => new RangeExpression(value, nextValue, simulationValue, _ => extra1),
            summon_mob_ally or combine_summon_mob_ally => new ShareExpression(
                value,
                nextValue,
                simulationValue,
                10000,
                tableFacade.GetTable<TableMob>()[extra1].atk
            ),
            combine_teddy => new ErrorExpression(),
            _ when !Enum.IsDefined(type) => new ErrorExpression(),
            _ => Forms[(int)type] switch
            {
                (_, _, { } sid) => new SidExpression(sid),
                var (divideValue, decimalPlaces, _) => new BaseExpression(value, nextValue, simulationValue, divideValue, decimalPlaces),
                null => throw new ArgumentException($"Nothing can be said about {type}."),
            },
        };
}
