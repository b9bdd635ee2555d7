namespace Vorn.Tiel.Server;

/// <summary>Items that the code names.</summary>
internal static class Item
{
    public const int Gold = 1000;

    public const int Soul = 1004;

    /// <summary>The joker for cards of a grade has the grade added.</summary>
    public const int FirstJoker = 1200;
    public const int Gem = 2000;
    public const int Exp = 3000;
}
