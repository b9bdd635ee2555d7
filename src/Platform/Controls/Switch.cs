namespace Vorn.Tiel.Platform;

using System.Numerics;
using Vorn.Tiel.Platform.Look;

/// <summary>The look of a toggle that is a switch, or a box to tick.</summary>
public sealed class Switch : Graphic, IMeasured, IShowsChoice
{
    private Tween way;
    private float at;

    /// <summary>A box with a tick in place of a knob that slides.</summary>
    public bool IsTick { get; set; }

    public Vector2 Measure(float width) => IsTick ? new Vector2(64) : new Vector2(120, 72);

    public override void Draw(Painter painter)
    {
        var r = Area.Rect;
        if (IsTick)
            painter.Pen.Tick(Form.Rect(r.MidX - 28, r.MidY - 28, 56, 56), at > 0.5f);
        else
            painter.Pen.Toggle(r.MidX - 58, r.MidY, at);
    }

    void IShowsChoice.ShowChoice(bool isChosen, bool atOnce)
    {
        way.Kill();
        float to = isChosen ? 1 : 0;
        if (atOnce || IsTick)
            at = to;
        else
            way = Tween
                .Start(this, null, static (s, v) => ((Switch)s).at = v.X, new Vector4(to), Movement.Leave.Seconds, new Vector4(at))
                .Eased(Ease.OutQuad)
                .InRealTime();
    }
}
