namespace Vorn.Tiel.Model;

/// <summary>The pages of the main screen, from left to right.</summary>
public enum ENavigationType
{
    Undefined = -1,
    Shop = 0,
    Deck = 1,
    Battle = 2,
    Social = 3,
    Challenge = 4,
    Start = Shop,
    End = Challenge,
}
