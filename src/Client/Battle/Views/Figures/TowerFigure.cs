namespace Vorn.Tiel.HostRender.View;

using global::System.Globalization;
using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform.Look;

/// <summary>A tower; the player's own has its hearts over it, the opponent's are at the top of the screen.</summary>
public sealed class TowerFigure : BattleFigure
{
    private const float HeartSize = 42;

    /// <summary>More are written as a number.</summary>
    private const int MostHearts = 5;
    private const float SkullSize = 64;

    private TowerEntity tower = null!;
    private int written;
    private string text = "";

    /// <summary>How many hearts are left doesn't count any more: the next one decides.</summary>
    private bool isSuddenDeath;

    public override void PaintNumbers(BattlePen pen)
    {
        if (tower.Faction == FactionType.Enemy)
            return;

        int hearts = tower.Hp.CurrentValue;
        if (isSuddenDeath)
        {
            if (hearts > 0)
                pen.Pen.Icon(Icons.Skull, pen.Foot.X, pen.Foot.Y - Unit * 2.9f, SkullSize);
            return;
        }

        if (hearts > MostHearts)
        {
            if (hearts != written)
                (written, text) = (hearts, hearts.ToString(CultureInfo.InvariantCulture));
            pen.Pen.Icon(Icons.Heart, pen.Foot.X - HeartSize / 2, pen.Foot.Y - Unit * 2.9f, HeartSize);
            pen.Write(text, pen.Foot.X + HeartSize / 2, pen.Foot.Y - Unit * 2.9f, BattlePen.Lettering.Small);
            return;
        }

        for (int i = 0; i < hearts; i++)
            pen.Pen.Icon(Icons.Heart, pen.Foot.X + (i - (hearts - 1) / 2f) * (HeartSize - 2), pen.Foot.Y - Unit * 2.9f, HeartSize);
    }

    protected override void OnWake()
    {
        base.OnWake();
        tower = Object.GetComponent<TowerEntity>()!;
        ((ITowerHPModel)tower).OnSuddenDeath.Subscribe(_ => isSuddenDeath = true).DisposeOnDestroy(tower);
    }
}
