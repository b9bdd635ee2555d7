namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

public static class ConstCardExtension
{
    public static ConstCard? GetConstCard(this IAccessConstCard owner, int idCard, int lv, int star, int power) =>
        ConstCard.GetData(owner.RuleType, idCard, lv, star, power);

    public static int GetStrigoyBuffValue(this ConstCard card) => card.ActionType == CardActionType.CombineStrigoy ? card.ActionTypeArg : 0;

    /// <summary>The most stars that the card's buff counts.</summary>
    public static int GetStrigoyMaxStarCount(this ConstCard card) =>
        card.ActionType == CardActionType.CombineStrigoy && card.ActionTypeArg02 != 0 ? card.ActionTypeArg02 : int.MaxValue;
}
