namespace Vorn.Tiel.Platform.Text;

/// <summary>The three voices of the game's letters.</summary>
public enum Face
{
    /// <summary>To read.</summary>
    Text,

    /// <summary>Names, amounts, buttons.</summary>
    Loud,

    /// <summary>Leaning: actions, headings, damage.</summary>
    Fast,
}
