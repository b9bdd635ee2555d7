namespace Vorn.Tiel.HostRender.View;

using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform.Look;

/// <summary>A tower with its hearts over it.</summary>
public sealed class TowerFigure : BattleFigure
{
    private const float HeartSize = 42;

    private TowerEntity tower = null!;

    public override void PaintNumbers(BattlePen pen)
    {
        int hearts = tower.Hp.CurrentValue;
        for (int i = 0; i < hearts; i++)
            pen.Pen.Icon(Icons.Heart, pen.Foot.X + (i - (hearts - 1) / 2f) * (HeartSize - 2), pen.Foot.Y - Unit * 2.9f, HeartSize);
    }

    protected override void OnWake()
    {
        base.OnWake();
        tower = Object.GetComponent<TowerEntity>()!;
    }
}
