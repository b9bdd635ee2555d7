namespace Vorn.Tiel.Platform.Look;

using static Form;

/// <content>What cards do, and what is counted.</content>
public static partial class Icons
{
    public static readonly Icon Shield = Thing(p =>
    {
        p.Toon(Svg("M0-46Q20-34 39-34Q42 24 0 47Q-42 24-39-34Q-20-34 0-46Z"), Steel);
        p.Fill(Svg("M0-33Q15-25 28-24Q28 16 0 33Z"), White);
    });

    public static readonly Icon Heart = Thing(p =>
        p.Toon(Svg("M0 42C-24 24-46 8-46-14C-46-42-12-46 0-22C12-46 46-42 46-14C46 8 24 24 0 42Z"), Red)
    );

    public static readonly Icon Star = Thing(p => p.Toon(Burst(0, 3, 47, 5, 0.55f, 0, 8), Gilt));

    public static readonly Icon Flame = Thing(p =>
    {
        p.Toon(
            Svg("M4-47C12-26 40-14 36 16C34 36 18 46 0 46C-20 46-36 34-36 12C-36-6-24-12-20-28C-12-24-8-18-8-12C2-20 6-32 4-47Z"),
            C(0xFF7A2E)
        );
        p.Fill(Svg("M2-6C6 6 20 10 18 24C16 36 8 40 0 40C-10 40-18 34-18 22C-18 12-8 10-6 2C-2 4 0 0 2-6Z"), Butter);
    });

    public static readonly Icon Flake = Thing(p =>
    {
        Arms(19, Theme.Ink);
        Arms(9, C(0x8FE9FF));

        void Arms(float width, SkiaSharp.SKColor colour)
        {
            for (var i = 0; i < 6; i++)
                using (p.At(0, 0, 1, i * 60))
                {
                    p.Stroke(width, colour, 0, 0, 0, -40);
                    p.Stroke(width, colour, -13, -36, 0, -22, 13, -36);
                }
        }
    });

    public static readonly Icon Bolt = Thing(p => p.Toon(Poly(6, 14, -48, -32, 8, -4, 8, -14, 48, 32, -12, 5, -12), C(0xFFD91F)));

    public static readonly Icon Drop = Thing(p =>
    {
        p.Toon(Svg("M0-47C12-24 36-6 36 14C36 34 20 46 0 46C-20 46-36 34-36 14C-36-6-12-24 0-47Z"), Leaf);
        p.Fill(Oval(-13, 14, 7, 12), White.WithAlpha(170));
    });

    public static readonly Icon Target = Thing(p =>
    {
        p.Toon(Disc(0, 0, 43), Red);
        p.Fill(Disc(0, 0, 30), White);
        p.Fill(Disc(0, 0, 17), Red);
        p.Fill(Disc(0, 0, 6), White);
    });

    public static readonly Icon Clock = Thing(p =>
    {
        p.Toon(Disc(0, 3, 41), White);
        p.Toon(Box(-9, -49, 18, 13, 4), Amber, 5);
        p.Stroke(8, Theme.Ink, 0, -17, 0, 4, 15, 12);
    });

    /// <summary>Points up to the left: here!</summary>
    public static readonly Icon Pointer = Thing(p =>
        p.Toon(Poly(9, -45, -45, 24, -45, 6, -23, 45, 16, 16, 45, -23, 6, -45, 24), Theme.Go.Base)
    );

    /// <summary>The mouse above what acts: the tip of its finger presses.</summary>
    public static readonly Icon Hand = Thing(p =>
    {
        using var finger = Box(-18, -47, 20, 66, 10);
        using var thumb = Poly(7, -18, -4, -18, 26, -40, 2, -30, -8);
        using var palm = Box(-18, -12, 56, 58, 20);
        using var open = finger.Op(thumb, SkiaSharp.SKPathOp.Union);
        p.Toon(open.Op(palm, SkiaSharp.SKPathOp.Union), White, 7);
        p.Stroke(5, Theme.Ink, 2, -10, 2, 8);
        p.Stroke(5, Theme.Ink, 20, -10, 20, 8);
    });

    /// <summary>The same hand while it carries something.</summary>
    public static readonly Icon Fist = Thing(p =>
    {
        p.Toon(Box(-34, -28, 70, 62, 22), White, 7);
        p.Stroke(5, Theme.Ink, -16, -26, -16, -4);
        p.Stroke(5, Theme.Ink, 1, -26, 1, -4);
        p.Stroke(5, Theme.Ink, 18, -26, 18, -4);
        p.Stroke(5, Theme.Ink, -30, 10, -2, 10);
    });

    public static readonly Icon Skull = Thing(p =>
    {
        p.Toon(
            Svg("M0-44C-28-44-42-26-42-4C-42 12-34 20-24 24V38Q-24 44-18 44H18Q24 44 24 38V24C34 20 42 12 42-4C42-26 28-44 0-44Z"),
            White
        );
        p.Fill(Oval(-16, -2, 10, 12), Theme.Ink);
        p.Fill(Oval(16, -2, 10, 12), Theme.Ink);
        p.Fill(Poly(2, 0, 12, 6, 22, -6, 22), Theme.Ink);
    });
}
