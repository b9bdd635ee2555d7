namespace Vorn.Tiel.Platform;

using System.Collections.Generic;
using System.Numerics;
using R3;
using Vorn.Tiel.Platform.Look;

/// <summary>A graphic that looks different under the finger.</summary>
internal interface IShowsPress
{
    void ShowPress(State state, bool isHovered);
}

/// <summary>
/// Something that can be tapped. It answers at once: it sinks under the finger, acts when the finger leaves, and stretches
/// once while that goes on.
/// </summary>
public abstract class Pressable : Component, IPressTarget, IHoverTarget, IClickTarget, IShapesPointer
{
    // pieces without a lip give way as a whole, and rise a little to meet the mouse
    private static readonly Vector2 PressedIn = new(0.96f);
    private static readonly Vector2 Raised = new(1.02f);

    private readonly Subject<Unit> taps = new();
    private readonly List<IShowsPress> faces = [];
    private Tween stretch;
    private bool isPressed;
    private bool isHovered;

    /// <summary>What gives way: an empty piece that lies over others has nothing to show itself, and takes them along.</summary>
    private Area Body =>
        field ??=
            Transform is { ChildCount: 0, Parent: Area around }
            && Object.GetComponent<Panel>() is { Kind: PanelKind.Flat }
            && Transform.SiblingIndex == around.ChildCount - 1
                ? around
                : Area;

    /// <summary>Whether it can be used now. Otherwise it looks so, and a tap only reaches <see cref="OnTap"/>.</summary>
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            ShowFace();
        }
    } = true;

    /// <summary>
    /// Whether a tap may pay, delete or confirm something. Then a double click is one tap, and whoever taps quickly has to see it first.
    /// </summary>
    public bool IsDecision { get; set; }

    /// <summary>Whether it also hears of another finger than the first one.</summary>
    public bool TakesAnyFinger { get; set; }

    /// <summary>The action whose sound a tap has; empty for none.</summary>
    public string Sound { get; set; } = "tap";

    /// <summary>Every tap, also while it can't be used: to say why not.</summary>
    public Observable<Unit> OnTap => taps;

    /// <summary>When it was switched on, in real time.</summary>
    internal double CameUp { get; private set; }

    /// <summary>Does what a tap does.</summary>
    public void Click()
    {
        if (!IsActiveAndEnabled)
            return;

        if (Sound.Length > 0)
            Stage.Pointer.PlaySound?.Invoke(Interactable ? Sound : "refuse");
        if (Interactable)
            Act();

        if (!IsDestroyed)
            taps.OnNext(Unit.Default);
    }

    void IPressTarget.OnPress(in PointerEvent at) => Press(true);

    void IPressTarget.OnPressMove(in PointerEvent at, bool isOver) => Press(isOver);

    void IPressTarget.OnRelease(in PointerEvent at, bool isOver)
    {
        var wasPressed = isPressed;
        Press(false);
        if (!isOver)
            return;

        if (wasPressed)
            stretch = Tween
                .Start(
                    Body,
                    null,
                    static (area, at) => ((Area)area).Stretch = at.AsVector2(),
                    new Vector4(1),
                    Movement.Release.Seconds,
                    new Vector4(1.07f, 0.94f, 0, 0)
                )
                .Eased(Ease.SlapOn)
                .InRealTime();
        Click();
    }

    void IPressTarget.OnPressCancel() => Press(false);

    PointerShape IShapesPointer.ShapeAt(Vector2 position) => Interactable ? PointerShape.Hand : PointerShape.Arrow;

    void IHoverTarget.OnHover(bool isOver)
    {
        isHovered = isOver;
        Rest();
        ShowFace();
    }

    /// <summary>What a tap does while it can be used.</summary>
    protected abstract void Act();

    protected override void OnWake()
    {
        Object.GetComponents(faces);
        ShowFace();
    }

    protected override void OnEnable() => CameUp = Stage.Time.RealNow;

    protected override void OnDisable()
    {
        (isPressed, isHovered) = (false, false);
        stretch.Kill();
        Body.Stretch = Vector2.One;
        ShowFace();
    }

    protected override void OnDestroy() => taps.OnCompleted();

    private void Press(bool pressed)
    {
        if (isPressed == pressed || (pressed && !Interactable))
            return;

        isPressed = pressed;
        Rest();
        ShowFace();
    }

    private void Rest()
    {
        stretch.Kill();
        Body.Stretch =
            !Interactable || Object.GetComponent<Panel>() is { Kind: PanelKind.Block } ? Vector2.One
            : isPressed ? PressedIn
            : isHovered ? Raised
            : Vector2.One;
    }

    private void ShowFace()
    {
        foreach (var face in faces)
            face.ShowPress(
                !Interactable ? State.Off
                    : isPressed ? State.Pressed
                    : State.Rest,
                isHovered && Interactable
            );
    }
}
