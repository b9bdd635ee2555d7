namespace Vorn.Tiel.Platform.Look;

using System.Collections.Generic;
using SkiaSharp;

/// <summary>Every colour, size and duration of the game. Nothing else holds a literal of its own.</summary>
public static class Theme
{
    // neutral
    public static readonly SKColor Ink = new(0xFF1E1740);
    public static readonly SKColor Paper = SKColors.White;
    public static readonly SKColor Mist = new(0xFFF3F1FC);
    public static readonly SKColor Rule = new(0xFFE3DFF4);
    public static readonly SKColor Quiet = new(0xFF6C6490);

    /// <summary>Lies over the page while a popup is open.</summary>
    public static readonly SKColor Dim = new(0xC4160F38);

    // one accent for each area, as bright as white headings bear
    public static readonly Hue Battle = new(0xE2F0FF, 0x459FFF, 0x2B84F7, 0x1757C8);
    public static readonly Hue Cards = new(0xEDE8FF, 0x8A6EFF, 0x6644F2, 0x4A2CCB);
    public static readonly Hue Shop = new(0xFFE7E9, 0xFF7176, 0xF64F61, 0xC92A4B);
    public static readonly Hue Clan = new(0xD9F8F0, 0x19B498, 0x08977F, 0x067364);
    public static readonly Hue Event = new(0xFBE4FC, 0xE660E8, 0xD24CDA, 0x9420A6);

    /// <summary>The opponent's half of a battle.</summary>
    public static readonly Hue Foe = Shop;

    // meaning, the same everywhere

    /// <summary>The one main action of a screen.</summary>
    public static readonly Hue Go = new(0xFFF8D2, 0xFFE955, 0xFFD014, 0xE39A00);

    /// <summary>Ready, gained, allowed.</summary>
    public static readonly Hue Good = new(0xDDF8E2, 0x28B566, 0x0E9A56, 0x0A6E36);

    /// <summary>Lost, refused, too dear, new.</summary>
    public static readonly Hue Bad = new(0xFFE1E4, 0xFA5A69, 0xE3263D, 0xAE1435);

    /// <summary>Secondary buttons.</summary>
    public static readonly Hue Plain = new(0xF3F1FC, 0xFFFFFF, 0xFFFFFF, 0xC9C2E6);

    /// <summary>Not possible now.</summary>
    public static readonly Hue Off = new(0xF3F1FC, 0xE4E0F0, 0xD8D3E8, 0xB3ACCB);

    /// <summary>The second of three ranks: between gold and bronze.</summary>
    public static readonly Hue Silver = new(0xEEF0F6, 0xBAC3D8, 0x97A2BE, 0x5F6A8A);

    /// <summary>Plates, own messages, notes.</summary>
    public static readonly Hue Night = new(0xCFC8EE, 0x3B3168, 0x1E1740, 0x0F0A26);

    /// <summary>Common (the album's own warm cardboard, for grey is what can't be used), rare, epic, legendary, champion; index 0 is unknown.</summary>
    public static readonly IReadOnlyList<Hue> Grades =
    [
        Off,
        new(0xFFF6E0, 0xF2DDB4, 0xDBBB85, 0x94703C),
        new(0xDFF0FF, 0x8AD6FF, 0x45B2FF, 0x1560B4),
        new(0xF1E4FF, 0xA866F2, 0x7E36D6, 0x55189C),
        new(0xFFEDCF, 0xFFC24A, 0xFF9A1C, 0xC55A00),
        new(0xFFE0E2, 0xFF6F6C, 0xF5384A, 0xB0133A),
    ];

    // lines: the same three weights on figures, signs and controls
    public const float Thin = 4;
    public const float Line = 5.5f;
    public const float Bold = 8;

    // the page
    public const float Width = 1080;
    public const float Height = 1920;
    public const float Edge = 40;
    public const float Gap = 24;
    public const float TopBar = 120;
    public const float NavBar = 196;
    public static readonly SKRect TabRow = new(Edge, TopBar + 16, Width - Edge, TopBar + 104);

    // frames, in the middle of the page; higher ones scroll
    public const float Window = 980;
    public const float Popup = 900;
    public const float HighestFrame = 1560;
    public const float Toast = 860;
    public const float ToastHeight = 150;
    public const float Tooltip = 640;
    public const float Menu = 460;

    // corners
    public const float Medium = 32;
    public const float Large = 52;

    /// <summary>Thickness of what can be pressed.</summary>
    public const float Lip = 12;

    // sizes of letters
    public const float Title = 76;
    public const float Head = 52;
    public const float Label = 40;
    public const float Body = 32;
    public const float Note = 27;

    /// <summary>Smaller ones need dark ink on most colours: white is for headings and buttons.</summary>
    public const float LeastWhite = 36;
}
