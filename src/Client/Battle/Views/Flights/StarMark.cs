namespace Vorn.Tiel.HostRender.View;

using global::System;

/// <summary>A star on something that carries one to somebody else. It hops when it changes.</summary>
public sealed class StarMark : BattleGraphic
{
    private const float Hop = 0.3f;

    private int star;
    private double changedAt;

    /// <summary>Metres above its place.</summary>
    public float Height { get; init; }

    /// <param name="stars">0 for none.</param>
    public void Show(int stars)
    {
        if (star == stars)
            return;

        (star, changedAt) = (stars, Stage.Time.Now);
    }

    public override void PaintNumbers(BattlePen pen)
    {
        if (star <= 0)
            return;

        var share = Math.Min(1, (float)(Stage.Time.Now - changedAt) / Hop);
        var hop = MathF.Sin(share * MathF.PI) * 26;
        pen.Stars(star, pen.Foot.X, pen.Foot.Y - Height * BattlePen.Metre - hop);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        star = 0;
    }
}
