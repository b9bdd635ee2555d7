namespace Vorn.Tiel.Platform.Look;

using SkiaSharp;
using Vorn.Tiel.Platform.Text;
using static Form;

/// <summary>All parts on one page.</summary>
internal static class PartsSheet
{
    public const int Height = 3620;
    private static readonly TextStyle Head = new(Theme.Head, Theme.Ink, Face.Fast);
    private static readonly TextStyle Note = new(Theme.Note, Theme.Quiet);
    private static readonly TextStyle Label = new(Theme.Label, Theme.Ink, Face.Loud);
    private static readonly TextStyle Body = new(Theme.Body, Theme.Ink);

    public static void Draw(Pen p)
    {
        p.Flat(Rect(0, 0, 2160, Height), Theme.Paper, 0);
        Colours(p, 80, 70);
        Letters(p, 1140, 70);
        Buttons(p, 80, 760);
        Choices(p, 1140, 760);
        Grounds(p, 80, 1560);
        Notes(p, 1140, 1560);
        MoreChoices(p, 80, 2300);
        Signs(p, 80, 2620);
    }

    private static void Colours(Pen p, float x, float y)
    {
        p.Text("Colours", x, y + 20, Head);
        string[] areas = ["Shop", "Cards", "Battle", "Clan", "Events"];
        string[] grades = ["Common", "Rare", "Epic", "Legendary", "Champion"];
        (string, Hue)[] meanings =
        [
            ("Main action", Theme.Go),
            ("Good", Theme.Good),
            ("Bad, new", Theme.Bad),
            ("Night", Theme.Night),
            ("Not now", Theme.Off),
        ];
        for (int i = 0; i < 5; i++)
        {
            Show(i, 0, areas[i], Parts.Areas[i].Hue);
            Show(i, 1, meanings[i].Item1, meanings[i].Item2);
            Show(i, 2, grades[i], Theme.Grades[i + 1]);
        }

        void Show(int column, int row, string name, Hue hue)
        {
            float left = x + column * 196;
            float top = y + 76 + row * 194;
            using (p.Clip(Box(left, top, 176, 132, 30)))
            {
                p.Flat(Rect(left, top, 176, 132), hue.Base, 0);
                p.Flat(Rect(left, top, 60, 44), hue.Tint, 0);
                p.Flat(Rect(left, top + 44, 60, 44), hue.Light, 0);
                p.Flat(Rect(left, top + 88, 60, 44), hue.Deep, 0);
            }

            p.Text(name, left + 4, top + 156, Note.In(Theme.Ink));
        }
    }

    private static void Letters(Pen p, float x, float y)
    {
        p.Text("Type", x, y + 20, Head);
        p.Text("1,280!", x, y + 140, new TextStyle(Theme.Mega, Theme.Ink, Face.Fast));
        p.Text("Mega 150", x + 940, y + 140, Note, HorizontalAlign.Right);
        (TextStyle Style, string Text, string Name)[] lines =
        [
            (new TextStyle(Theme.Title, Theme.Ink, Face.Loud), "Prism Fox 프리즘", "Title 76"),
            (Head, "Today 오늘", "Head 52, fast"),
            (Label, "Upgrade 8,000 강화", "Label 40, loud"),
            (Body, "Splits each shot. Größer. 세 갈래.", "Body 32"),
            (Note, "Ends in 2 hours", "Note 27"),
        ];
        for (int i = 0; i < lines.Length; i++)
        {
            p.Text(lines[i].Text, x, y + 262 + i * 78, lines[i].Style);
            p.Text(lines[i].Name, x + 940, y + 262 + i * 78, Note, HorizontalAlign.Right);
        }
    }

    private static void Buttons(Pen p, float x, float y)
    {
        p.Text("Buttons", x, y + 20, Head);
        string[] names = ["Rest", "Pressed", "Not now"];
        for (int i = 0; i < 3; i++)
        {
            var state = (State)i;
            float left = x + i * 316;
            p.Text(names[i], left + 140, y + 84, Note, HorizontalAlign.Centre);
            p.Button(Rect(left, y + 116, 290, 124), "Battle", Theme.Go, state: state, size: 52);
            p.Button(Rect(left, y + 268, 290, 104), "Cancel", Theme.Plain, state: state);
            p.Button(Rect(left, y + 400, 290, 104), "Get", Theme.Good, Icons.Check, state);
            p.Sign(Rect(left, y + 532, 104, 104), Icons.Mail, Theme.Plain, state: state, fill: 0.68f);
            p.Sign(Rect(left + 130, y + 532, 104, 104), Icons.Close, Theme.Bad, state: state, fill: 0.5f);
        }

        p.Button(Rect(x, y + 664, 450, 96), "Verbesserung abschließen", Theme.Cards);
        p.Button(Rect(x + 476, y + 664, 446, 96), "전투 시작하기", Theme.Battle, Icons.Play);
    }

    private static void Choices(Pen p, float x, float y)
    {
        var white = new TextStyle(36, SKColors.White, Face.Loud);
        p.Text("Tabs, bars, marks", x, y + 20, Head);
        p.Fill(Box(x, y + 70, 940, 200, 44), Theme.Cards.Light, Theme.Cards.Base);
        p.Tabs(Rect(x + 24, y + 92, 892, 84), Theme.Cards, 1, "Deck", "Runes", "Emotes", "Skins");
        p.Countdown("6h 12m", x + 36, y + 224, white);
        p.Amount(Icons.Ticket, "3 / 5", x + 900, y + 224, white, HorizontalAlign.Right);

        p.Bar(Rect(x + 8, y + 304, 430, 44), 0.7f, Theme.Battle, "14 / 20");
        p.Bar(Rect(x + 8, y + 376, 430, 44), 1, Theme.Good, "Ready");
        p.Bar(Rect(x + 8, y + 448, 430, 24), 0.35f, Theme.Bad);
        p.Toggle(x + 500, y + 328, 1);
        p.Toggle(x + 660, y + 328, 0);
        p.Badge(x + 516, y + 420);
        p.Badge(x + 570, y + 420, "3");
        p.Badge(x + 636, y + 420, "!");
        p.Badge(x + 716, y + 420, "99+");
        p.Level("Lv.12", x + 850, y + 420, 36);

        float left = x + 4;
        string[] grades = ["Common", "Rare", "Epic", "Legendary", "Champion"];
        for (int i = 0; i < grades.Length; i++)
            left += p.Tag(grades[i], left, y + 526, Theme.Grades[i + 1]) + 18;
        p.Purse(Rect(x + 30, y + 590, 330, 64), Icons.Gold, "128,450");
        p.Purse(Rect(x + 430, y + 590, 260, 64), Icons.Soul, "940", false);
        p.Input(Rect(x, y + 676, 690, 80), Theme.Cards, false);
        p.Icon(Icons.Search, x + 46, y + 716, 42, Theme.Quiet);
        p.Text("#K4Q9", x + 90, y + 716, Body);
        p.Sign(Rect(x + 716, y + 672, 88, 88), Icons.Back, Theme.Plain, fill: 0.5f);
        p.Sign(Rect(x + 826, y + 672, 88, 88), Icons.Next, Theme.Plain, fill: 0.5f);
    }

    private static void Grounds(Pen p, float x, float y)
    {
        p.Text("Grounds and cards", x, y + 20, Head);
        using (p.Clip(Box(x, y + 70, 940, 300, 52)))
            p.Field(Theme.Clan, Rect(x, y + 70, 940, 300));
        p.Paper(Rect(x + 36, y + 106, 420, 228), Theme.Clan);
        p.Text("Paper", x + 72, y + 150, Label);
        p.Well(Rect(x + 72, y + 190, 348, 110));
        p.Text("Well", x + 104, y + 245, Note);
        p.Block(Rect(x + 500, y + 106, 190, 228), Theme.Plain);
        p.Text("Block", x + 595, y + 212, Label, HorizontalAlign.Centre);
        p.Block(Rect(x + 716, y + 106, 190, 228), Theme.Event);
        p.Text("Block", x + 811, y + 212, Label.In(SKColors.White), HorizontalAlign.Centre);

        int[] cards = [11001, 12009, 13018, 14014, 15003, 14040];
        for (int i = 0; i < cards.Length; i++)
            p.Card(Rect(x + i * 158, y + 440, 140, 170), cards[i], i < 5 ? $"Lv.{12 - i}" : "", i < 5);
    }

    private static void Notes(Pen p, float x, float y)
    {
        p.Text("Rows and notes", x, y + 20, Head);
        p.Row(Rect(x, y + 76, 940, 124), Icons.Quest, "Defeat 300 mobs", "212 / 300", free: 200);
        p.Amount(Icons.Gold, "200", x + 900, y + 138, Label, HorizontalAlign.Right);
        p.Row(Rect(x, y + 216, 940, 124), Icons.Ranking, "Mirabel", "Rank 18, your place", true);
        p.Amount(Icons.Crown, "4,812", x + 900, y + 278, Label, HorizontalAlign.Right);
        p.Toast(Rect(x, y + 372, 940, 130), Icons.Friends, "Pip invites you", "Team battle, 0:24 left", Theme.Event, 250);
        p.Button(Rect(x + 700, y + 388, 210, 96), "Join", Theme.Go);
        p.Tooltip(Rect(x, y + 552, 440, 118), "Opens when you win at wave 20.", Tail.Up, x + 90);
        for (int i = 0; i < 4; i++)
            p.Icon(i == 3 ? Icons.ReadyBoxes[4] : Icons.Boxes[i + 1], x + 540 + i * 118, y + 610, 108);
    }

    private static void MoreChoices(Pen p, float x, float y)
    {
        p.Text("To set and to write", x, y + 20, Head);
        p.Input(Rect(x, y + 76, 460, 80), Theme.Cards, true);
        p.Text("Mirabel", x + 34, y + 116, Body);
        p.Slider(Rect(x + 500, y + 84, 440, 64), 0.6f, Theme.Battle);
        p.Tick(Rect(x, y + 186, 64, 64), true);
        p.Tick(Rect(x + 92, y + 186, 64, 64), false);
        p.Portrait(14011, x + 240, y + 218, 44);
        p.Busy(x + 400, y + 230, 0.35f, Theme.Cards.Base);
        p.Splash(x + 580, y + 214, 62, "New!");
        p.Sticker(Icons.Swords, x + 740, y + 214, 100, 8, Theme.Go.Deep);
        p.Deal(Rect(x + 1060, y + 76, 320, 160), "Upgrade", Icons.Gold, "8,000", Theme.Go);
        p.Message(Rect(x + 1420, y + 96, 250, 82), Theme.Clan, false);
        p.Text("Well played!", x + 1452, y + 137, Body);
        p.Message(Rect(x + 1720, y + 96, 220, 82), Theme.Clan, true);
        p.Text("Thanks!", x + 1752, y + 137, Body.In(SKColors.White));
        p.Banner(Rect(x + 1420, y + 200, 520, 150), "season_banner_1");
    }

    private static void Signs(Pen p, float x, float y)
    {
        p.Text("Signs", x, y + 20, Head);
        int i = 0;
        foreach (string name in Icons.Names)
        {
            float left = x + 54 + i % 16 * 128;
            float top = y + 120 + i / 16 * 148;
            p.Icon(Icons.Find(name)!, left, top, 88);
            p.Text(name, left, top + 72, Note.At(22), HorizontalAlign.Centre, 122);
            i++;
        }
    }
}
