namespace Vorn.Tiel.Platform.Look;

using System.Linq;
using static Paint;
using static Shape;

/// <content>The nine bodies.</content>
internal sealed partial class FigureBuilder
{
    private void Bird()
    {
        (HeadY, HeadRadius) = (0.94f, 0.38f);
        var y = HeadY;
        Add("legs", 0, 0.1f).Add(Rod(0.14f, 0.02f, 0.14f, 0.2f, 0.035f).Twin(), Gold);
        Add("tail", 0, 0.35f, -0.3f)
            .Add(Or(Rod(-0.2f, 0.3f, -0.62f, 0.42f, 0.12f, 0.05f), Rod(-0.2f, 0.3f, -0.6f, 0.2f, 0.12f, 0.05f)), dark);
        Add("body", 0, 0.1f).Add(Melt(0.2f, Oval(0, 0.45f, 0.42f, 0.36f), Dot(0, y, HeadRadius)), main);
        Add("belly", 0, 0.42f, 0.04f).Add(Oval(0, 0.42f, 0.27f, 0.25f), second, 0, 0.6f);
        Add("armL", -0.36f, 0.62f, 0.05f).Add(Oval(-0.46f, 0.46f, 0.15f, 0.3f).Turn(-18, -0.46f, 0.6f), dark);
        Add("armR", 0.36f, 0.62f, 0.05f).Add(Oval(0.46f, 0.46f, 0.15f, 0.3f).Turn(18, 0.46f, 0.6f), dark);
        var beak = Has("longbeak") ? Poly(-0.09f, y - 0.02f, 0.09f, y - 0.02f, 0, y - 0.5f) : Poly(-0.12f, y, 0.12f, y, 0, y - 0.2f);
        Add("face", 0, y, 0.34f).Cheeks(main, 0.235f, y - 0.06f);
        AddEyes(y, 0.34f, 0.17f, y + 0.07f, 0.075f, 0.095f);
        Add("mouth", 0, y, 0.34f).Add(Oval(0, y - 0.1f, 0.065f, 0.065f), Rgb(0xE8506E), gloss: 0);
        Add("beak", 0, y, 0.34f).Add(beak, Gold);
    }

    private void Beast()
    {
        var y = HeadY;
        Add("tail", 0.3f, 0.3f, -0.35f).Add(Tail(), Has("foxtail") || Has("ninetails") ? second : main);
        Add("body", 0, 0.1f).Add(Oval(0, 0.4f, 0.4f, 0.36f), main);
        Add("feet", 0, 0.1f, 0.03f).Add(Oval(0.22f, 0.07f, 0.17f, 0.095f).Twin(), main);
        Add("belly", 0, 0.38f, 0.04f).Add(Oval(0, 0.38f, 0.26f, 0.26f), second, 0, 0.6f);
        Add("armL", -0.3f, 0.5f, 0.1f).Add(Rod(-0.34f, 0.5f, -0.42f, 0.28f, 0.1f, 0.11f), main);
        Add("armR", 0.3f, 0.5f, 0.1f).Add(Rod(0.34f, 0.5f, 0.42f, 0.28f, 0.1f, 0.11f), main);
        Add("head", 0, 0.75f, 0.02f).Add(Oval(0, y, HeadRadius * 1.08f, HeadRadius * 0.94f), main);
        Add("face", 0, y, 0.34f)
            .Add(Oval(0, y - 0.14f, 0.2f, 0.14f), Mix(second, White, 0.3f), 0, 0.5f)
            .Add(Oval(0, y - 0.075f, 0.065f, 0.045f), Ink, 0, 0)
            .Cheeks(main, 0.275f, y - 0.1f);
        Add("mouth", 0, y, 0.34f).Smile(y - 0.155f, 0.055f);
        AddEyes(y, 0.34f, 0.2f, y + 0.06f, 0.078f, 0.1f);
    }

    private void Toad()
    {
        var tail = Has("lizardtail")
            ? Or(Rod(0.2f, 0.2f, 0.75f, 0.14f, 0.16f, 0.06f), Rod(0.75f, 0.14f, 0.82f, 0.4f, 0.06f, 0.02f))
            : Dot(0, 0.3f, 0.1f);
        Add("tail", 0.3f, 0.15f, -0.3f).Add(tail, main);
        Add("armL", -0.3f, 0.2f, 0.1f).Add(Rod(-0.38f, 0.25f, -0.5f, 0.06f, 0.1f, 0.09f), dark);
        Add("armR", 0.3f, 0.2f, 0.1f).Add(Rod(0.38f, 0.25f, 0.5f, 0.06f, 0.1f, 0.09f), dark);
        Add("body", 0, 0.1f).Add(Melt(0.15f, Oval(0, 0.42f, 0.52f, 0.4f), Dot(0.26f, 0.8f, 0.16f).Twin()), main);
        Add("belly", 0, 0.3f, 0.04f).Add(Oval(0, 0.3f, 0.36f, 0.25f), second, 0, 0.6f);
        Add("face", 0, 0.6f, 0.2f).Cheeks(main, 0.36f, 0.62f);
        AddEyes(0.6f, 0.2f, 0.25f, 0.83f, 0.07f, 0.08f, white: 0.115f);
        Add("mouth", 0, 0.6f, 0.2f).Add(Oval(0, 0.58f, 0.26f, 0.07f).Without(Oval(0, 0.61f, 0.28f, 0.07f)), Ink, 0, 0);
        (HeadY, HeadRadius) = (0.8f, 0.36f);
    }

    private void Bug()
    {
        (HeadY, HeadRadius) = (0.94f, 0.37f);
        var y = HeadY;
        Add("legs", 0, 0.2f).Add(Or(Rod(0.25f, 0.3f, 0.5f, 0.03f, 0.035f).Twin(), Rod(0.15f, 0.25f, 0.25f, 0.02f, 0.035f).Twin()), Ink);
        Add("body", 0, 0.1f)
            .Add(Oval(0, 0.42f, 0.36f, 0.34f), second)
            .Add(Or(Oval(0, 0.28f, 0.3f, 0.045f), Oval(0, 0.46f, 0.34f, 0.045f)), second * 0.7f, 0, 0);
        Add("head", 0, 0.7f, 0.02f).Add(Dot(0, y, HeadRadius), main);
        Add("face", 0, y, 0.3f).Cheeks(main, 0.22f, y - 0.2f);
        AddEyes(y, 0.3f, 0.17f, y + 0.02f, 0.115f, 0.15f);
        Add("mouth", 0, y, 0.3f).Smile(y - 0.17f, 0.07f);
        Add("armL", -0.3f, 0.5f, 0.1f).Add(Arm(-1), main);
        Add("armR", 0.3f, 0.5f, 0.1f).Add(Arm(1), main);

        Shape Arm(int side) =>
            Has("claws")
                ? Or(
                    Rod(side * 0.3f, 0.45f, side * 0.55f, 0.55f, 0.05f),
                    Dot(side * 0.62f, 0.68f, 0.19f).Without(Poly(side * 0.62f, 0.68f, side * 0.75f, 1, side * 0.5f, 1))
                )
                : Rod(side * 0.3f, 0.5f, side * 0.48f, 0.38f, 0.06f);
    }

    private void Fish()
    {
        var y = HeadY;
        Add("tail", 0, 0.2f, -0.2f)
            .Add(Or(Rod(0, 0.3f, 0.42f, 0.2f, 0.2f, 0.1f), Poly(0.4f, 0.2f, 0.78f, 0.48f, 0.7f, 0.16f, 0.78f, -0.02f)), dark);
        Add("body", 0, 0.1f).Add(Melt(0.2f, Oval(0, 0.36f, 0.36f, 0.32f), Dot(0, y - 0.08f, HeadRadius)), main);
        Add("belly", 0, 0.42f, 0.04f).Add(Oval(0, 0.42f, 0.24f, 0.3f), second, 0, 0.6f);
        Add("armL", -0.33f, 0.5f, 0.1f).Add(Poly(-0.32f, 0.62f, -0.34f, 0.36f, -0.66f, 0.3f, -0.6f, 0.52f), second);
        Add("armR", 0.33f, 0.5f, 0.1f).Add(Poly(0.32f, 0.62f, 0.34f, 0.36f, 0.66f, 0.3f, 0.6f, 0.52f), second);
        Add("face", 0, y, 0.3f).Cheeks(main, 0.3f, y - 0.16f);
        AddEyes(y, 0.3f, 0.19f, y, 0.072f, 0.085f, white: 0.115f);
        Add("mouth", 0, y, 0.3f).Smile(y - 0.16f, 0.09f);
    }

    /// <summary>Pots, clocks, hearts, eggs: an object with a face.</summary>
    private void Thing()
    {
        var body = Add("body", 0, 0.1f).Add(ThingBody(), main);
        if (Has("clock"))
            body.Add(Dot(0, 0.58f, 0.38f), Bone, 0, 0.3f)
                .Add(Or(Rod(0, 0.75f, 0, 0.9f, 0.028f), Rod(0, 0.75f, 0.13f, 0.75f, 0.028f)), Ink, 0, 0); // above the face
        if (Has("lantern"))
            body.Add(Box(0, 0.55f, 0.25f, 0.32f), Mix(second, White, 0.4f), 0.01f, 0.3f);
        Add("armL", -0.5f, 0.5f, 0.1f).Add(Rod(-0.5f, 0.5f, -0.66f, 0.36f, 0.06f), second);
        Add("armR", 0.5f, 0.5f, 0.1f).Add(Rod(0.5f, 0.5f, 0.66f, 0.36f, 0.06f), second);
        var x = Has("scale") ? 0.5f : 0.17f;
        var y =
            Has("scale") ? 0.62f
            : Has("clock") ? 0.59f
            : 0.66f;
        Add("face", 0, 0.66f, 0.3f).Cheeks(main, x + 0.11f, y - 0.1f);
        AddEyes(0.66f, 0.3f, x, y, 0.07f, 0.095f);
        Add("mouth", 0, 0.66f, 0.3f).Smile(y - 0.1f, 0.065f);
        (HeadY, HeadRadius) = (
            Has("star") || Has("lantern") ? 0.9f
            : Has("clock") ? 0.6f
            : 0.7f,
            0.5f
        );
    }

    private Shape ThingBody() =>
        look.Parts.FirstOrDefault() switch
        {
            "heart" => Heart(0, 0.68f, 0.62f),
            "star" => Star(0, 0.64f, 0.66f, 5, 0.55f),
            "cube" => Box(0, 0.55f, 0.45f, 0.45f, 0.1f),
            "jar" => Or(Melt(0.1f, Oval(0, 0.42f, 0.48f, 0.4f), Box(0, 0.85f, 0.24f, 0.16f)), Box(0, 1.0f, 0.32f, 0.07f)),
            "egg" => Melt(0.5f, Dot(0, 0.5f, 0.46f), Dot(0, 0.85f, 0.26f)),
            "gem" => Poly(-0.34f, 1.05f, 0.34f, 1.05f, 0.54f, 0.72f, 0, 0.06f, -0.54f, 0.72f),
            "lantern" => Or(
                Box(0, 0.55f, 0.36f, 0.42f, 0.08f),
                Poly(-0.46f, 0.95f, 0.46f, 0.95f, 0.14f, 1.18f, -0.14f, 1.18f),
                Ring(0, 1.24f, 0.1f, 0.03f),
                Box(0, 0.1f, 0.44f, 0.08f)
            ),
            "scale" => Or(
                Box(0, 0.6f, 0.07f, 0.55f),
                Box(0, 1.08f, 0.62f, 0.05f),
                Dot(0.5f, 0.78f, 0.26f).Without(Box(0.5f, 0.95f, 0.4f, 0.17f)).Twin(),
                Oval(0, 0.1f, 0.34f, 0.1f)
            ),
            _ => Dot(0, 0.58f, 0.5f),
        };

    /// <summary>Everything that walks the road.</summary>
    private void Mob()
    {
        const float y = 0.62f;
        Add("legs", 0, 0.1f).Add(Oval(0.2f, 0.08f, 0.15f, 0.09f).Twin(), dark);
        var body =
            Has("heart") ? Heart(0, 0.66f, 0.6f)
            : Has("star") ? Star(0, 0.62f, 0.68f, 5, 0.55f)
            : Has("cube") ? Box(0, 0.56f, 0.44f, 0.44f, 0.1f)
            : Melt(0.3f, Oval(0, 0.46f, 0.48f, 0.4f), Dot(0, 0.78f, 0.28f));
        Add("body", 0, 0.1f).Add(body, main);
        Add("belly", 0, 0.3f, 0.04f).Add(Oval(0, 0.3f, 0.28f, 0.16f), second, 0, 0.6f);
        Add("armL", -0.44f, 0.45f, 0.1f).Add(Dot(-0.5f, 0.38f, 0.11f), dark);
        Add("armR", 0.44f, 0.45f, 0.1f).Add(Dot(0.5f, 0.38f, 0.11f), dark);
        Add("face", 0, y, 0.3f)
            .Add(Oval(0.18f, y + 0.06f, 0.12f, 0.09f).Turn(18, 0.18f, y + 0.06f).Twin(), Rgb(0xFFE55C), 0.02f, 0.3f)
            .Add(Dot(0.16f, y + 0.05f, 0.045f).Twin(), Ink, 0, 0)
            .Add(Box(0, y - 0.17f, 0.2f, 0.07f, 0.05f), Ink, 0, 0)
            .Add(Poly(0.05f, y - 0.1f, 0.15f, y - 0.1f, 0.1f, y - 0.21f).Twin(), White, 0, 0);
        (HeadY, HeadRadius) = (0.74f, 0.34f);
    }

    private void Tower()
    {
        var stones = Or(
            Box(-0.2f, 0.3f, 0.12f, 0.05f),
            Box(0.16f, 0.52f, 0.12f, 0.05f),
            Box(-0.14f, 0.98f, 0.12f, 0.05f),
            Box(0.22f, 1.08f, 0.1f, 0.05f)
        );
        var battlements = Or(
            Box(0, 1.32f, 0.54f, 0.1f),
            Box(-0.42f, 1.47f, 0.1f, 0.1f),
            Box(0, 1.47f, 0.1f, 0.1f),
            Box(0.42f, 1.47f, 0.1f, 0.1f)
        );
        var top =
            Has("dome") ? Dot(0, 1.5f, 0.38f).Without(Box(0, 1.2f, 0.6f, 0.3f))
            : Has("spire") ? Poly(-0.42f, 1.5f, 0.42f, 1.5f, 0, 2.25f)
            : Has("crystal") ? Poly(-0.2f, 1.5f, 0.2f, 1.5f, 0.28f, 1.9f, 0, 2.3f, -0.28f, 1.9f)
            : Or(Rod(0, 1.45f, 0, 2.2f, 0.03f), Poly(0.02f, 2.2f, 0.5f, 2.04f, 0.02f, 1.86f));
        Add("body", 0, 0)
            .Add(Poly(-0.5f, 0, 0.5f, 0, 0.4f, 1.25f, -0.4f, 1.25f), Mix(main, Steel, 0.35f))
            .Add(stones, main * 0.75f, 0, 0)
            .Add(battlements, main);
        Add("head", 0, 1.5f).Add(top, second);
        (HeadY, HeadRadius) = (1.8f, 0.4f);
    }

    /// <summary>People and imps.</summary>
    private void Person()
    {
        var y = HeadY;
        var skin = Has("imp") ? main : Skin;
        Add("armL", -0.26f, 0.56f, 0.08f).Add(Rod(-0.28f, 0.56f, -0.46f, 0.34f, 0.1f, 0.08f), main).Add(Dot(-0.48f, 0.31f, 0.08f), skin);
        Add("armR", 0.26f, 0.56f, 0.08f).Add(Rod(0.28f, 0.56f, 0.46f, 0.34f, 0.1f, 0.08f), main).Add(Dot(0.48f, 0.31f, 0.08f), skin);
        if (Has("armour"))
            Add("body", 0, 0.1f)
                .Add(Melt(0.08f, Box(0, 0.42f, 0.28f, 0.28f, 0.1f), Rod(0.14f, 0.06f, 0.14f, 0.25f, 0.11f).Twin()), main)
                .Add(Box(0, 0.44f, 0.2f, 0.18f, 0.05f), second, 0, 0.6f);
        else
            Add("body", 0, 0.1f)
                .Add(Poly(-0.4f, 0.04f, 0.4f, 0.04f, 0.2f, 0.72f, -0.2f, 0.72f), main)
                .Add(Poly(-0.15f, 0.05f, 0.15f, 0.05f, 0.09f, 0.68f, -0.09f, 0.68f), second, 0, 0.6f);

        var head = Add("head", 0, 0.75f, 0.02f);
        if (Has("hair"))
            head.Add(Melt(0.1f, Dot(0, y + 0.03f, HeadRadius + 0.07f), Rod(0.36f, y - 0.1f, 0.38f, 0.5f, 0.13f, 0.05f).Twin()), second);
        head.Add(Oval(0, y, HeadRadius * 0.95f, HeadRadius * 0.9f), skin);
        if (Has("hair"))
        {
            var fringe = Dot(0, y + 0.03f, HeadRadius + 0.05f)
                .Without(Dot(0, y - 0.2f, HeadRadius * 0.98f))
                .Without(Box(0, y - 0.3f, 0.6f, 0.3f));
            head.Add(fringe, second, 0, 0.6f);
            Add("nape", 0, y, -0.1f).Add(Dot(0, y + 0.03f, HeadRadius + 0.06f), second);
        }

        Add("face", 0, y, 0.3f).Cheeks(skin, 0.245f, y - 0.175f);
        AddEyes(y, 0.3f, 0.165f, y - 0.05f, 0.075f, 0.11f);
        Add("mouth", 0, y, 0.3f).Smile(y - 0.18f, 0.068f);
    }

    /// <summary>Eyes that can close, turning about the middle of the head.</summary>
    /// <param name="white">Size of the eyeballs that show around them.</param>
    private void AddEyes(float headY, float front, float x, float y, float rx, float ry, float white = 0)
    {
        var eyes = Add("eyes", 0, headY, front);
        if (white > 0)
            eyes.Add(Dot(x + 0.01f, y, white).Twin(), White, 0, 0);
        eyes.Eyes(x, y, rx, ry);
        Add("lids", 0, headY, front).Lids(x, y - ry * 0.35f, rx);
    }

    private Shape Tail() =>
        look.Parts.FirstOrDefault(p => p.EndsWith("tail") || p == "ninetails") switch
        {
            "foxtail" => Melt(0.1f, Rod(0.2f, 0.2f, 0.6f, 0.4f, 0.1f, 0.2f), Rod(0.6f, 0.4f, 0.66f, 0.82f, 0.2f, 0.02f)),
            "ninetails" => Or([.. Enumerable.Range(0, 7).Select(i => Rod(0, 0.5f, 0, 1.2f, 0.06f, 0.13f).Turn(i * 25 - 75, 0, 0.4f))]),
            "cattail" => Or(Rod(0.2f, 0.2f, 0.62f, 0.3f, 0.07f), Rod(0.62f, 0.3f, 0.7f, 0.74f, 0.07f)),
            "lizardtail" => Rod(0.1f, 0.25f, 0.82f, 0.12f, 0.2f, 0.02f),
            _ => Dot(0.4f, 0.28f, 0.13f),
        };
}
