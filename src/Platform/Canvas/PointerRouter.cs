namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;

/// <summary>Leads the pointer to what lies under it: one press, one drag at a time.</summary>
public sealed class PointerRouter
{
    /// <summary>Movements shorter than this, in logical units, still count as a press.</summary>
    private const float DragThreshold = 18;

    /// <summary>Seconds within which a press at the same place is the second one of a double click: as long as systems count, and as quick players mostly are.</summary>
    private const double DoubleClick = 0.5;
    private const double QuickDoubleClick = 0.3;

    /// <summary>Seconds for which a page that has come in sight has nothing to do with a finger that goes on tapping where it was.</summary>
    private const double TimeToLook = 0.8;

    /// <summary>Seconds within which, and logical units from where it was, a thumb comes down that taps again and again.</summary>
    private const double Haste = 1.2;
    private const float ThumbSpread = 60;

    /// <summary>Often enough for the eye.</summary>
    private const int FramesToLookAgain = 8;

    private readonly Stage stage;
    private Graphic? pressedGraphic;
    private SceneObject? pressed;
    private IDragTarget? dragged;
    private IHoverTarget? hovered;
    private bool isDecided;
    private Vector2 start;
    private (SceneObject? On, Vector2 At, double When) last = (null, default, double.NegativeInfinity);

    /// <summary>When a page came in sight, and when the pointer last went down.</summary>
    private double turned = double.NegativeInfinity;
    private double started = double.NegativeInfinity;

    /// <summary>Whether there is a pointer also while nothing is pressed: fingers leave no trace.</summary>
    private bool hovers;
    private int framesAtRest;

    internal PointerRouter(Stage stage) => this.stage = stage;

    /// <summary>Raised for each press before anything gets it: menus close when the press is elsewhere.</summary>
    public event Action<Graphic?>? Pressing;

    /// <summary>Raised when the wheel has turned what lies there: whatever stood beside a part of it stands beside another one.</summary>
    public event Action<Graphic?>? Wheeled;

    /// <summary>Plays the sound of a control; whoever has the sounds sets it.</summary>
    public Action<string>? PlaySound { get; set; }

    public bool IsDown { get; private set; }

    public Vector2 Position { get; private set; }

    /// <summary>The foremost graphic under the pointer when it went down.</summary>
    public Graphic? PressedGraphic => pressedGraphic.IsAlive() ? pressedGraphic : null;

    /// <summary>To be called when another page comes in sight: its buttons lie where those of the page before were.</summary>
    public void TurnPage() => turned = stage.Time.RealNow;

    public void Down(Vector2 position)
    {
        Cancel();
        stage.Canvases.Layout();
        var now = stage.Time.RealNow;
        var hasJustTapped = now - started < Haste && Vector2.Distance(position, start) < ThumbSpread;
        var isForPageBefore = hasJustTapped && now - turned < TimeToLook;
        started = now;
        Position = start = position;
        IsDown = true;
        isDecided = false;
        pressedGraphic = stage.Canvases.Pick(position);
        stage.Guard(this, static r => r.Pressing?.Invoke(r.pressedGraphic));
        var at = new PointerEvent(position, position, default);
        if (Catch(at))
            return;

        pressed = (Find<IPressTarget>(pressedGraphic) as Component)?.Object;
        if (isForPageBefore || (hasJustTapped && IsNew(pressed)) || IsSecondClick(pressed))
            pressed = null;
        else
            last = (pressed, position, now);
        Tell(pressed, Phase.Begin, at);
    }

    public void Move(Vector2 position)
    {
        var at = new PointerEvent(position, start, position - Position);
        Position = position;
        if (!IsDown)
        {
            (hovers, framesAtRest) = (true, 0);
            var under = stage.Canvases.Pick(position);
            Hover(Find<IHoverTarget>(under));
            Shape(Find<IShapesPointer>(under));
            return;
        }

        if (!isDecided && Vector2.Distance(position, start) > DragThreshold)
            Decide(position - start, at);
        if (dragged is Component { IsActiveAndEnabled: true })
            dragged.OnDrag(at);
        else
            Tell(pressed, Phase.Move, at);
        Shape(pressed?.GetComponent<IShapesPointer>());
    }

    public void Up(Vector2 position)
    {
        if (!IsDown)
            return;

        Move(position);
        IsDown = false;
        var at = new PointerEvent(position, start, default);
        var (press, drag) = (pressed, dragged);
        (pressed, dragged) = (null, null);
        if (drag is Component { IsDestroyed: false })
            drag.OnDragEnd(at);
        else
            Tell(press, Phase.End, at);
        Shape(Find<IShapesPointer>(stage.Canvases.Pick(position)));
    }

    /// <summary>Ends the press or drag without effect.</summary>
    public void Cancel()
    {
        IsDown = false;
        var (press, drag) = (pressed, dragged);
        (pressed, dragged) = (null, null);
        if (drag is Component { IsDestroyed: false })
            drag.OnDragEnd(new PointerEvent(Position, start, default));
        Tell(press, Phase.Cancel, default);
    }

    /// <summary>Two thumbs tap faster than one. What is made for that acts as soon as another finger comes.</summary>
    public void OtherDown(Vector2 position)
    {
        stage.Canvases.Layout();
        if (Find<Pressable>(stage.Canvases.Pick(position)) is { TakesAnyFinger: true } button)
            button.Click();
    }

    /// <summary>Beside the page it turns what lies in its middle.</summary>
    public void Wheel(Vector2 position, Vector2 turn)
    {
        if (stage.Canvases.IsBeside(position))
            position.X = stage.Canvases.Size.X / 2;
        var picked = stage.Canvases.Pick(position);
        for (var at = picked?.Transform; at != null; at = at.Parent)
            if (
                at.Object.GetComponent<IWheelTarget>() is Component { IsActiveAndEnabled: true } target
                && ((IWheelTarget)target).OnWheel(turn)
            )
            {
                stage.Guard((this, picked), static r => r.Item1.Wheeled?.Invoke(r.picked));
                return;
            }
    }

    /// <summary>To be called in each frame: below a mouse that rests, lists roll on, and windows come and go.</summary>
    internal void OnFrame()
    {
        if (hovers && !IsDown && ++framesAtRest >= FramesToLookAgain)
            Move(Position);
    }

    /// <summary>The nearest component of this kind at or above a graphic that takes part. A locked group ends the search.</summary>
    private static T? Find<T>(Graphic? from)
        where T : class
    {
        T? found = null;
        for (var at = from?.Transform; at != null; at = at.Parent)
        {
            for (var i = 0; found is null && i < at.Object.Components.Count; i++)
                if (at.Object.Components[i] is T target && at.Object.Components[i].IsActiveAndEnabled)
                    found = target;
            if (at is Area { Group: { Enabled: true, Interactable: false } })
                return null;
        }

        return found;
    }

    /// <summary>All that can be pressed on one object hears of the press: a button, and what explains it.</summary>
    private void Tell(SceneObject? on, Phase phase, in PointerEvent at)
    {
        if (on is null)
            return;

        var isOver = phase is Phase.Move or Phase.End && stage.Canvases.IsOver(on.Area, at.Position);
        for (var i = 0; i < on.Components.Count; i++)
        {
            if (on.Components[i] is not IPressTarget target)
                continue;

            var takesPart = on.Components[i].IsActiveAndEnabled;
            if (phase == Phase.Begin && takesPart)
                target.OnPress(at);
            else if (phase == Phase.Move && takesPart)
                target.OnPressMove(at, isOver);
            else if (phase == Phase.End && takesPart)
                target.OnRelease(at, isOver);
            else if (phase is Phase.End or Phase.Cancel && !on.Components[i].IsDestroyed)
                target.OnPressCancel();
        }
    }

    private void Hover(IHoverTarget? now)
    {
        if (now == hovered)
            return;

        if (hovered is Component { IsDestroyed: false })
            hovered.OnHover(false);
        hovered = now;
        now?.OnHover(true);
    }

    /// <summary>Whether it decides something and came up while a finger went on tapping there.</summary>
    private bool IsNew(SceneObject? target) =>
        target?.GetComponent<Pressable>() is { IsDecision: true } decision && stage.Time.RealNow - decision.CameUp < DoubleClick;

    /// <summary>
    /// Who clicks twice on a card doesn't want to close, or to buy, what the first click has just opened there, nor to buy twice.
    /// </summary>
    private bool IsSecondClick(SceneObject? target)
    {
        var isDecision = target?.GetComponent<Pressable>() is { IsDecision: true };
        return last.On != null
            && (isDecision || target != last.On)
            && stage.Time.RealNow - last.When < (isDecision ? DoubleClick : QuickDoubleClick)
            && Vector2.Distance(start, last.At) < (isDecision ? ThumbSpread : DragThreshold);
    }

    /// <summary>Whatever is dragged is carried, but for letters.</summary>
    private void Shape(IShapesPointer? under) =>
        stage.Display.Pointer =
            dragged is ITextTarget ? PointerShape.Beam
            : dragged != null ? PointerShape.Fist
            : under?.ShapeAt(Position) ?? PointerShape.Arrow;

    private bool Catch(in PointerEvent at)
    {
        for (var up = pressedGraphic?.Transform; up != null; up = up.Parent)
            if (up.Object.GetComponent<IDragTarget>() is Component { IsActiveAndEnabled: true } target && ((IDragTarget)target).Catches(at))
            {
                Drag((IDragTarget)target, at);
                return true;
            }

        return false;
    }

    private enum Phase
    {
        Begin,
        Move,
        End,
        Cancel,
    }

    private void Decide(Vector2 movement, in PointerEvent at)
    {
        isDecided = true;
        for (var up = pressedGraphic?.Transform; up != null; up = up.Parent)
            if (
                up.Object.GetComponent<IDragTarget>() is Component { IsActiveAndEnabled: true } target
                && ((IDragTarget)target).WantsDrag(movement)
            )
            {
                Drag((IDragTarget)target, at);
                return;
            }
    }

    private void Drag(IDragTarget target, in PointerEvent at)
    {
        var press = pressed;
        pressed = null;
        Tell(press, Phase.Cancel, at);
        isDecided = true;
        last.On = null; // who drags hasn't clicked
        dragged = target;
        target.OnDragBegin(at);
    }
}
