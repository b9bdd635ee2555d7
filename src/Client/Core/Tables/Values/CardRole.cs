namespace Vorn.Tiel.Table;

/// <summary>What a card does for its deck.</summary>
public enum CardRole
{
    None = 0,
    Dealer = 1,
    SubDealer = 2,
    Supporter = 3,
    Buffer = 4,
    Specialist = 5,
    Tower = 6,
}

public enum ECardType
{
    Undefined = 0,
    Unit = 1,
    Tower = 2,
}
