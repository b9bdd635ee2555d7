namespace Vorn.Tiel.Platform.Look;

using System.Numerics;
using static Paint;
using static Shape;

/// <content>What a figure carries in its right hand; shots leave from its tip.</content>
internal sealed partial class FigureBuilder
{
    private void AddTool(string part)
    {
        switch (part)
        {
            case "sword":
                Hold(Poly(0.46f, 0.42f, 0.6f, 0.42f, 0.6f, 1.22f, 0.53f, 1.36f, 0.46f, 1.22f), Steel);
                With(Or(Box(0.53f, 0.4f, 0.17f, 0.045f), Rod(0.53f, 0.2f, 0.53f, 0.38f, 0.04f)), Gold);
                break;
            case "archbow":
                Hold(Ring(0.42f, 0.55f, 0.44f, 0.045f).Without(Box(0.2f, 0.55f, 0.34f, 0.7f)), Wood);
                With(Rod(0.54f, 0.14f, 0.54f, 0.96f, 0.014f), White);
                break;
            case "staff":
                Hold(Rod(0.56f, 0.04f, 0.56f, 1.14f, 0.04f), Wood);
                With(Star(0.56f, 1.26f, 0.19f), second);
                break;
            case "trident":
                var prongs = Or(Rod(0.4f, 1.06f, 0.4f, 1.32f, 0.035f, 0.01f), Rod(0.72f, 1.06f, 0.72f, 1.32f, 0.035f, 0.01f));
                Hold(Or(Rod(0.56f, 0.04f, 0.56f, 1.36f, 0.035f), prongs, Box(0.56f, 1.04f, 0.19f, 0.04f)), Gold);
                With(Dot(0.56f, 1.02f, 0.05f), second);
                break;
            case "scythe":
                Hold(Rod(0.56f, 0.04f, 0.56f, 1.2f, 0.035f), Wood);
                With(Dot(0.3f, 1.0f, 0.4f).Without(Dot(0.22f, 0.86f, 0.42f)), Steel);
                break;
            case "hammer":
                Hold(Rod(0.56f, 0.2f, 0.56f, 0.95f, 0.045f), Wood);
                With(Box(0.56f, 1.02f, 0.26f, 0.15f), Steel);
                break;
            case "flute":
                Hold(Box(0.34f, 0.66f, 0.36f, 0.05f).Turn(20, 0.34f, 0.66f), Gold);
                With(Dot(0.5f, 0.74f, 0.02f), Ink);
                break;
            case "drum":
                Hold(Oval(0, 0.16f, 0.42f, 0.2f), second);
                With(Oval(0, 0.26f, 0.4f, 0.1f), Bone);
                break;
            case "banner":
                Hold(Rod(0.58f, 0.04f, 0.58f, 1.5f, 0.03f), Wood);
                With(Poly(0.6f, 1.48f, 1.02f, 1.48f, 0.9f, 1.28f, 1.02f, 1.08f, 0.6f, 1.08f), second);
                break;
            case "shield":
                Hold(Poly(0.3f, 0.72f, 0.82f, 0.72f, 0.8f, 0.34f, 0.56f, 0.08f, 0.32f, 0.34f), second);
                With(Star(0.56f, 0.46f, 0.15f, 4), White);
                break;
            case "harp":
                Hold(Dot(0.58f, 0.6f, 0.32f).Without(Dot(0.64f, 0.64f, 0.22f)), Gold);
                With(Or(Rod(0.56f, 0.44f, 0.56f, 0.82f, 0.012f), Rod(0.66f, 0.44f, 0.66f, 0.84f, 0.012f)), White);
                break;
            case "bag":
                Hold(Melt(0.06f, Dot(0.58f, 0.26f, 0.22f), Rod(0.58f, 0.46f, 0.58f, 0.56f, 0.07f, 0.11f)), Rgb(0xB07A3E));
                With(Dot(0.58f, 0.26f, 0.08f), Gold);
                break;
            case "bomb":
                Hold(Or(Dot(0.58f, 0.3f, 0.22f), Box(0.58f, 0.52f, 0.07f, 0.05f)), Ink);
                With(Star(0.68f, 0.66f, 0.12f), Rgb(0xFFA02E));
                break;
            case "book":
                Hold(Box(0.56f, 0.36f, 0.2f, 0.25f).Turn(-12, 0.56f, 0.36f), second);
                With(Box(0.58f, 0.36f, 0.13f, 0.2f).Turn(-12, 0.56f, 0.36f), Bone);
                break;
            case "lens":
                Hold(Or(Rod(0.54f, 0.2f, 0.54f, 0.56f, 0.05f), Ring(0.54f, 0.82f, 0.25f, 0.05f)), Gold);
                With(Dot(0.54f, 0.82f, 0.2f), Rgb(0xBDEBFF));
                break;
            case "ball":
                Hold(Dot(0.56f, 0.28f, 0.2f), second);
                With(Dot(0.5f, 0.34f, 0.06f), White);
                break;
        }
    }

    private void Hold(Shape shape, Vector3 colour) => Add("tool", 0.46f, 0.34f, 0.36f).Add(shape, colour);

    /// <summary>The second part of what it holds.</summary>
    private void With(Shape shape, Vector3 colour) => Joints[^1].Add(shape, colour, 0.02f);
}
