namespace Vorn.Tiel.HostRender.View;

using global::System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>Something comes down from above; its shadow says where. Once it has landed it stays until the effect is over.</summary>
public sealed class FallShape(ShapeRow row) : EffectShape(row)
{
    private const float UsualHeight = 5;

    private static readonly PartPainter Anew = static (pen, in part) =>
    {
        using var rock = Form.Role(4, 0, 0, part.Width / 2, 0.3f);
        pen.Toon(rock, part.Ink);
    };

    public override void PaintGround(BattlePen pen)
    {
        if (IsThere)
            pen.Shadow(MathF.Round(Row.Width * Share * Transform.LocalScale.X * 10) / 10);
    }

    public override void PaintAir(BattlePen pen)
    {
        if (!IsThere)
            return;

        var height = (Row.Up > 0 ? Row.Up : UsualHeight) * (1 - Ease.InQuad.At(Share));
        var size = MathF.Round(Row.Width * Transform.LocalScale.X * Metre / 4) * 4;
        var y = pen.Foot.Y - size * 0.4f - height * Metre;
        if (size < 8)
            return;

        if (Sign is { } sign)
            pen.Pen.Icon(sign, pen.Foot.X, y, size);
        else
            pen.Pen.Draw(new PartKey(Anew, size, 0, Ink: Colour, Room: size), pen.Foot.X, y);
    }
}
