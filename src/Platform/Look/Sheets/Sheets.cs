namespace Vorn.Tiel.Platform.Look;

using System;
using System.Collections.Generic;

/// <summary>A picture that shows the look at work.</summary>
public sealed record Sheet(string Name, int Width, int Height, Action<Pen> Draw);

/// <summary>Pictures to judge the look by, and to compare after a change: all parts, the movements, a page and a battle.</summary>
public static class Sheets
{
    public static readonly IReadOnlyList<Sheet> All =
    [
        new("parts", 2160, PartsSheet.Height, PartsSheet.Draw),
        new("letters", 1440, 1320, LettersSheet.Draw),
        new("motion", 2160, 1240, MotionSheet.Draw),
        new("collection", 1080, 1920, CollectionSheet.Draw),
        new("battle", 1080, 1920, BattleSheet.Draw),
    ];
}
