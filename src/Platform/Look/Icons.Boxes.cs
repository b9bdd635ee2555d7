namespace Vorn.Tiel.Platform.Look;

using System.Collections.Generic;
using System.Linq;
using static Form;

/// <content>The boxes that hold rewards. They sleep until they may be opened.</content>
public static partial class Icons
{
    /// <summary>A closed, sleeping box in the colour of a grade: "Box0" to "Box5".</summary>
    public static readonly IReadOnlyList<Icon> Boxes = [.. Theme.Grades.Select((hue, grade) => MakeBox("Box" + grade, hue, false))];

    /// <summary>A closed box that may be opened: "ReadyBox0" to "ReadyBox5".</summary>
    public static readonly IReadOnlyList<Icon> ReadyBoxes =
    [
        .. Theme.Grades.Select((hue, grade) => MakeBox("ReadyBox" + grade, hue, true)),
    ];

    /// <summary>The lower half of a ready box, for when it opens: "BoxBody0" to "BoxBody5".</summary>
    public static readonly IReadOnlyList<Icon> BoxBodies =
    [
        .. Theme.Grades.Select((hue, grade) => new Icon("BoxBody" + grade, (p, _) => PaintBody(p, hue, true), false)),
    ];

    /// <summary>The lid, its lower edge on the origin: "BoxLid0" to "BoxLid5".</summary>
    public static readonly IReadOnlyList<Icon> BoxLids =
    [
        .. Theme.Grades.Select((hue, grade) => new Icon("BoxLid" + grade, (p, _) => PaintLid(p, hue), false)),
    ];

    /// <summary>The colour of a type of boxes, as a place in these lists: the dearer a box, the rarer its colour.</summary>
    public static int GetBoxColour(int type) =>
        type switch
        {
            5 or 12 or 23 or 31 => 3,
            6 or 10 or 24 or 32 => 4,
            9 or 21 => 5, // luck, and the card of the day
            _ => 2,
        };

    private static Icon MakeBox(string name, Hue hue, bool isReady) =>
        new(
            name,
            (p, _) =>
            {
                PaintBody(p, hue, isReady);
                using (p.At(0, -12))
                    PaintLid(p, hue);
            },
            false
        );

    private static void PaintBody(Pen p, Hue hue, bool isAwake)
    {
        p.Toon(Poly(9, -39, -12, 39, -12, 34, 44, -34, 44), hue.Base);
        for (var side = -1; side <= 1; side += 2)
        {
            if (isAwake)
            {
                p.Fill(Oval(side * 18, 13, 5.5f, 7.5f), Theme.Ink);
                p.Fill(Disc(side * 18 - 1.8f, 10, 2.6f), White);
            }
            else
            {
                p.Line(Svg($"M{side * 18 - 6} 13Q{side * 18} 19 {side * 18 + 6} 13"), 4);
            }

            p.Fill(Oval(side * 25, 24, 5, 3.2f), Rose.WithAlpha(150));
        }

        if (!isAwake)
        {
            p.Line(Svg("M-3 27H3"), 4);
            return;
        }

        using var mouth = Svg("M-8 22H8Q7 34 0 34Q-7 34-8 22Z");
        p.Fill(mouth, Theme.Ink);
        using (p.Clip(mouth))
            p.Fill(Disc(0, 35, 5.5f), Rose);
    }

    private static void PaintLid(Pen p, Hue hue)
    {
        p.Toon(Svg("M-45 2V-12Q-45-32-23-32H23Q45-32 45-12V2Q45 7 40 7H-40Q-45 7-45 2Z"), hue.Light);
        p.Fill(Poly(2, -9, -29, 9, -29, 9, 4, -9, 4), hue.Tint);
        p.Toon(Gon(0, 4, 12, 6, 0, 4), Gilt, 5);
    }
}
