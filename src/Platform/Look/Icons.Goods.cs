namespace Vorn.Tiel.Platform.Look;

using Vorn.Tiel.Platform.Text;
using static Form;

/// <content>Money, and what can be won, bought and opened.</content>
public static partial class Icons
{
    public static readonly Icon Gold = Thing(p =>
    {
        p.Toon(Disc(0, 0, 43), Gilt);
        p.Toon(Disc(0, 0, 29), C(0xFFE071), 0);
        p.Fill(Burst(0, 1, 21, 5, 0.5f, 0, 4), Amber);
    });

    public static readonly Icon Gem = Thing(p =>
    {
        p.Toon(Poly(7, -26, -40, 26, -40, 46, -10, 0, 43, -46, -10), Sky, depth: 0.05f);
        p.Fill(Poly(3, -20, -32, 20, -32, 12, -11, -12, -11), C(0xC5F2FF));
        p.Fill(Poly(2, -14, -6, 14, -6, 0, 28), C(0x7BDDFF));
    });

    public static readonly Icon BloodGem = Thing(p =>
    {
        p.Toon(Poly(8, 0, -45, 34, -12, 22, 38, -22, 38, -34, -12), Red);
        p.Fill(Poly(3, 0, -33, 18, -10, 0, 26, -18, -10), C(0xFF9AA4));
    });

    public static readonly Icon Onyx = Thing(p =>
    {
        p.Toon(Gon(0, 0, 45, 6, 0, 8), C(0x3A2E66));
        p.Fill(Poly(3, 0, -32, 27, -16, 0, 0, -27, -16), C(0x8272C9));
        p.Fill(Poly(3, -27, -12, -3, 3, -3, 31, -27, 17), C(0x5A4A99));
    });

    public static readonly Icon Soul = Thing(p =>
    {
        p.Toon(
            Svg("M4-46C14-28 40-18 40 10C40 34 22 44 0 44C-22 44-40 34-40 10C-40-8-26-14-24-30C-14-26-10-20-8-14C2-22 6-34 4-46Z"),
            C(0x7DE3FF)
        );
        p.Fill(Oval(-13, 12, 7, 10), Theme.Ink);
        p.Fill(Oval(13, 12, 7, 10), Theme.Ink);
        p.Fill(Disc(-15, 8, 3), White);
        p.Fill(Disc(11, 8, 3), White);
        p.Fill(Oval(0, 27, 5, 4), Theme.Ink);
    });

    public static readonly Icon Experience = Thing(p =>
    {
        p.Toon(Burst(0, 2, 46, 5, 0.62f, 0, 10), C(0x5AD8FF));
        p.Text("XP", 0, 4, new TextStyle(30, White, Face.Loud, 4), HorizontalAlign.Centre);
    });

    public static readonly Icon Crown = Thing(p =>
    {
        p.Toon(Poly(7, -36, 32, -46, -22, -20, -2, 0, -38, 20, -2, 46, -22, 36, 32), Gilt);
        p.Fill(Box(-28, 16, 56, 9, 4), Amber);
        p.Fill(Disc(0, 3, 6), Red);
    });

    public static readonly Icon CrystalCrown = Thing(p =>
    {
        p.Toon(Poly(7, -36, 32, -46, -22, -20, -2, 0, -38, 20, -2, 46, -22, 36, 32), C(0x8FE9FF));
        p.Fill(Box(-28, 16, 56, 9, 4), C(0x35A8E8));
        p.Fill(Poly(1, 0, -8, 8, 3, 0, 14, -8, 3), White);
    });

    public static readonly Icon Ticket = Thing(p =>
    {
        using (p.At(0, 0, 1, -14))
        {
            using var left = Box(-46, -27, 92, 54, 10).Op(Disc(-46, 0, 10), SkiaSharp.SKPathOp.Difference);
            p.Toon(left.Op(Disc(46, 0, 10), SkiaSharp.SKPathOp.Difference), C(0xFF8A3C));
            p.Fill(Burst(2, 1, 17, 5, 0.5f, 0, 3), White);
            p.Stroke(4, White.WithAlpha(190), -26, -15, -26, 15);
        }
    });

    public static readonly Icon Banknote = Thing(p =>
    {
        using (p.At(0, 0, 1, -8))
        {
            p.Toon(Box(-46, -28, 92, 56, 10), C(0x4FCB7A));
            p.Fill(Disc(0, 0, 16), C(0xD9F7E2));
            p.Fill(Burst(0, 0.5f, 11, 5, 0.5f, 0, 2), C(0x1C9E50));
            p.Fill(Disc(-33, 0, 5), C(0xD9F7E2));
            p.Fill(Disc(33, 0, 5), C(0xD9F7E2));
        }
    });

    public static readonly Icon Mana = Thing(p =>
    {
        p.Toon(Disc(0, 0, 42), C(0x6C5CFF));
        p.Fill(Poly(4, 6, -28, -20, 6, -3, 6, -8, 28, 20, -7, 3, -7), C(0xFFE94A));
    });

    public static readonly Icon Joker = Thing(p =>
    {
        p.Toon(Box(-32, -44, 64, 88, 12), White);
        p.Fill(Burst(0, 0, 24, 5, 0.5f, 0, 4), Plum);
        p.Fill(Disc(-19, -31, 5), Red);
        p.Fill(Disc(19, 31, 5), Red);
    });

    public static readonly Icon Gift = Thing(p => PaintGift(p, new Hue(0, 0xFF86A8, 0xFF5C8A, 0)));

    internal static void PaintGift(Pen p, Hue paper)
    {
        using var bow = Svg("M0-26C-10-50-34-48-30-34C-28-26-10-26 0-26C10-26 28-26 30-34C34-48 10-50 0-26Z");
        p.Toon(Box(-36, -10, 72, 54, 10), paper.Base);
        p.Toon(Box(-43, -24, 86, 24, 9), paper.Light);
        p.Fill(Box(-9, -24, 18, 68, 2), Butter);
        p.Line(bow, 12);
        p.Line(bow, 6, Butter);
    }
}
