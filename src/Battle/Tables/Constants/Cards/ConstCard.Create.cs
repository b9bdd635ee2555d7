namespace Vorn.Tiel.Host.ConstTable;

using System;
using Vorn.CommonData.Enum;

public sealed partial class ConstCard
{
    /// <summary>Builds a record without keeping it.</summary>
    public static ConstCard CreateData(RuleType ruleType, int idCard, int lv, int star, int power) => throw new NotImplementedException();

    /// <summary>A record as it is before the card's attributes are applied. Reads no table.</summary>
    public static ConstCard CreateDefault(int idCard, int lv, int star, int power, RuleType ruleType) =>
        throw new NotImplementedException();
}
