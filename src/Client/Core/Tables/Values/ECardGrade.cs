namespace Vorn.Tiel.Table;

/// <summary>How rare a card is.</summary>
public enum ECardGrade
{
    Undefined = 0,
    Common = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
    Champion = 5,
}
