namespace Vorn.Tiel.HostRender.View;

using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <summary>A unit on the plate of its role, in the colour of its grade, with its stars at its feet.</summary>
public sealed class UnitFigure : BattleFigure
{
    /// <summary>How much nearer to the player than the middle of its cell it stands, so that its head stays within.</summary>
    private const float Nearer = 0.2f;

    private static readonly SKColor Dark = new(0xFF8A84A8);
    private static readonly TextStyle StarStyle = new(27, SKColors.White, Face.Loud, 3);
    private static readonly string[] Stars = ["", "1", "2", "3", "4", "5", "6", "7"];

    private static readonly PartPainter PlateAnew = static (pen, in part) =>
    {
        pen.Surface.Scale(1, 0.6f);
        using var plate = Form.Role((int)part.Amount, 0, 0, part.Width);
        pen.Fill(plate, part.Ink);
    };

    private UnitEntity unit = null!;

    public override Vector3 Place => Transform.Position - new Vector3(0, 0, Nearer);

    public override float Frost => unit.CheckBuff(BuffType.Freeze, 0) ? 0.55f : 0;

    public override SKColor Tint => unit.CombineDarken ? Dark : SKColors.White;

    public override void PaintGround(BattlePen pen)
    {
        int role = Figures.RoleOf(Id);
        var colour = Theme.Grades[Figures.GradeOf(Id)].Light;
        pen.Pen.Draw(new PartKey(PlateAnew, 62, 0, Ink: colour, Amount: role, Room: 80), pen.Foot.X, pen.Foot.Y - 4, true);
        base.PaintGround(pen);
    }

    public override void PaintNumbers(BattlePen pen)
    {
        if (!unit.Visible.CurrentValue || unit.Star is < 1 or > UnitData.MaxStar)
            return;

        var (x, y) = (pen.Foot.X - 48, pen.Foot.Y + 6);
        pen.Pen.Icon(Icons.Star, x, y, 54);
        pen.Pen.Text(Stars[unit.Star], x, y + 2, StarStyle, HorizontalAlign.Centre);
    }

    protected override void OnWake()
    {
        base.OnWake();
        unit = Object.GetComponent<UnitEntity>()!;
    }
}
