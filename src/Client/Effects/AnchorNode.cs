namespace Vorn.Tiel.Effects;

using System.Collections.Generic;
using Vorn.Tiel.Platform;

/// <summary>Answers for points that the model itself doesn't know: the cell of a unit, the muzzle that shoots next.</summary>
public interface IAnchorNodeOverride
{
    SceneObject? GetNode(AnchorType anchorType, int tag);
}

/// <summary>Knows the points of a model by name. A model with several of a kind numbers them by tag.</summary>
public sealed class AnchorNode : Component
{
    /// <summary>One point of the model.</summary>
    public readonly record struct Anchor(AnchorType Type, int Tag, SceneObject Node);

    /// <summary>The points, as the model's builder lists them.</summary>
    public List<Anchor> Anchors { get; init; } = [];

    public SceneObject? GetNode(AnchorType anchorType, int tag)
    {
        if (anchorType == AnchorType.None)
            return null;

        for (var at = Transform; at != null; at = at.Parent)
        {
            // asked for every shot: no enumerator
            var components = at.Object.Components;
            for (var i = 0; i < components.Count; i++)
                if (components[i] is IAnchorNodeOverride other && other.GetNode(anchorType, tag) is { } found)
                    return found;
        }

        foreach (var anchor in Anchors)
            if (anchor.Type == anchorType && anchor.Tag == tag)
                return anchor.Node;

        return null;
    }

    /// <summary>The point, or the object of this component when there is none.</summary>
    public SceneObject GetNodeOrDefault(AnchorType anchorType, int tag) => GetNode(anchorType, tag) ?? Object;

    /// <summary>Moves all points of this kind to another layer, with everything under them.</summary>
    public void SetLayer(AnchorType anchorType, int layer)
    {
        foreach (var anchor in Anchors)
            if (anchor.Type == anchorType)
                SetLayer(anchor.Node.Transform, layer);
    }

    private static void SetLayer(Transform branch, int layer)
    {
        branch.Object.Layer = layer;
        for (var i = 0; i < branch.ChildCount; i++)
            SetLayer(branch.GetChild(i), layer);
    }
}
