namespace Vorn.Tiel.Platform.Look;

using System;
using System.Collections.Concurrent;
using System.Globalization;
using System.Linq;
using SkiaSharp;
using Vorn.Tiel.Platform.Text;
using static Form;

/// <summary>
/// Pictures whose names follow a rule: "card_icon_14040", "Icon_Star_03", "attr_critical_rate". They are put together from
/// figures, signs and colours, so that every row of every table has one.
/// </summary>
internal static class NamedIcons
{
    /// <summary>Bands up to this one are arenas, the next ones leagues.</summary>
    private const int Arenas = 13;
    private const int Leagues = 9;

    private static readonly ConcurrentDictionary<string, Icon?> Made = new();

    /// <summary>Names that begin so tell in words what something does.</summary>
    private static readonly string[] Deeds = ["attr", "buff", "mastery", "usable", "challenge", "racemission", "raid"];

    /// <param name="plain">Without underscores and in small letters.</param>
    public static Icon? Find(string name, string plain) => Made.GetOrAdd(plain, static (p, n) => Make(n, p), name);

    private static Icon? Make(string name, string plain)
    {
        if (SignFile.Current.Aliases.TryGetValue(plain, out var other))
            return Icons.Find(other);
        if (plain == "arena")
            return new Icon(name, static (pen, _) => Arena(pen, ""), false);

        foreach (var end in new[] { "mini", "small", "wide", "skill", "skillinfo", "none" })
            if (plain.EndsWith(end, StringComparison.Ordinal) && char.IsDigit(plain[^(end.Length + 1)]))
                return Make(name, plain[..^end.Length]);

        var family = plain.TrimEnd("0123456789".ToCharArray());
        var number = family.Length < plain.Length ? int.Parse(plain.AsSpan(family.Length), CultureInfo.InvariantCulture) : -1;
        if (number >= 0 && Numbered(family, number) is { } paint)
            return new Icon(name, (pen, _) => paint(pen), false);

        return Deeds.Any(d => plain.StartsWith(d, StringComparison.Ordinal))
            ? new Icon(name, (pen, _) => Deed(pen, name.ToLowerInvariant(), plain), false)
            : null;
    }

    private static Action<Pen>? Numbered(string family, int number)
    {
        var hue = Theme.Grades[Math.Clamp(number, 0, 5)];
        return family switch
        {
            "cardicon" or "cardimg" or "cardlive" or "mobicon" or "mobimg" or "card" or "mob" => p => Figure(p, number),
            "cardskin" or "cardskinicon" or "cardskinimg" => p => Figure(p, 14_000 + number % 60),
            "battleskin" or "battleskinicon" or "battleskinimg" => p => Ground(p, number),
            "emote" or "emoteicon" => p => Emotes.Draw(p, number, 0, 0, 100, 0.1f),
            "star" => p => Counted(p, Icons.Star, number),
            "band" or "bandicon" => number <= Arenas ? p => Arena(p, $"{number}") : p => League(p, number - Arenas),
            "league" => number is > 0 and <= Leagues ? p => League(p, number) : null,
            "power" or "ingamepower" => p => Battery(p, number),
            "cardgrade" or "framegrade" or "framewidegrade" => p => Card(p, hue, "star"),
            "imgcardback" or "rcard" => p => Card(p, hue, "question"),
            "cardselect" or "rdcard" or "dcard" => p => Card(p, hue, "hand"),
            "jokercard" => p => Card(p, hue, "crown"),
            "runetype" => p => Rune(p, number, ""),
            "rrunetype" => p => Rune(p, number, "question"),
            "rdrunetype" or "drunetype" => p => Rune(p, number, "hand"),
            "buffgrade" => p => Plate(p, hue, "up"),
            "crowngrade" => p => Crown(p, hue, number),
            "medal" => p => Medal(p, number),
            "imgclanmark" => p => ClanMark(p, number),
            "box" or "shopbox" => p => Icons.Boxes[Icons.GetBoxColour(number)].Paint(p, 0, 0, 100, Theme.Ink),
            "gems" => p => Icons.PaintHeap(p, Icons.Gem, Theme.Cards, number),
            "coins" => p => Icons.PaintHeap(p, Icons.Gold, Theme.Good, number),
            "product" => p => Icons.PaintGift(p, Parts.Areas[number % 5].Hue),
            "uipushnum" => p => p.Text($"{number}", 0, 4, new TextStyle(100, SKColors.White, Face.Fast, 8), HorizontalAlign.Centre),
            "season" or "seasonbanner" or "seasonpass" => p => Season(p, number, family == "seasonpass"),
            "levelpass" or "leaguepass" => p => Counted(p, Icons.Pass, number),
            _ => null,
        };
    }

    /// <summary>A sign on a plate, and an arrow where something rises or falls.</summary>
    private static void Deed(Pen p, string name, string plain)
    {
        var words = name.Split('_');
        var found = SignFile.Current.Words.FirstOrDefault(w => words.Contains(w.Word));
        if (found.Sign is null)
        {
            // a name that says nothing still has a sign of its own
            var chance = Chance.Of(plain);
            found = new SignWord("", FigureNames.Signs[chance % (FigureNames.Signs.Length - 1)], Parts.Areas[chance / 64 % 5].Hue);
        }

        Plate(p, found.Hue, found.Sign);
        if (words.Any(w => w is "up" or "add" or "increase" or "more"))
            Arrow(p, Icons.Up, Theme.Good);
        else if (words.Any(w => w is "down" or "reduce" or "decrease" or "less" or "ban"))
            Arrow(p, words.Contains("ban") ? Icons.Close : Icons.Down, Theme.Bad);
    }

    private static void Arrow(Pen p, Icon icon, Hue hue)
    {
        p.Toon(Disc(29, 29, 17), hue.Base, 4);
        icon.Paint(p, 29, 29, 24, SKColors.White);
    }

    private static void Plate(Pen p, Hue hue, string sign)
    {
        p.Toon(Box(-41, -41, 82, 82, 24), hue.Base);
        p.Emblem(sign, 0, 0, 26, hue.Text);
    }

    private static void Figure(Pen p, int id) => p.Figure(id, 0, 44, Figures.RoleOf(id) == 6 ? 36 : 44);

    /// <summary>The board of a battle in the colours of a skin.</summary>
    private static void Ground(Pen p, int skin)
    {
        var hue = GroundSkin.Find($"battle_skin_{skin}_Bottom")?.Hue ?? Theme.Off;
        p.Toon(Box(-47, -37, 94, 74, 16), hue.Base);
        p.Fill(Box(-37, -27, 74, 54, 9), Theme.Paper);
        for (var cell = 0; cell < 6; cell++)
            p.Fill(Box(-32 + cell % 3 * 22, -22 + cell / 3 * 23, 20, 21, 5), cell % 2 == 0 ? hue.Light : hue.Base);
    }

    private static void Counted(Pen p, Icon icon, int number)
    {
        icon.Paint(p, 0, 0, 100, Theme.Ink);
        p.Text($"{number}", 0, 6, new TextStyle(40, SKColors.White, Face.Loud, 5), HorizontalAlign.Centre);
    }

    private static void Card(Pen p, Hue hue, string sign)
    {
        p.Toon(Box(-33, -44, 66, 88, 13), hue.Base);
        p.Emblem(sign, 0, 0, 21, hue.Text);
    }

    private static void Rune(Pen p, int type, string sign)
    {
        Hue[] hues = [Theme.Off, Theme.Bad, Theme.Event, Theme.Battle, Theme.Cards, Theme.Go];
        string[] own = ["ring", "fang", "target", "bolt", "star", "die"];
        var i = Math.Clamp(type, 0, 5);
        p.Toon(Gon(0, 0, 46, 6, 0, 9), hues[i].Base);
        p.Toon(Gon(0, 0, 30, 6, 0, 6), hues[i].Light, 0);
        p.Emblem(sign.Length > 0 ? sign : own[i], 0, 0, 18, Theme.Ink);
    }

    private static void Battery(Pen p, int power)
    {
        p.Toon(Box(-10, -48, 20, 12, 4), Theme.Off.Deep, 4);
        p.Toon(Box(-24, -40, 48, 84, 12), Theme.Night.Light);
        for (var i = 0; i < power; i++)
            p.Fill(Box(-16, 25 - i * 18, 32, 13, 4), Theme.Good.Light);
    }

    private static void Crown(Pen p, Hue hue, int grade)
    {
        if (grade == 0)
        {
            Icons.Crown.Paint(p, 0, 0, 100, Theme.Ink);
            return;
        }

        p.Toon(Poly(7, -36, 32, -46, -22, -20, -2, 0, -38, 20, -2, 46, -22, 36, 32), hue.Base);
        p.Fill(Box(-28, 16, 56, 9, 4), hue.Deep);
        p.Emblem("star", 0, 2, 9, SKColors.White);
    }

    /// <summary>White, because whoever shows it gives it the colour of the arena.</summary>
    private static void Arena(Pen p, string number)
    {
        p.Toon(Svg("M-37-40Q0-50 37-40L37 6Q34 34 0 47Q-34 34-37 6Z"), SKColors.White);
        p.Fill(Svg("M0-37Q22-37 28-34L28 5Q24 26 0 36Z"), new SKColor(0x22000000));
        p.Text(number, 0, 0, new TextStyle(number.Length > 1 ? 44 : 54, SKColors.White, Face.Loud, 6), HorizontalAlign.Centre);
    }

    /// <summary>A crowned plate with one more star for every third, and a colour that grows warmer.</summary>
    private static void League(Pen p, int league)
    {
        var hue = Theme.Grades[Math.Clamp(1 + (league - 1) / 2, 1, 5)];
        p.Toon(Gon(0, 9, 38, 8, MathF.PI / 8, 6), hue.Base);
        p.Fill(Gon(0, 9, 26, 8, MathF.PI / 8, 4), hue.Light);
        p.Text($"{league}", 0, 12, new TextStyle(40, SKColors.White, Face.Loud, 5), HorizontalAlign.Centre);
        p.Toon(Poly(4, -24, -22, -28, -46, -12, -36, 0, -50, 12, -36, 28, -46, 24, -22), Theme.Go.Base, 4);
    }

    /// <summary>A season has a champion; its pass lies before them.</summary>
    private static void Season(Pen p, int season, bool isPass)
    {
        p.Figure(15_001 + (season + 4) % 5, 0, 46, 44);
        if (isPass)
            Icons.Pass.Paint(p, 26, 28, 44, Theme.Ink);
    }

    /// <param name="place">None if the medal is for several places.</param>
    private static void Medal(Pen p, int place)
    {
        var colour = place switch
        {
            1 => 0xFFFFC21A,
            2 => 0xFFC9D3E6,
            _ => 0xFFD9905A,
        };
        p.Toon(Poly(4, -26, -46, -4, -46, 10, 0, -12, 6), Theme.Battle.Base);
        p.Toon(Poly(4, 26, -46, 4, -46, -10, 0, 12, 6), Theme.Shop.Base);
        p.Toon(Disc(0, 16, 30), new SKColor(colour));
        if (place > 0)
            p.Text($"{place}", 0, 17, new TextStyle(36, SKColors.White, Face.Loud, 4), HorizontalAlign.Centre);
    }

    /// <summary>Fifty marks out of ten colours and all signs.</summary>
    private static void ClanMark(Pen p, int number)
    {
        Hue[] hues =
        [
            Theme.Clan,
            Theme.Battle,
            Theme.Cards,
            Theme.Shop,
            Theme.Event,
            Theme.Grades[4],
            Theme.Good,
            Theme.Night,
            Theme.Go,
            Theme.Silver,
        ];
        var hue = hues[number % hues.Length];
        p.Toon(Svg("M-37-40Q0-50 37-40L37 6Q34 34 0 47Q-34 34-37 6Z"), hue.Base);
        p.Fill(Svg("M0-37Q22-37 28-34L28 5Q24 26 0 36Z"), hue.Light);
        p.Emblem(FigureNames.Signs[number * 7 % (FigureNames.Signs.Length - 1)], 0, -3, 22, hue.Text);
    }
}
