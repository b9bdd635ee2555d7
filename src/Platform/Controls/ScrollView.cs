namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;
using R3;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// A window onto something larger, moved by finger or wheel. It goes on by itself when flung, gives way at its ends, and
/// stops at a touch.
/// </summary>
public sealed partial class ScrollView : Component, IDragTarget, IWheelTarget, IAnimationStep
{
    private readonly Subject<Vector2> moves = new();
    private Area? content;
    private Tween way;
    private float position;

    public bool IsHorizontal
    {
        get;
        set
        {
            field = value;
            if (content != null)
                Direct(content);
        }
    }

    /// <summary>What scrolls. As long as its content, unless its size is set.</summary>
    public Area Content => content ??= MakeContent();

    /// <summary>How far it is scrolled, in units from its start.</summary>
    public float Position
    {
        get => position;
        set
        {
            Stop();
            Place(value);
        }
    }

    /// <summary>How far it can be scrolled.</summary>
    public float Travel => Math.Max(0, Along(Content.Size) - Along(Area.Size));

    /// <summary>The place in parts of the whole way: x from 0 at the first to 1 at the last, y from 1 at the top to 0 at the bottom.</summary>
    public Vector2 NormalisedPosition
    {
        get
        {
            var part = Travel > 0 ? position / Travel : 0;
            return IsHorizontal ? new Vector2(part, 1) : new Vector2(0, 1 - part);
        }
        set => Position = Travel * (IsHorizontal ? value.X : 1 - value.Y);
    }

    /// <summary>The normalised position, whenever it changes.</summary>
    public Observable<Vector2> OnScroll => moves;

    /// <summary>Chooses where it comes to rest after a drag, from where it would by itself: pages and cards snap.</summary>
    public Func<float, float>? Settle { get; set; }

    /// <summary>Whether drags across its direction end here, too, instead of moving a view around it.</summary>
    public bool KeepsDragsAcross { get; set; }

    public bool IsDragged { get; private set; }

    internal event Action? Moved;

    /// <summary>Moves to a place, at once or in a while.</summary>
    public Tween ScrollTo(float target, float seconds = 0, Ease ease = Ease.OutQuad)
    {
        Stop();
        target = Math.Clamp(target, 0, Travel);
        if (seconds <= 0)
        {
            Place(target);
            return default;
        }

        return way = Tween
            .Start(
                this,
                static s => new Vector4(((ScrollView)s).position),
                static (s, v) => ((ScrollView)s).Place(v.X),
                new Vector4(target),
                seconds
            )
            .Eased(ease)
            .InRealTime();
    }

    protected override void OnWake()
    {
        // shadows may lie beside it, and the line of the first and last piece above and below
        const float line = 8;
        Object.GetOrAddComponent<Mask>().Spare = IsHorizontal ? new Vector2(line, Theme.Edge) : new Vector2(Theme.Edge, line);
        if (Object.GetComponent<InputBlocker>() is null)
            Object.AddComponent(new InputBlocker());
        _ = Content;
        var mark = SceneObject.OnCanvas("mark", Transform);
        mark.Area.Floats = true;
        mark.AddComponent(new ScrollMark(this));
    }

    protected override void OnDisable()
    {
        Stop();
        IsDragged = false;
    }

    protected override void OnDestroy() => moves.OnCompleted();

    private float Along(Vector2 size) => IsHorizontal ? size.X : size.Y;

    private Area MakeContent()
    {
        var made = SceneObject.OnCanvas("content", Transform).Area;
        made.Align = made.Pivot = Vector2.Zero;
        made.IsScrolled = true;
        Direct(made);
        return made;
    }

    private void Direct(Area inner)
    {
        (inner.Width, inner.Height) = IsHorizontal ? (Extent.Content, Extent.Fill()) : (Extent.Fill(), Extent.Content);
        inner.Arrangement = IsHorizontal ? Arrangement.Row : Arrangement.Column;
    }

    /// <summary>Whole pixels keep letters and lines still against each other.</summary>
    private void Place(float at)
    {
        if (position == at)
            return;

        position = at;
        var scale = Stage.Canvases.View.Scale;
        var shown = -MathF.Round(at * scale) / scale;
        Content.Offset = IsHorizontal ? new Vector2(shown, 0) : new Vector2(0, shown);
        Moved?.Invoke();
        moves.OnNext(NormalisedPosition);
    }

    /// <summary>Shows where one is, as long as it moves.</summary>
    private sealed class ScrollMark(ScrollView view) : Graphic, IAnimationStep
    {
        private const float Thickness = 10;
        private float shownAt;
        private float alpha;

        public override void Draw(Painter painter)
        {
            var r = Area.Rect;
            var whole = view.Along(view.Content.Size);
            if (alpha <= 0 || view.Travel <= 0 || whole <= 0)
                return;

            var room = view.Along(Area.Size) - 16;
            var length = Math.Max(80, room * view.Along(Area.Size) / whole);
            var start = 8 + (room - length) * Math.Clamp(view.position / view.Travel, 0, 1);
            painter.Pen.Multiply = painter.Pen.Multiply.Faded(alpha);
            painter.Pen.ScrollMark(
                view.IsHorizontal
                    ? Form.Rect(r.Left + start, r.Bottom - Thickness, length, Thickness)
                    : Form.Rect(r.Right - Thickness, r.Top + start, Thickness, length),
                painter.Ground
            );
        }

        void IAnimationStep.OnAnimate()
        {
            var change = Stage.Time.UnscaledDelta / 0.3f;
            alpha = Math.Clamp(alpha + (shownAt != view.position || view.IsDragged ? 3 * change : -change), 0, 1.5f);
            shownAt = view.position;
        }
    }
}
