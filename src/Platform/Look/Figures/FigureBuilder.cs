namespace Vorn.Tiel.Platform.Look;

using System.Collections.Generic;
using System.Numerics;
using static Paint;
using static Shape;

/// <summary>Builds a figure out of a body, what it wears and carries, and the sign of what it does.</summary>
internal sealed partial class FigureBuilder(FigureLook look)
{
    private readonly Vector3 main = look.Main;
    private readonly Vector3 second = look.Second;
    private readonly Vector3 dark = look.Main * 0.7f;

    public List<Joint> Joints { get; } = [];

    /// <summary>Middle and size of the head, where ears, hats and eyes go.</summary>
    public float HeadY { get; private set; } = 1.02f;

    public float HeadRadius { get; private set; } = 0.44f;

    public void Build()
    {
        switch (look.Body)
        {
            case "bird":
                Bird();
                break;
            case "beast":
                Beast();
                break;
            case "toad":
                Toad();
                break;
            case "bug":
                Bug();
                break;
            case "fish":
                Fish();
                break;
            case "thing":
                Thing();
                break;
            case "mob":
                Mob();
                break;
            case "tower":
                Tower();
                break;
            default:
                Person();
                break;
        }

        foreach (var part in look.Parts)
        {
            AddOnHead(part);
            AddOnBody(part);
            AddTool(part);
        }

        AddSign();
    }

    private Joint Add(string name, float x, float y, float front = 0)
    {
        var joint = new Joint(name, x, y, front);
        Joints.Add(joint);
        return joint;
    }

    private bool Has(string part) => look.Has(part);

    /// <summary>What the card does, on its belly; on a tower, on a shield.</summary>
    private void AddSign()
    {
        if (look.Body == "mob")
            return;

        var colour = Emblems.Colour(look.Emblem);
        if (look.Body == "tower")
        {
            Add("emblem", 0, 0.7f, 0.32f)
                .Add(Poly(-0.27f, 1.0f, 0.27f, 1.0f, 0.27f, 0.62f, 0, 0.4f, -0.27f, 0.62f), Ink, 0.03f, 0.3f)
                .Add(Emblems.Find(look.Emblem).Grow(0.2f).Move(0, 0.75f), colour, 0, 0.4f);
            return;
        }

        var (y, radius) = look.Body == "thing" ? (0.27f, 0.165f) : (0.35f, 0.2f);
        Add("emblem", 0, y, 0.22f)
            .Add(Dot(0, y, radius), Ink, 0, 0)
            .Add(Emblems.Find(look.Emblem).Grow(radius * 0.95f).Move(0, y), colour, 0, 0);
    }
}
