namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;
using R3;
using Vorn.Tiel.Platform.Look;

/// <summary>A value that the player sets with a finger.</summary>
public sealed class Slider : Graphic, IMeasured, IPressTarget, IDragTarget, IShapesPointer
{
    private readonly Subject<float> changes = new();
    private float value;
    private bool isHeld;

    public Slider() => TakesPointer = true;

    public float Least { get; set; }

    public float Most { get; set; } = 1;

    /// <summary>Distance between possible values; 0 for any.</summary>
    public float Step { get; set; }

    public Hue Hue { get; set; } = Theme.Battle;

    public bool Interactable { get; set; } = true;

    public float Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetWithoutNotice(value);
            if (this.value != before)
                changes.OnNext(this.value);
        }
    }

    public Observable<float> OnChange => changes;

    PointerShape IShapesPointer.ShapeAt(Vector2 position) => Interactable ? PointerShape.Hand : PointerShape.Arrow;

    public void SetWithoutNotice(float value)
    {
        if (Step > 0)
            value = Least + MathF.Round((value - Least) / Step) * Step;
        this.value = Math.Clamp(value, Least, Math.Max(Least, Most));
    }

    public Vector2 Measure(float width) => new(Math.Min(width, 400), 72);

    public override void Draw(Painter painter)
    {
        var part = Most > Least ? (value - Least) / (Most - Least) : 0;
        painter.Pen.Slider(
            Area.Rect,
            part,
            Hue,
            !Interactable ? State.Off
                : isHeld ? State.Pressed
                : State.Rest
        );
    }

    void IPressTarget.OnPress(in PointerEvent at) => isHeld = Interactable;

    void IPressTarget.OnRelease(in PointerEvent at, bool isOver)
    {
        if (!isHeld)
            return;

        isHeld = false;
        if (!isOver)
            return; // a page that doesn't scroll was pushed

        Follow(at);
        LetGo();
    }

    void IPressTarget.OnPressCancel() => isHeld = false;

    bool IDragTarget.WantsDrag(Vector2 movement) => Interactable && MathF.Abs(movement.X) > MathF.Abs(movement.Y);

    void IDragTarget.OnDragBegin(in PointerEvent at)
    {
        isHeld = true;
        Follow(at);
    }

    void IDragTarget.OnDrag(in PointerEvent at) => Follow(at);

    void IDragTarget.OnDragEnd(in PointerEvent at) => LetGo();

    protected override void OnDisable() => isHeld = false;

    protected override void OnDestroy() => changes.OnCompleted();

    /// <summary>Whoever sets a volume hears it.</summary>
    private void LetGo()
    {
        isHeld = false;
        Stage.Pointer.PlaySound?.Invoke("tap");
    }

    private void Follow(in PointerEvent at)
    {
        var r = Area.Rect;
        var knob = r.Height / 2;
        var part = (Area.ToLocal(at.Position).X - r.Left - knob) / Math.Max(1, r.Width - 2 * knob);
        Value = Least + (Most - Least) * Math.Clamp(part, 0, 1);
    }
}
