namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// A character of the battle in the pose of its animator. It plays to the audience: whichever way its body turns, its face is to be
/// seen, and leans to the side of what it looks at.
/// </summary>
public class BattleFigure : BattleGraphic, IAnchorNodeOverride, ITinted
{
    /// <summary>How far a body turns that looks straight to the side, in radians.</summary>
    public const float MostYaw = 0.8f;

    /// <summary>The turn from one direction to the next.</summary>
    public const float YawStep = 0.4f;

    private Animator? animator;

    /// <summary>The card or mob that it looks like.</summary>
    public int Id { get; init; }

    /// <summary>1 is as wide as a cell.</summary>
    public virtual float Size { get; init; } = 1;

    /// <summary>What turns.</summary>
    public Transform Body { get; init; } = null!;

    /// <summary>Where its shots leave.</summary>
    public Transform Muzzle { get; init; } = null!;

    /// <summary>The colour in which it lights up when its animation says so.</summary>
    public SKColor Glow { get; init; } = SKColors.White;

    /// <summary>Whether it has burst, and only its object is still there.</summary>
    public bool HasBurst => Pose.Size <= 0;

    /// <summary>How frozen it is, 0 to 1.</summary>
    public virtual float Frost => 0;

    /// <summary>Multiplies its colours.</summary>
    public virtual SKColor Tint => SKColors.White;

    public List<TintShape> Tints { get; } = [];

    protected virtual Pose Pose => animator is null ? Pose.Rest : Pose.Drawn(Id, animator);

    /// <summary>It looks in one of a few directions.</summary>
    protected float Yaw => MathF.Round(MostYaw / YawStep * Body.Forward.X) * YawStep;

    /// <summary>Half a cell of its own size, in the picture.</summary>
    protected float Unit => BattlePen.Metre / 2 * Size * Transform.LocalScale.X;

    /// <summary>Places the muzzle as the figure holds it at this moment.</summary>
    public SceneObject? GetNode(AnchorType anchorType, int tag)
    {
        if (anchorType != AnchorType.Shoot)
            return null;

        Muzzle.Position = PlaceOf(FigurePoint.Shoot, Pose);
        return Muzzle.Object;
    }

    /// <summary>Where a point of the figure is in the world.</summary>
    public Vector3 PlaceOf(FigurePoint point, Pose pose)
    {
        var step = Figures.Point(Id, point, pose, Yaw) * (Unit / BattlePen.Metre);
        return Transform.Position + BattleCamera.Raise(step);
    }

    /// <summary>The shadow shrinks as the figure jumps.</summary>
    public override void PaintGround(BattlePen pen)
    {
        var pose = Pose;
        pen.Shadow(Size * Transform.LocalScale.X * 0.5f * pose.Size / (1 + Math.Max(0, pose.Lift) * 0.5f));
    }

    public override void PaintBody(BattlePen pen)
    {
        var before = pen.Pen.Multiply;
        pen.Pen.Multiply = Tint;
        var (pose, glow) = (Pose, Glow);
        if (pose.Tint <= 0 && Tints.Count > 0)
            (pose, glow) = (pose with { Tint = 1 }, Tints[^1].Now);
        pen.Pen.Figure(Id, pen.Foot.X, pen.Foot.Y, Unit, pose, Yaw, frost: Frost, glow: glow);
        pen.Pen.Multiply = before;
    }

    protected override void OnWake() => animator = Object.GetComponent<Animator>();
}
