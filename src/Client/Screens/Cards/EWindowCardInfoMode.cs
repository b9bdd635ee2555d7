namespace Vorn.Tiel.UI;

/// <summary>What a player can do with a card where it is shown.</summary>
public enum EWindowCardInfoMode
{
    /// <summary>Only look at it.</summary>
    InfoOnly = 0,

    /// <summary>Use and raise it: it is their own.</summary>
    DeckType = 1,

    /// <summary>Put it into a deck for a special battle.</summary>
    SettingType = 2,
    SelectType = 3,
}
