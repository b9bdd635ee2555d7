namespace Vorn.Tiel.HostRender.View;

using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>A sign on a unit's plate or beside its head, to be switched by what it stands for.</summary>
public sealed class UnitMark : BattleGraphic
{
    public Icon Icon { get; init; } = null!;

    /// <summary>From the unit's place, as the player sees it.</summary>
    public SKPoint Offset { get; init; }

    public float Size { get; init; }

    public SKColor Ink { get; init; } = SKColors.White;

    /// <summary>In degrees, clockwise.</summary>
    public float Turn { get; init; }

    /// <summary>Whether units stand on it.</summary>
    public bool IsOnGround { get; init; }

    public override void PaintGround(BattlePen pen)
    {
        if (IsOnGround)
            Paint(pen);
    }

    public override void PaintAir(BattlePen pen)
    {
        if (!IsOnGround)
            Paint(pen);
    }

    private void Paint(BattlePen pen) => pen.Pen.Icon(Icon, pen.Foot.X + Offset.X, pen.Foot.Y + Offset.Y, Size, Ink, Turn);
}
