namespace Vorn.Tiel.Platform.Look;

using System;
using System.Linq;
using static Paint;
using static Shape;

/// <content>Ears, hats, wings and whatever else a figure wears.</content>
internal sealed partial class FigureBuilder
{
    private void AddOnHead(string part)
    {
        var y = HeadY;
        var r = HeadRadius;
        switch (part)
        {
            case "roundears":
                Ears(Dot(r * 0.85f, y + r * 0.75f, 0.16f), Dot(r * 0.85f, y + r * 0.75f, 0.085f));
                break;
            case "bigears":
                Ears(Dot(r * 0.95f, y + r * 0.72f, 0.27f), Dot(r * 0.95f, y + r * 0.72f, 0.17f));
                break;
            case "pointears":
                Ears(
                    Poly(r * 0.25f, y + r * 0.7f, r * 0.98f, y + r * 0.3f, r * 0.95f, y + r * 1.5f),
                    Poly(r * 0.48f, y + r * 0.7f, r * 0.85f, y + r * 0.5f, r * 0.84f, y + r * 1.2f)
                );
                break;
            case "longears":
                Ears(Oval(0.2f, y + r + 0.26f, 0.1f, 0.36f).Turn(8, 0.2f, y), Oval(0.2f, y + r + 0.26f, 0.05f, 0.26f).Turn(8, 0.2f, y));
                break;
            case "horns":
                var horn = Or(
                    Rod(r * 0.5f, y + r * 0.7f, r * 0.85f, y + r * 1.15f, 0.08f, 0.055f),
                    Rod(r * 0.85f, y + r * 1.15f, r * 0.75f, y + r * 1.55f, 0.055f, 0.01f)
                );
                Add("horns", 0, y, 0.03f).Add(horn.Twin(), Bone);
                break;
            case "ramhorns":
                var curl = Melt(
                    0.12f,
                    Rod(r * 0.25f, y + r * 0.9f, r * 0.95f, y + r * 0.6f, 0.07f, 0.13f),
                    Dot(r * 1.1f, y + r * 0.05f, 0.24f)
                );
                Add("horns", 0, y, -0.02f).Add(curl.Twin(), Bone * 0.9f).Add(Dot(r * 1.2f, y, 0.11f).Twin(), Bone);
                break;
            case "antlers":
                var antler = Or(
                    Rod(0.16f, y + r * 0.8f, 0.34f, y + r + 0.46f, 0.045f, 0.02f),
                    Rod(0.26f, y + r + 0.14f, 0.5f, y + r + 0.26f, 0.035f, 0.02f)
                );
                Add("horns", 0, y, 0.03f).Add(antler.Twin(), Bone);
                break;
            case "antenna":
                var antenna = Or(Rod(0.1f, y + r * 0.85f, 0.28f, y + r + 0.28f, 0.025f), Dot(0.29f, y + r + 0.3f, 0.07f));
                Add("horns", 0, y, 0.03f).Add(antenna.Twin(), second);
                break;
            case "crest":
                var feathers = new[] { (-0.2f, 0.34f), (0f, 0.42f), (0.2f, 0.34f) };
                var foot = y + r * (look.Body == "toad" ? 0.4f : 0.8f); // between its eyes a toad's head is low
                Add("horns", 0, y, -0.01f)
                    .Add(Or([.. feathers.Select(f => Rod(0, foot, f.Item1, foot + r * 0.2f + f.Item2, 0.08f, 0.02f))]), second);
                break;
            case "fin":
                Add("horns", 0, y, -0.01f).Add(Poly(-0.16f, y + r * 0.8f, 0.2f, y + r * 0.8f, 0.1f, y + r + 0.42f), second);
                break;
            case "witchhat":
                var hat = Or(Oval(0, y + r * 0.62f, 0.62f, 0.13f), Poly(-0.32f, y + r * 0.66f, 0.32f, y + r * 0.66f, 0.2f, y + r + 0.62f));
                Add("hat", 0, y, 0.4f).Add(hat, dark).Add(Box(0, y + r * 0.8f, 0.3f, 0.05f), second, 0, 0.5f);
                break;
            case "hood":
                Add("hat", 0, y, 0.01f)
                    .Add(Melt(0.12f, Dot(0, y + 0.03f, r + 0.1f), Rod(0, y + r, 0.06f, y + r + 0.3f, 0.14f, 0.02f)), dark);
                Add("rim", 0, y, 0.25f).Add(Dot(0, y + 0.03f, r + 0.08f).Without(Dot(0, y - 0.05f, r * 0.84f)), dark, 0.01f, 0.8f);
                break;
            case "helm":
                Add("hat", 0, y, 0.26f)
                    .Add(Dot(0, y + 0.04f, r + 0.07f).Without(Box(0, y - 0.32f, 0.7f, 0.34f)), Steel)
                    .Add(Or(Box(0, y - 0.02f, 0.05f, 0.16f), Rod(0, y + r, 0, y + r + 0.26f, 0.09f, 0.04f)), second);
                break;
            case "veil":
                var cloth = Melt(0.1f, Dot(0, y + 0.05f, r + 0.12f), Poly(-0.5f, y, 0.5f, y, 0.62f, 0.3f, -0.62f, 0.3f));
                Add("hat", 0, y, -0.05f).Add(cloth, Mix(second, White, 0.5f));
                Add("rim", 0, y, 0.33f).Add(Dot(0.2f, y + r * 0.8f, 0.09f).Twin(), second).Add(Dot(0, y + r * 0.92f, 0.1f), second);
                break;
            case "crown":
                var isToad = look.Body == "toad"; // it wears the crown behind its head, which leaves closed eyes free
                var low = y + r * (isToad ? 0.2f : 0.72f);
                var dent = low + r * 0.28f + 0.08f;
                var tip = low + r * 0.28f + 0.3f;
                var crown = Poly(-0.3f, low, 0.3f, low, 0.36f, tip, 0.17f, dent, 0, tip + 0.06f, -0.17f, dent, -0.36f, tip);
                Add("hat", 0, y, isToad ? -0.1f : 0.3f).Add(crown, Gold).Add(Dot(0, low + r * 0.23f, 0.05f), second, 0);
                break;
            case "halo":
                Add("hat", 0, y, 0.3f).Add(Halo(y + r + 0.2f), Rgb(0xFFE98A), 0.02f);
                break;
            case "bow":
                var loops = Or(
                    Poly(0.2f, y + r * 0.8f, 0.5f, y + r * 1.15f, 0.52f, y + r * 0.5f),
                    Poly(0.2f, y + r * 0.8f, -0.08f, y + r * 1.2f, -0.1f, y + r * 0.65f)
                );
                Add("hat", 0, y, 0.32f).Add(loops, second).Add(Dot(0.2f, y + r * 0.82f, 0.08f), second);
                break;
            case "flower":
                var petals = Enumerable.Range(0, 5).Select(i => MathF.SinCos(i * 1.257f));
                Add("hat", 0, y, 0.32f)
                    .Add(Or([.. petals.Select(p => Dot(0.24f + 0.12f * p.Cos, y + r * 0.85f + 0.12f * p.Sin, 0.085f))]), second)
                    .Add(Dot(0.24f, y + r * 0.85f, 0.07f), Gold, 0);
                break;
            case "leaf":
                var leaves = Or(
                    Oval(0.12f, y + r + 0.16f, 0.09f, 0.2f).Turn(-35, 0, y + r),
                    Oval(-0.1f, y + r + 0.14f, 0.08f, 0.17f).Turn(35, 0, y + r)
                );
                Add("hat", 0, y, 0.32f).Add(leaves, Rgb(0x63B84A));
                break;
            case "mask":
                var mask = Or(Oval(0, y + 0.05f, r * 0.88f, 0.17f), Poly(r * 0.5f, y + 0.16f, r * 1.02f, y + 0.26f, r * 0.86f, y).Twin())
                    .Without(Oval(0.18f, y + 0.03f, 0.12f, 0.125f).Twin());
                Add("mask", 0, y, 0.36f).Add(mask, second);
                break;
            case "plaguemask":
                Add("mask", 0, y, 0.37f).Add(Poly(-0.14f, y + 0.04f, 0.14f, y + 0.04f, 0.05f, y - 0.46f), Bone);
                break;
            case "eyepatch":
                Add("mask", 0, y, 0.36f).Add(Or(Dot(0.18f, y - 0.02f, 0.13f), Box(0, y + 0.1f, r, 0.03f).Turn(18, 0, y)), Ink, 0);
                break;
        }
    }

    private void AddOnBody(string part)
    {
        var y = HeadY;
        var r = HeadRadius;
        switch (part)
        {
            case "birdwings":
                var feathers = Or(
                    Oval(0.62f, 0.78f, 0.14f, 0.42f).Turn(-38, 0.3f, 0.5f),
                    Oval(0.66f, 0.6f, 0.12f, 0.34f).Turn(-62, 0.3f, 0.5f)
                );
                Add("wings", 0, 0.6f, -0.3f).Add(feathers.Twin(), Mix(second, White, 0.55f));
                break;
            case "batwings":
                // csharpier-ignore
                var skin = Poly(
                    0.14f, 0.62f, 0.42f, 0.9f, 0.74f, 1.2f, 0.92f, 1.02f, 1.16f, 0.62f,
                    0.9f, 0.66f, 0.84f, 0.36f, 0.6f, 0.5f, 0.48f, 0.26f, 0.2f, 0.42f
                );
                var bones = Or(Rod(0.74f, 1.16f, 0.88f, 0.7f, 0.022f, 0.01f), Rod(0.72f, 1.16f, 0.6f, 0.54f, 0.022f, 0.01f));
                Add("wings", 0, 0.6f, -0.3f).Add(skin.Twin(), dark).Add(bones.Twin(), main, 0, 0);
                break;
            case "mothwings":
                var wing = Or(Oval(0.6f, 0.82f, 0.36f, 0.26f).Turn(24, 0.6f, 0.8f), Oval(0.5f, 0.38f, 0.25f, 0.21f));
                Add("wings", 0, 0.6f, -0.3f).Add(wing.Twin(), second).Add(Dot(0.66f, 0.86f, 0.1f).Twin(), Mix(main, White, 0.5f), 0, 0.4f);
                break;
            case "cape":
                Add("wings", 0, 0.6f, -0.3f).Add(Poly(-0.26f, 0.74f, 0.26f, 0.74f, 0.66f, 0.08f, 0.2f, 0, -0.2f, 0, -0.66f, 0.08f), second);
                break;
            case "shell":
                Add("shell", 0, 0.4f, -0.25f)
                    .Add(Dot(0, 0.5f, 0.6f), second)
                    .Add(Or(Ring(0, 0.5f, 0.4f, 0.03f), Box(0, 0.5f, 0.58f, 0.03f)), second * 0.7f, 0, 0);
                break;
            case "quills":
                Add("shell", 0, 0.5f, -0.25f).Add(Star(0, 0.62f, 0.82f, 13, 0.72f), second);
                break;
            case "spots":
                var spots = Or(
                    Dot(-0.3f, 0.58f, 0.07f),
                    Dot(0.32f, 0.5f, 0.06f),
                    Dot(0.22f, y + r * 0.5f, 0.07f),
                    Dot(-0.24f, y + r * 0.55f, 0.05f)
                );
                Add("spots", 0, 0.5f, 0.18f).Add(spots, second * 0.8f, 0, 0.3f);
                break;
            case "stripes":
                var stripes = Or(
                    Rod(0, y + r * 0.9f, 0, y + r * 0.45f, 0.045f, 0.01f),
                    Rod(0.18f, y + r * 0.78f, 0.15f, y + r * 0.42f, 0.045f, 0.01f).Twin()
                );
                Add("spots", 0, y, 0.18f).Add(stripes, second * 0.8f, 0, 0.3f);
                break;
        }
    }

    private void Ears(Shape outer, Shape inner) => Add("ears", 0, HeadY, -0.02f).Add(outer.Twin(), main).Add(inner.Twin(), second, 0, 0.5f);

    /// <summary>A ring seen from the side.</summary>
    private static Shape Halo(float y)
    {
        const float flat = 2.6f;
        return Oval(0, y, 0.39f, 0.39f / flat).Without(Oval(0, y, 0.29f, 0.29f / flat));
    }
}
