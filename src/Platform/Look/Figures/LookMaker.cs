namespace Vorn.Tiel.Platform.Look;

using System;
using System.Numerics;

/// <summary>Makes up a look for an id that nobody has drawn yet. The number tells what it is and how rare; the rest is chance, but always the same.</summary>
internal static class LookMaker
{
    private const int FirstCard = 10_000;
    private const int FirstTower = 20_000;
    private static readonly string[] CardBodies = ["bird", "beast", "toad", "bug", "fish", "thing", "person"];

    public static FigureLook Make(int id)
    {
        var dice = new Dice(id);
        var grade = id < FirstCard ? 1 : Math.Clamp(id / 1000 % 10, 1, 5);
        var isTower = id >= FirstTower;
        var body =
            id < FirstCard ? "mob"
            : isTower ? "tower"
            : dice.Of(CardBodies);
        var hue = dice.Next();
        var main = Colour(hue, 0.45f + 0.35f * dice.Next(), 0.42f + 0.2f * dice.Next());
        var second = Colour(hue + (dice.Next() < 0.5f ? 0.08f : 0.45f), 0.7f, 0.82f);
        return new FigureLook(
            id,
            body,
            main,
            second,
            Parts(dice, body, grade),
            body == "mob" ? "none" : FigureNames.Signs[dice.Below(FigureNames.Signs.Length - 1)],
            grade,
            isTower ? 6 : 1 + dice.Below(5)
        );
    }

    /// <summary>What makes the body itself, something on the head, and for each grade one thing more.</summary>
    private static string[] Parts(Dice dice, string body, int grade)
    {
        var own = body switch
        {
            "thing" => dice.Of(FigureNames.Things),
            "tower" => dice.Of(FigureNames.Roofs),
            "person" => dice.Of(["hair", "imp", "hair"]),
            "beast" => dice.Of(FigureNames.Tails),
            "mob" => dice.Of(FigureNames.Horns),
            _ => dice.Of(FigureNames.Skins),
        };
        var onHead = body switch
        {
            "beast" => dice.Of(FigureNames.Ears),
            "person" => dice.Of(FigureNames.Hats),
            "tower" or "mob" => "none",
            _ => dice.Of(FigureNames.Horns),
        };
        string[] all = [own, onHead, dice.Of(FigureNames.Tools), dice.Of(FigureNames.Backs), "crown"];
        var count = body is "tower" or "mob" ? 1 : Math.Min(1 + grade, all.Length);
        return Array.FindAll(all[..count], p => p != "none");
    }

    private static Vector3 Colour(float hue, float saturation, float lightness)
    {
        var strength = saturation * MathF.Min(lightness, 1 - lightness);
        return new Vector3(Channel(0), Channel(8), Channel(4));

        float Channel(int shift)
        {
            var k = (shift + hue * 12) % 12;
            return lightness - strength * MathF.Max(-1, MathF.Min(MathF.Min(k - 3, 9 - k), 1));
        }
    }

    /// <summary>The same throws for the same id, on every machine.</summary>
    private sealed class Dice(int id)
    {
        private uint state = (uint)id * 2654435761u + 1;

        public float Next()
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            return (state >> 8) / (float)(1 << 24);
        }

        public int Below(int count) => (int)(Next() * count);

        public string Of(string[] choices) => choices[Below(choices.Length)];
    }
}
