namespace Vorn.Tiel.Platform.Look;

using System;
using System.Linq;
using System.Numerics;
using static Shape;

/// <summary>One small sign for each way of acting, drawn within radius 1.</summary>
internal static class Emblems
{
    public static Shape Find(string name) =>
        name switch
        {
            "bolt" => Poly(0.15f, 0.95f, -0.55f, -0.1f, -0.05f, -0.1f, -0.2f, -0.95f, 0.6f, 0.25f, 0.08f, 0.25f, 0.45f, 0.95f),
            "flame" => Melt(0.3f, Drop(0, -0.1f, 0.85f), Drop(-0.4f, -0.3f, 0.5f)).Without(Drop(0.05f, -0.45f, 0.35f)),
            "flake" => Or([.. Enumerable.Range(0, 3).Select(i => Needle().Turn(i * 60))]),
            "drop" => Drop(0, -0.1f, 0.85f),
            "skull" => Or(Dot(0, 0.18f, 0.68f), Box(0, -0.5f, 0.34f, 0.32f, 0.1f))
                .Without(Or(Dot(0.27f, 0.12f, 0.19f).Twin(), Box(0, -0.7f, 0.05f, 0.16f), Poly(0, -0.08f, 0.1f, -0.26f, -0.1f, -0.26f))),
            "chain" => Or(Ring(-0.45f, 0.2f, 0.36f, 0.12f), Ring(0.45f, -0.2f, 0.36f, 0.12f), Box(0, 0, 0.4f, 0.1f).Turn(-24)),
            "coin" => Dot(0, 0, 0.88f).Without(Dot(0, 0, 0.68f).Without(Poly(0, 0.5f, 0.4f, 0, 0, -0.5f, -0.4f, 0))),
            "die" => Box(0, 0, 0.78f, 0.78f, 0.2f)
                .Without(Or(Dot(0, 0, 0.16f), Or(Dot(0.4f, 0.4f, 0.16f).Twin(), Dot(0.4f, -0.4f, 0.16f).Twin()))),
            "arrow" => Or(Box(0, -0.2f, 0.13f, 0.7f), Poly(0, 0.98f, 0.5f, 0.25f, -0.5f, 0.25f)).Turn(-45),
            "up" => Or(Poly(0, 0.95f, 0.75f, 0.15f, -0.75f, 0.15f), Box(0, -0.35f, 0.28f, 0.5f)),
            "down" => Find("up").Turn(180),
            "star" => Star(0, 0, 0.98f),
            "heart" => Heart(0, 0.05f, 0.9f),
            "moon" => Moon(-0.05f, 0, 0.88f),
            "sun" => Star(0, 0, 0.98f, 10, 0.62f),
            "leaf" => Dot(-0.55f, 0, 1.05f).Within(Dot(0.55f, 0, 1.05f)).Without(Rod(0, -1, 0, 0.5f, 0.05f)).Turn(-35),
            "eye" => Dot(0, -0.55f, 1.1f).Within(Dot(0, 0.55f, 1.1f)).Without(Ring(0, 0, 0.34f, 0.12f)),
            "glass" => Or(
                Poly(-0.65f, 0.85f, 0.65f, 0.85f, 0, 0),
                Poly(-0.65f, -0.85f, 0.65f, -0.85f, 0, 0),
                Box(0, 0.88f, 0.75f, 0.1f),
                Box(0, -0.88f, 0.75f, 0.1f)
            ),
            "cross" => Or(Box(0, 0, 0.28f, 0.85f, 0.08f), Box(0, 0, 0.85f, 0.28f, 0.08f)),
            "swap" => Or(HalfSwap(), HalfSwap().Turn(180)),
            "twins" => Or(
                Box(-0.3f, 0.25f, 0.42f, 0.58f, 0.1f),
                Box(0.35f, -0.25f, 0.42f, 0.58f, 0.1f).Without(Box(-0.3f, 0.25f, 0.52f, 0.68f, 0.1f))
            ),
            "ring" => Ring(0, 0, 0.65f, 0.2f),
            "grid" => Nine((x, y) => Box(x, y, 0.22f, 0.22f, 0.04f)),
            "line" => Nine((x, y) => y == 0 ? Box(x, y, 0.27f, 0.27f, 0.04f) : Dot(x, y, 0.12f)),
            "bomb" => Or(Dot(-0.1f, -0.2f, 0.66f), Box(0.3f, 0.42f, 0.16f, 0.2f).Turn(-40, 0.3f, 0.42f), Star(0.62f, 0.72f, 0.3f, 6)),
            "wall" => Or(
                Box(0.46f, 0.55f, 0.38f, 0.22f).Twin(),
                Box(0, 0, 0.5f, 0.22f),
                Box(0.78f, 0, 0.18f, 0.22f).Twin(),
                Box(0.46f, -0.55f, 0.38f, 0.22f).Twin()
            ),
            "wave" => Or(
                Ring(-0.4f, -0.2f, 0.42f, 0.15f).Without(Box(-0.4f, -0.62f, 0.7f, 0.42f)),
                Ring(0.4f, -0.2f, 0.42f, 0.15f).Without(Box(0.4f, 0.22f, 0.7f, 0.42f))
            ),
            "note" => Or(Oval(-0.3f, -0.6f, 0.34f, 0.26f), Box(0, 0.1f, 0.08f, 0.75f), Poly(0, 0.9f, 0.65f, 0.5f, 0.6f, 0.1f, 0, 0.45f)),
            "spiral" => Spiral(),
            "fang" => Poly(0.12f, 0.6f, 0.7f, 0.6f, 0.38f, -0.75f).Twin(),
            "shield" => Poly(-0.75f, 0.75f, 0.75f, 0.75f, 0.7f, -0.1f, 0, -0.95f, -0.7f, -0.1f),
            "target" => Or(Ring(0, 0, 0.72f, 0.12f), Dot(0, 0, 0.24f), Box(0, 0, 0.95f, 0.06f), Box(0, 0, 0.06f, 0.95f)),
            "crown" => Poly(-0.85f, -0.6f, 0.85f, -0.6f, 0.95f, 0.6f, 0.42f, 0.05f, 0, 0.8f, -0.42f, 0.05f, -0.95f, 0.6f),
            "key" => Or(
                Ring(-0.45f, 0, 0.32f, 0.13f),
                Box(0.35f, 0, 0.52f, 0.11f),
                Box(0.7f, -0.22f, 0.1f, 0.2f),
                Box(0.4f, -0.2f, 0.09f, 0.16f)
            ),
            "prism" => Gon(0, -0.12f, 0.98f, 3).Without(Gon(0, -0.12f, 0.42f, 3)),
            "gem" => Poly(-0.5f, 0.7f, 0.5f, 0.7f, 0.9f, 0.2f, 0, -0.9f, -0.9f, 0.2f),
            "hand" => Or(
                Box(0, -0.35f, 0.5f, 0.45f, 0.15f),
                Rod(-0.38f, 0, -0.42f, 0.6f, 0.13f),
                Rod(-0.12f, 0, -0.13f, 0.82f, 0.13f),
                Rod(0.14f, 0, 0.16f, 0.78f, 0.13f),
                Rod(0.4f, 0, 0.45f, 0.55f, 0.12f)
            ),
            "egg" => Melt(0.6f, Dot(0, -0.2f, 0.68f), Dot(0, 0.35f, 0.42f)),
            "hammer" => Or(Box(0, 0.45f, 0.62f, 0.32f, 0.1f), Box(0, -0.3f, 0.14f, 0.6f)).Turn(-35),
            "question" => Or(
                Ring(0, 0.4f, 0.36f, 0.15f).Without(Box(-0.35f, 0.15f, 0.35f, 0.25f)),
                Rod(0, 0.05f, 0, -0.25f, 0.14f),
                Dot(0, -0.72f, 0.18f)
            ),
            _ => Dot(0, 0, 0.6f),
        };

    public static Vector3 Colour(string name) =>
        Paint.Rgb(
            name switch
            {
                "flame" or "bomb" or "sun" => 0xFF9A3C,
                "flake" or "wave" or "glass" => 0x8FE3FF,
                "drop" or "skull" or "leaf" => 0xA5E35B,
                "bolt" or "coin" or "crown" or "star" => 0xFFDD55,
                "heart" or "fang" or "target" => 0xFF6B81,
                "moon" or "eye" or "mask" or "question" => 0xC9A2FF,
                _ => 0xF5F2FF,
            }
        );

    private static Shape Needle() => Or(Rod(0, -0.9f, 0, 0.9f, 0.11f), Rod(0, 0.5f, 0.3f, 0.8f, 0.08f), Rod(0, -0.5f, -0.3f, -0.8f, 0.08f));

    private static Shape HalfSwap() => Poly(-0.9f, 0.35f, -0.3f, 0.85f, -0.3f, 0.5f, 0.8f, 0.5f, 0.8f, 0.2f, -0.3f, 0.2f, -0.3f, -0.05f);

    private static Shape Nine(Func<float, float, Shape> cell) =>
        Or([.. Enumerable.Range(0, 9).Select(i => cell((i % 3 - 1) * 0.58f, (i / 3 - 1) * 0.58f))]);

    private static Shape Spiral()
    {
        const float step = 0.36f;
        return new Shape(
            (x, y) =>
            {
                Span<float> turns = stackalloc float[Vector<float>.Count];
                for (var i = 0; i < turns.Length; i++)
                    turns[i] = MathF.Atan2(y[i], x[i]) / MathF.Tau;
                var r = Vector.SquareRoot(x * x + y * y);
                var f = r * (1 / step) - new Vector<float>(turns);
                f -= Vector.Floor(f + new Vector<float>(0.5f));
                return Vector.Max(Vector.Abs(f) * step - new Vector<float>(0.1f), r - new Vector<float>(0.95f));
            },
            Bounds.Around(0, 0, 0.95f, 0.95f)
        );
    }
}
