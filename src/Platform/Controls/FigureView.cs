namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;
using Vorn.Tiel.Platform.Look;

/// <summary>How a character is shown.</summary>
public enum FigureLooks
{
    /// <summary>Alone, with a white border, standing at the lower edge.</summary>
    Sticker,

    /// <summary>As a card in the colour of its grade.</summary>
    Card,

    /// <summary>Its face in a disc.</summary>
    Portrait,

    /// <summary>In a field of its grade: a picture of what can be had.</summary>
    Art,

    /// <summary>Only the large card from which it jumps when it is new.</summary>
    Trophy,
}

/// <summary>A character: card, mob or tower. It moves as the animator on its object says, or plays one clip again and again.</summary>
public sealed class FigureView : Graphic, IMeasured
{
    /// <summary>Room for a figure with a hat or crown, in its units. A few towers need more.</summary>
    private const float UsualHeight = 2.3f;

    private double? startedAt;

    /// <summary>The card or mob; 0 for none.</summary>
    public int Id { get; set; }

    public FigureLooks Looks { get; set; }

    /// <summary>What moves it; the one on its object, unless somebody gives it another.</summary>
    public Animator? Animator { get; set; }

    /// <summary>What it does without an animator.</summary>
    public string Clip
    {
        get;
        set
        {
            field = value;
            startedAt = null;
        }
    } = "Idle";

    /// <summary>Length of the clip in seconds; 0 stands still.</summary>
    public float Seconds { get; set; } = 1.6f;

    /// <summary>Of cards that aren't owned, only the shadow shows.</summary>
    public bool IsOwned { get; set; } = true;

    /// <summary>Written on the lower edge of a card.</summary>
    public string Level { get; set; } = "";

    /// <summary>Thickness of a card's lower edge.</summary>
    public float Lip { get; set; } = 8;

    public Vector2 Measure(float width) => Looks == FigureLooks.Card ? new Vector2(140, 170) : new Vector2(140);

    public override void Draw(Painter painter)
    {
        if (Id == 0)
            return;

        var pen = painter.Pen;
        var r = Area.Rect;
        switch (Looks)
        {
            case FigureLooks.Card:
                pen.Card(r, Id, Level, IsOwned, Lip);
                break;
            case FigureLooks.Art:
                pen.Art(r, Id);
                break;
            case FigureLooks.Trophy:
                pen.Trophy(r, Id);
                break;
            case FigureLooks.Portrait:
                pen.Portrait(Id, r.MidX, r.MidY, Math.Min(r.Width, r.Height) / 2);
                break;
            default:
                var unit = Math.Min(r.Height / Math.Max(UsualHeight, Figures.HeightOf(Id)), r.Width / 2);
                pen.Figure(Id, r.MidX, r.Bottom, unit, Animator is null ? Loop() : Pose.Drawn(Id, Animator), cut: unit * 0.045f);
                break;
        }
    }

    protected override void OnStart() => Animator ??= Object.GetComponent<Animator>();

    private Pose Loop()
    {
        var now = Stage.Time.RealNow;
        startedAt ??= now;
        return Pose.Drawn(Id, Clip, Seconds > 0 ? (float)((now - startedAt) / Seconds % 1) : 0, Seconds);
    }
}
