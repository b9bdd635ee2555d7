namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;

/// <summary>Leads the pointer to what lies under it: one press, one drag at a time.</summary>
public sealed class PointerRouter
{
    /// <summary>Movements shorter than this, in logical units, still count as a press.</summary>
    private const float DragThreshold = 18;

    private readonly Stage stage;
    private Graphic? pressedGraphic;
    private IPressTarget? pressed;
    private IDragTarget? dragged;
    private IHoverTarget? hovered;
    private bool isDecided;
    private Vector2 start;

    internal PointerRouter(Stage stage) => this.stage = stage;

    /// <summary>Raised for each press before anything gets it: menus close when the press is elsewhere.</summary>
    public event Action<Graphic?>? Pressing;

    /// <summary>Plays the sound of a control; whoever has the sounds sets it.</summary>
    public Action<string>? PlaySound { get; set; }

    public bool IsDown { get; private set; }

    public Vector2 Position { get; private set; }

    /// <summary>The foremost graphic under the pointer when it went down.</summary>
    public Graphic? PressedGraphic => pressedGraphic.IsAlive() ? pressedGraphic : null;

    public void Down(Vector2 position)
    {
        Cancel();
        stage.Canvases.Layout();
        Position = start = position;
        IsDown = true;
        isDecided = false;
        pressedGraphic = stage.Canvases.Pick(position);
        stage.Guard(this, static r => r.Pressing?.Invoke(r.pressedGraphic));
        var at = new PointerEvent(position, position, default);
        if (Catch(at))
            return;

        pressed = Find<IPressTarget>(pressedGraphic);
        pressed?.OnPress(at);
    }

    public void Move(Vector2 position)
    {
        var at = new PointerEvent(position, start, position - Position);
        Position = position;
        if (!IsDown)
        {
            Hover(Find<IHoverTarget>(stage.Canvases.Pick(position)));
            return;
        }

        if (!isDecided && Vector2.Distance(position, start) > DragThreshold)
            Decide(position - start, at);
        if (dragged is Component { IsActiveAndEnabled: true })
            dragged.OnDrag(at);
        else if (pressed is Component { IsActiveAndEnabled: true } target)
            pressed.OnPressMove(at, target.Area.Contains(position));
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
        else if (press is Component { IsActiveAndEnabled: true } target)
            press.OnRelease(at, target.Area.Contains(position));
        else if (press is Component { IsDestroyed: false })
            press.OnPressCancel();
    }

    /// <summary>Ends the press or drag without effect.</summary>
    public void Cancel()
    {
        IsDown = false;
        var (press, drag) = (pressed, dragged);
        (pressed, dragged) = (null, null);
        if (drag is Component { IsDestroyed: false })
            drag.OnDragEnd(new PointerEvent(Position, start, default));
        if (press is Component { IsDestroyed: false })
            press.OnPressCancel();
    }

    public void Wheel(Vector2 position, Vector2 turn)
    {
        for (Transform? at = stage.Canvases.Pick(position)?.Transform; at != null; at = at.Parent)
            if (
                at.Object.GetComponent<IWheelTarget>() is Component { IsActiveAndEnabled: true } target
                && ((IWheelTarget)target).OnWheel(turn)
            )
                return;
    }

    /// <summary>The nearest component of this kind at or above a graphic that takes part. A locked group ends the search.</summary>
    private static T? Find<T>(Graphic? from)
        where T : class
    {
        T? found = null;
        for (Transform? at = from?.Transform; at != null; at = at.Parent)
        {
            if (found is null && at.Object.GetComponent<T>() is Component { IsActiveAndEnabled: true } target)
                found = (T)(object)target;
            if (at is Area { Group: { Enabled: true, Interactable: false } })
                return null;
        }

        return found;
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

    private bool Catch(in PointerEvent at)
    {
        for (Transform? up = pressedGraphic?.Transform; up != null; up = up.Parent)
            if (up.Object.GetComponent<IDragTarget>() is Component { IsActiveAndEnabled: true } target && ((IDragTarget)target).Catches(at))
            {
                Drag((IDragTarget)target, at);
                return true;
            }

        return false;
    }

    private void Decide(Vector2 movement, in PointerEvent at)
    {
        isDecided = true;
        for (Transform? up = pressedGraphic?.Transform; up != null; up = up.Parent)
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
        if (press is Component { IsDestroyed: false })
            press.OnPressCancel();
        isDecided = true;
        dragged = target;
        target.OnDragBegin(at);
    }
}
