namespace Vorn.Tiel.HostRender.View;

using global::System.Numerics;
using Vorn.Tiel.Platform;

/// <summary>
/// What a thing of the battle looks like. The picture is painted layer by layer, each for all things at once and the farthest
/// first; a thing paints its share of those layers that it has something for. Nothing may be made anew in here.
/// </summary>
public abstract class BattleGraphic : Component
{
    [Inject]
    private BattlePicture picture = null!;

    /// <summary>The place on which it stands, in the world. What stands nearer to the player covers it.</summary>
    public virtual Vector3 Place => Transform.Position;

    /// <summary>Whether it is painted after all that isn't: picked out by the player, or above the ground.</summary>
    public virtual bool IsInFront => Object.Layer == Layer.CharacterSelectLayerMask;

    /// <summary>Whether it is painted before all that isn't: too large to stand among others without hiding them.</summary>
    public virtual bool IsBehind => false;

    /// <summary>How far away it is, as of this frame.</summary>
    internal float Depth { get; set; }

    /// <summary>Shadows, and marks on the ground.</summary>
    public virtual void PaintGround(BattlePen pen) { }

    public virtual void PaintBody(BattlePen pen) { }

    /// <summary>What flies or flashes over all bodies.</summary>
    public virtual void PaintAir(BattlePen pen) { }

    public virtual void PaintBars(BattlePen pen) { }

    public virtual void PaintNumbers(BattlePen pen) { }

    protected override void OnEnable() => picture.Add(this);

    protected override void OnDisable() => picture.Remove(this);
}
