namespace Vorn.Tiel.Model;

using System;
using Vorn.Table;

public enum EAttributeCalcType
{
    Off = 0,
    Simple = 1,
    Compound = 2,
    Plus = 3,
    Subtract = 4,
}

/// <summary>An attribute of a card with its fractions: battles cut them off.</summary>
public sealed class AttributeCalculator(TableFacade tableFacade)
{
    private const float BasisPoint = 0.0001f;

    private readonly TableCardAttr tableCardAttr = tableFacade.GetTable<TableCardAttr>();

    public float GetValue(int attrId, int cardLv, int power, int star)
    {
        var row = tableCardAttr[attrId];
        var value = Calculate(GetBaseValue(attrId, cardLv), (EAttributeCalcType)row.power_type, row.power_amt, power);
        return Calculate(value, (EAttributeCalcType)row.star_type, row.star_amt, star);
    }

    /// <summary>What the card's level makes of it.</summary>
    public float GetBaseValue(int attrId, int cardLv)
    {
        var row = tableCardAttr[attrId];
        return Calculate(row.basis, (EAttributeCalcType)row.lv_type, row.lv_amt, cardLv);
    }

    /// <param name="bp">What each level after the first adds: in ten-thousandths, or as it is.</param>
    public static float Calculate(float baseValue, EAttributeCalcType calcType, int bp, int lv) =>
        calcType switch
        {
            EAttributeCalcType.Simple => GetValueBySimple(baseValue, bp, lv),
            EAttributeCalcType.Compound => GetValueByCompound(baseValue, bp, lv),
            EAttributeCalcType.Plus => GetValueByPlus(baseValue, bp, lv),
            EAttributeCalcType.Subtract => GetValueBySubtract(baseValue, bp, lv),
            _ => baseValue,
        };

    public static float GetValueBySimple(float value, int bp, int lv) => value + bp * BasisPoint * value * (lv - 1);

    public static float GetValueByCompound(float value, int bp, int lv) => value * MathF.Pow(1 + bp * BasisPoint, lv - 1);

    public static float GetValueByPlus(float value, int amt, int lv) => value + amt * (lv - 1);

    public static float GetValueBySubtract(float value, int amt, int lv) => value - amt * (lv - 1);
}
