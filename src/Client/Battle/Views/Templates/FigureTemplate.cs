namespace Vorn.Tiel.HostRender.View;

using global::System;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>What the objects of units, mobs and towers have in common: a body that turns, the points of it that others need, and motion.</summary>
internal static class FigureTemplate
{
    /// <param name="figure">Makes the picture for a body and a muzzle.</param>
    /// <param name="motion">The clips in <c>content/motion</c>.</param>
    /// <param name="components">The entity, then its controllers in the order in which they are to run.</param>
    public static SceneObject Build(
        string name,
        string motion,
        Func<Transform, Transform, BattleFigure> figure,
        params ReadOnlySpan<Component> components
    )
    {
        var root = new SceneObject(name);
        var body = Add("Body", root.Transform);
        var muzzle = Add("Shoot", root.Transform);
        var (head, hit) = (Add("Head", root.Transform), Add("Hit", root.Transform));
        foreach (var component in components)
            root.AddComponent(component);
        var picture = root.AddComponent(figure(body, muzzle));
        head.LocalPosition = picture.PlaceOf(FigurePoint.Head, Pose.Rest);
        hit.LocalPosition = picture.PlaceOf(FigurePoint.Hit, Pose.Rest);
        root.AddComponent(new Animator { Motion = motion });
        root.AddComponent<FBXEventReceiver>();
        root.AddComponent<VFXPlayer>();
        root.AddComponent(
            new AnchorNode
            {
                Anchors =
                [
                    new(AnchorType.Body, 0, body.Object),
                    new(AnchorType.Head, 0, head.Object),
                    new(AnchorType.Hit, 0, hit.Object),
                    new(AnchorType.Shoot, 0, muzzle.Object),
                    new(AnchorType.CharacterSelect, 0, root),
                ],
            }
        );
        return root;
    }

    private static Transform Add(string name, Transform parent)
    {
        var made = new SceneObject(name);
        made.Transform.SetParent(parent, false);
        return made.Transform;
    }
}
