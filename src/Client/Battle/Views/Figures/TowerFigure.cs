namespace Vorn.Tiel.HostRender.View;

using R3;
using SkiaSharp;
using Vorn.Tiel.HostRender.Entity;

/// <summary>A tower; the player's own has its hearts at its feet, the opponent's are at the top of the screen.</summary>
public sealed class TowerFigure : BattleFigure
{
    /// <summary>From its feet down to the middle of its hearts, where nobody walks and no card looks out of its frame.</summary>
    private const float HeartsBelow = 6;

    private static readonly SKColor Silent = new(0xFF8C92C4);

    private readonly TowerHearts hearts = new();
    private TowerEntity tower = null!;

    /// <summary>How many hearts are left doesn't count any more: the next one decides.</summary>
    private bool isSuddenDeath;

    /// <summary>While it can do nothing it has no bright colours, like all that is locked.</summary>
    public override SKColor Tint => tower.IsSilent ? Silent : SKColors.White;

    public override void PaintGround(BattlePen pen)
    {
        Stand(pen);
        base.PaintGround(pen);
    }

    public override void PaintBody(BattlePen pen)
    {
        Stand(pen);
        base.PaintBody(pen);
    }

    public override void PaintNumbers(BattlePen pen)
    {
        if (tower.Faction != FactionType.Ally)
            return;

        var now = Stage.Time.Now;
        hearts.Paint(
            pen,
            pen.Foot.X,
            pen.Foot.Y + HeartsBelow,
            tower.Hearts.CurrentValue,
            tower.MostHp,
            now < tower.ThreatenedUntil,
            isSuddenDeath,
            now
        );
    }

    /// <summary>The opponent's comes with its half.</summary>
    private void Stand(BattlePen pen)
    {
        if (tower.Faction == FactionType.Enemy)
            pen.Foot += new SKPoint(0, pen.FoeAway);
    }

    protected override void OnWake()
    {
        base.OnWake();
        tower = Object.GetComponent<TowerEntity>()!;
        ((ITowerHPModel)tower).OnSuddenDeath.Subscribe(_ => isSuddenDeath = true).DisposeOnDestroy(tower);
    }
}
