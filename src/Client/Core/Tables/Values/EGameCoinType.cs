namespace Vorn.Tiel.Model;

/// <summary>What prices in the game are paid with.</summary>
public enum EGameCoinType
{
    None = 0,
    Gold = 1,
    Gem = 2,
    Onyx = 3,
    BloodGem = 4,
}
