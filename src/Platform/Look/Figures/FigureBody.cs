namespace Vorn.Tiel.Platform.Look;

using System.Collections.Generic;
using System.Linq;
using System.Numerics;

/// <summary>A built figure: its joints, and the points from which shots leave and where they hit.</summary>
internal sealed class FigureBody
{
    public FigureBody(FigureLook look)
    {
        var builder = new FigureBuilder(look);
        builder.Build();
        (Look, Joints) = (look, builder.Joints);

        var tool = Joints.Find(j => j.Name == "tool");
        var emblem = Joints.Find(j => j.Name == "emblem");
        var head = new Vector2(0, builder.HeadY);
        Head = (Joints.Find(j => j.Name == "head"), head + new Vector2(0, builder.HeadRadius));
        Centre = (null, new Vector2(0, builder.HeadY / 2));
        Hit = (null, new Vector2(0, builder.HeadY * 0.62f));
        Muzzle =
            look.Body == "tower" ? (null, head)
            : tool != null ? (tool, Tip(tool.Patches[0].Shape.Bounds))
            : emblem != null ? (emblem, new Vector2(0, emblem.Y))
            : Hit;
        Height = Layers(Pose.Rest, 0, 0, true).Max(static layer => layer.Patch.Shape.Bounds.Through(layer.Place).High);
    }

    public FigureLook Look { get; }

    public List<Joint> Joints { get; }

    /// <summary>From the ground to its highest tip.</summary>
    public float Height { get; }

    public (Joint? Joint, Vector2 At) Head { get; }

    public (Joint? Joint, Vector2 At) Centre { get; }

    public (Joint? Joint, Vector2 At) Hit { get; }

    public (Joint? Joint, Vector2 At) Muzzle { get; }

    /// <summary>The shapes as they lie over each other in a pose, the hindmost first. Yaw 0 looks at the viewer.</summary>
    public List<Layer> Layers(Pose pose, float yaw, float frost, bool hasSign)
    {
        var view = new View(pose, yaw);
        var whole = pose.Whole;
        var layers = new List<Layer>();
        foreach (var joint in Joints.OrderBy(view.Depth))
        {
            if ((!hasSign && joint.Name == "emblem") || (view.IsFromBehind && joint.IsFace) || !view.Shows(joint))
                continue;

            var place = view.Place(joint) * whole;
            if (Matrix3x2.Invert(place, out var back))
                foreach (var patch in joint.Patches)
                    layers.Add(new Layer(patch with { Colour = Paint.Mix(patch.Colour, Paint.Frozen(patch.Colour), frost) }, place, back));
        }

        return layers;
    }

    private static Vector2 Tip(Bounds tool) => new((tool.Left + tool.Right) / 2, tool.High - 0.08f);
}

/// <summary>One shape where a pose puts it, with the way there and back.</summary>
internal readonly record struct Layer(Patch Patch, Matrix3x2 Place, Matrix3x2 Back);
