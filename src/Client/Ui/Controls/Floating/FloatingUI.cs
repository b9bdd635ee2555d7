namespace Vorn.Tiel.UI.Control;

using System;
using System.Numerics;
using Vorn.Tiel.Platform;

/// <summary>Something that shifts points of the battle's picture to where they are on the whole screen.</summary>
public interface IFloatingUIVariant
{
    Vector2 ConvertToFullScreenPosition(Vector2 position);
}

/// <summary>
/// Keeps a part of the canvas over something in the battle: its health, the damage it takes. It stands in the middle of its
/// parent, which covers the canvas, and moves from there. In large battles it is as small as what it stands over.
/// </summary>
public sealed class FloatingUI : Component, ILateStep
{
    private BattleCamera? camera;
    private IFloatingUIVariant? variant;
    private Transform? anchor;
    private Vector3 offset;
    private Matrix4x4 seen;

    /// <summary>The layer of the battle's interface in which it lies, by name.</summary>
    public string FloatingRootSubNodeName { get; set; } = "";

    /// <summary>Whether it follows every frame, or only when the camera moves.</summary>
    public bool AlwaysSync { get; set; } = true;

    /// <summary>Distance from its anchor, in metres.</summary>
    public Vector3 LocalOffset { get; set; }

    /// <summary>How far chance may shift it in either direction, in metres. It falls once, at each set-up.</summary>
    public Vector3 RandomRange { get; set; }

    /// <summary>Whether places are points of the screen, not of the battle.</summary>
    public bool IsInScreenSpace { get; set; }

    /// <summary>Follows something.</summary>
    public void Setup(BattleCamera camera, Transform anchor, Vector3 offset, IFloatingUIVariant? variant = null)
    {
        Begin(camera, offset, variant);
        this.anchor = anchor;
        SyncToTarget();
    }

    /// <summary>Stays where a place is on the screen at this moment.</summary>
    public void Setup(BattleCamera camera, Vector3 position, Vector3 offset, IFloatingUIVariant? variant = null)
    {
        Begin(camera, offset, variant);
        Place(position);
    }

    /// <summary>Goes to its anchor now. Without one it stays where it is.</summary>
    public void SyncToTarget()
    {
        if (anchor.IsAlive())
            Place(anchor.Position);
    }

    /// <summary>Forgets what it stood over.</summary>
    public void Clear() => (camera, variant, anchor, offset) = (null, null, null, default);

    void ILateStep.OnLateFrame()
    {
        if (anchor != null && (AlwaysSync || seen != camera!.Transform.World))
            SyncToTarget();
    }

    private void Begin(BattleCamera camera, Vector3 offset, IFloatingUIVariant? variant)
    {
        Clear();
        (this.camera, this.variant) = (camera, variant);
        var chance = new Vector3(Draw(), Draw(), Draw());
        this.offset = LocalOffset + offset + chance * RandomRange;
        if (!IsInScreenSpace)
            Transform.LocalScale = new Vector3(new Vector2(camera.RestScale / camera.Metre), 1);

        static float Draw() => Random.Shared.NextSingle() * 2 - 1;
    }

    private void Place(Vector3 position)
    {
        seen = camera!.Transform.World;
        var point = new Vector2(position.X, position.Y);
        if (!IsInScreenSpace)
        {
            point = camera.ToScreen(position + offset);
            point = variant?.ConvertToFullScreenPosition(point) ?? point;
        }

        var size = Stage.Canvases.Size;
        Area.Offset = point * (size.X / camera.ViewSize.X) - size / 2;
    }
}
