namespace Vorn.Tiel.Platform.Look;

using static Form;

/// <content>Where one can go.</content>
public static partial class Icons
{
    public static readonly Icon Shop = Thing(p =>
    {
        p.Toon(Box(-34, -8, 68, 52, 8), White);
        p.Fill(Box(-7, 12, 24, 32, 4), Theme.Shop.Light);
        p.Toon(Poly(6, -34, -42, 34, -42, 46, -8, -46, -8), Theme.Shop.Base);
        p.Fill(Poly(0, -12, -39, 10, -39, 14, -11, -16, -11), White);
        for (var i = 0; i < 4; i++)
            p.Toon(Disc(-34.5f + 23 * i, -7, 11), i % 2 == 0 ? Theme.Shop.Base : White, 4);
    });

    public static readonly Icon Cards = Thing(p =>
    {
        using (p.At(-12, 2, 1, -16))
            p.Toon(Box(-25, -37, 50, 74, 10), C(0xB9A6FF));
        using (p.At(12, 2, 1, 10))
        {
            p.Toon(Box(-27, -39, 54, 78, 10), White);
            p.Fill(Burst(0, 0, 20, 5, 0.5f, 0, 4), Theme.Cards.Base);
        }
    });

    public static readonly Icon Swords = Thing(p =>
    {
        for (var side = -1; side <= 1; side += 2)
            using (p.At(0, 0, 1, side * 42))
            {
                p.Toon(Poly(4, -8, 18, -8, -36, 0, -50, 8, -36, 8, 18), side < 0 ? C(0xDCE7F7) : White, depth: 0.2f);
                p.Toon(Box(-20, 15, 40, 11, 5), Gilt, 5);
                p.Toon(Box(-6, 25, 12, 22, 5), Red, 5);
            }
    });

    /// <summary>The shield of the arenas, with the crowns that lead through them.</summary>
    public static readonly Icon ArenaRoad = Thing(p =>
    {
        p.Toon(Svg("M-37-40Q0-50 37-40L37 6Q34 34 0 47Q-34 34-37 6Z"), Theme.Battle.Base);
        p.Fill(Svg("M0-37Q22-37 28-34L28 5Q24 26 0 36Z"), Theme.Battle.Light);
        Crown.Paint(p, 0, -3, 54, White);
    });

    public static readonly Icon Clan = Thing(p =>
    {
        p.Toon(Svg("M-37-40Q0-50 37-40L37 6Q34 34 0 47Q-34 34-37 6Z"), Theme.Clan.Base);
        p.Fill(Svg("M0-37Q22-37 28-34L28 5Q24 26 0 36Z"), Theme.Clan.Light);
        p.Fill(Burst(0, -1, 20, 5, 0.5f, 0, 4), White);
    });

    public static readonly Icon Event = Thing(p =>
    {
        p.Toon(Burst(0, 0, 48, 10, 0.74f, 0, 5), Theme.Event.Base);
        p.Fill(Poly(4, -12, -22, 24, 0, -12, 22), White);
    });

    public static readonly Icon Friends = Thing(p =>
    {
        p.Toon(Svg("M-6 40Q-6 6 20 6Q46 6 46 40Z"), C(0x8FD8FF));
        p.Toon(Disc(20, -13, 18), C(0xFFD9B0));
        p.Toon(Svg("M-46 42Q-46 4-14 4Q18 4 18 42Z"), Leaf);
        p.Toon(Disc(-14, -18, 21), C(0xFFD9B0));
    });

    public static readonly Icon Chat = Thing(p =>
    {
        p.Toon(Svg("M-30-38H30Q46-38 46-22V8Q46 24 30 24H-4L-24 44L-22 24H-30Q-46 24-46 8V-22Q-46-38-30-38Z"), White);
        for (var x = -20; x <= 20; x += 20)
            p.Fill(Disc(x, -7, 6.5f), Theme.Clan.Base);
    });

    /// <summary>Nobody talks.</summary>
    public static readonly Icon ChatBlock = Thing(p =>
    {
        Chat.Paint(p, 0, 0, 100, Theme.Ink);
        p.Stroke(24, Theme.Ink, -38, 38, 38, -44);
        p.Stroke(13, Red, -38, 38, 38, -44);
    });

    public static readonly Icon Mail = Thing(p =>
    {
        p.Toon(Box(-45, -32, 90, 64, 12), White);
        p.Line(Svg("M-38-24L0 8L38-24"), 5.5f);
        p.Toon(Disc(0, 9, 11), Red, 4);
    });

    public static readonly Icon Quest = Thing(p =>
    {
        p.Toon(Box(-34, -38, 68, 82, 12), White);
        p.Toon(Box(-17, -47, 34, 18, 7), Amber, 5);
        p.Stroke(9, Leaf, -17, 8, -4, 21, 18, -8);
    });

    public static readonly Icon Pass = Thing(p =>
    {
        using (p.At(0, 0, 1, 8))
        {
            p.Toon(Box(-34, -44, 68, 88, 13), Plum);
            p.Fill(Box(-26, 20, 52, 15, 5), C(0xC9B5FF));
            p.Toon(Burst(0, -10, 24, 5, 0.55f, 0, 5), Gilt, 4);
        }
    });

    public static readonly Icon Ranking = Thing(p =>
    {
        using var handles = Svg("M-22-30H-42Q-42 0-18 2M22-30H42Q42 0 18 2");
        p.Line(handles, 16);
        p.Line(handles, 6, Amber);
        p.Toon(Box(-20, 30, 40, 15, 6), Wood);
        p.Toon(Box(-7, 10, 14, 24, 2), Gilt);
        p.Toon(Svg("M-27-43H27Q29 16 0 18Q-29 16-27-43Z"), Gilt);
        p.Fill(Burst(0, -18, 13, 5, 0.5f, 0, 2), Amber);
    });

    public static readonly Icon Calendar = Thing(p =>
    {
        p.Toon(Box(-40, -34, 80, 76, 13), White);
        p.Fill(Svg("M-40-12V-22Q-40-34-28-34H28Q40-34 40-22V-12Z"), Red);
        p.Stroke(8, Theme.Ink, -18, -44, -18, -28);
        p.Stroke(8, Theme.Ink, 18, -44, 18, -28);
        p.Stroke(9, Leaf, -14, 14, -3, 25, 16, 2);
    });

    public static readonly Icon Guide = Thing(p =>
    {
        p.Toon(Svg("M0-34Q-22-46-44-36V32Q-22 24 0 36Q22 24 44 32V-36Q22-46 0-34Z"), White);
        p.Stroke(5, Theme.Ink, 0, -32, 0, 34);
        p.Fill(Burst(22, -3, 13, 5, 0.5f, 0, 2), Amber);
        p.Stroke(5, Theme.Rule.Shade(), -32, -14, -14, -17);
        p.Stroke(5, Theme.Rule.Shade(), -32, 2, -14, -1);
    });
}
