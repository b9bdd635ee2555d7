namespace Vorn.Tiel.Platform.Look;

using SkiaSharp;
using Vorn.Tiel.Platform.Text;
using static Form;

/// <summary>A page of an area as it should look: the collection.</summary>
internal static class CollectionSheet
{
    private static readonly int[] Deck = [24009, 14051, 14040, 12009, 14004, 13018];

    private static readonly int[] Owned =
    [
        14015,
        14014,
        14026,
        14005,
        14016,
        13021,
        13013,
        13003,
        13007,
        13010,
        12001,
        12003,
        12006,
        12010,
        12011,
        11001,
        11003,
        11005,
        11006,
        11011,
    ];

    public static void Draw(Pen p)
    {
        var label = new TextStyle(Theme.Label, Theme.Ink, Face.Loud);
        var white = label.In(SKColors.White);
        p.Field(Theme.Cards);
        p.TopBar("24", 0.62f, "128,450", "2,315");
        p.Tabs(Theme.TabRow, Theme.Cards, 0, "Deck", "Runes", "Emotes", "Skins");

        p.Paper(Rect(40, 250, 1000, 376), Theme.Cards);
        for (int i = 0; i < 5; i++)
        {
            float x = 112 + i * 92;
            bool isChosen = i == 1;
            p.Flat(Rect(x - 38, 280, 76, 62), isChosen ? Theme.Cards.Base : Theme.Mist, 22);
            if (i < 3)
                p.Text($"{i + 1}", x, 311, isChosen ? white : label.In(Theme.Quiet), HorizontalAlign.Centre);
            else
                p.Icon(Icons.Lock, x, 309, 32, Theme.Off.Deep);
        }

        p.Sign(Rect(836, 272, 80, 80), Icons.Copy, Theme.Plain);
        p.Sign(Rect(932, 272, 80, 80), Icons.Star, Theme.Plain, fill: 0.7f);
        for (int i = 0; i < Deck.Length; i++)
            p.Card(Rect(74 + i * 159.2f, 406, 136, 176), Deck[i], $"Lv.{12 - i}");

        p.Text("Collection", 44, 684, new TextStyle(Theme.Head, SKColors.White, Face.Fast));
        p.Text("86 / 137", 1036, 684, white, HorizontalAlign.Right);
        for (int i = 0; i < Owned.Length; i++)
        {
            var r = Column(i, 5, 768 + i / 5 * 264, 196);
            bool isReady = i % 4 == 0;
            p.Card(r, Owned[i], $"Lv.{11 - i / 3}", i < 17);
            p.Bar(
                Rect(r.Left + 8, r.Bottom + 28, r.Width - 16, 22),
                isReady ? 1 : i * 37 % 100 / 100f,
                isReady ? Theme.Good : Theme.Battle
            );
        }

        p.NavBar(1, "Cards", "2", "", "", "5", "!");
    }
}
