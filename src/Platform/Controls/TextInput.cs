namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;
using R3;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>Where the player writes.</summary>
public sealed partial class TextInput : Graphic, IMeasured, IPressTarget, IDragTarget, ITextTarget, IShapesPointer
{
    private const float Inset = 32;

    private readonly Subject<string> changes = new();
    private readonly Subject<string> submissions = new();
    private readonly Subject<Unit> endings = new();
    private string text = "";

    public TextInput() => TakesPointer = true;

    public string Text
    {
        get => text;
        set => Put(value, true);
    }

    /// <summary>Each change, by the player or by code, except for those made without notice.</summary>
    public Observable<string> OnChange => changes;

    /// <summary>The text when the player ends it with the Enter key.</summary>
    public Observable<string> OnSubmit => submissions;

    /// <summary>The player has finished or gone elsewhere.</summary>
    public Observable<Unit> OnEnd => endings;

    /// <summary>0 for no limit.</summary>
    public int MostCharacters { get; set; }

    /// <summary>Shows dots in place of the characters.</summary>
    public bool IsMasked { get; set; }

    /// <summary>Whether the text may have several lines; Enter then begins one.</summary>
    public bool HasLines { get; set; }

    public bool Interactable { get; set; } = true;

    /// <summary>How much of the field's end a button takes that stands in it.</summary>
    public float TakenAtEnd { get; set; }

    public float Size { get; set; } = Theme.Body;

    /// <summary>Says what belongs here as long as it is empty.</summary>
    public Label? Placeholder { get; set; }

    public bool HasFocus => Stage.Focus.Target == this;

    PointerShape IShapesPointer.ShapeAt(Vector2 position) => Interactable ? PointerShape.Beam : PointerShape.Arrow;

    SKRect ITextTarget.TextArea => Area.CanvasRect;

    public void SetWithoutNotice(string value) => Put(value, false);

    /// <summary>Lets the player write here now.</summary>
    public void Focus()
    {
        if (!Interactable || !IsActiveAndEnabled || HasFocus)
            return;

        Stage.Focus.Give(this);
        isTaken = false;
        Stage.Pointer.Pressing += LeaveOnPress;
        Select(text.Length, text.Length);
    }

    public Vector2 Measure(float width) => new(width, HasLines ? 200 : 96);

    void ITextTarget.OnFocusLost()
    {
        Stage.Pointer.Pressing -= LeaveOnPress;
        KeepComposed();
        endings.OnNext(Unit.Default);
    }

    protected override void OnEnable() => ShowPlaceholder();

    protected override void OnDisable()
    {
        if (HasFocus)
            Stage.Focus.Drop();
    }

    protected override void OnDestroy()
    {
        changes.OnCompleted();
        submissions.OnCompleted();
        endings.OnCompleted();
    }

    private void LeaveOnPress(Graphic? pressed)
    {
        if (pressed != this)
            Stage.Focus.Drop();
    }

    private void Put(string value, bool isNoticed)
    {
        value = Fit(value, MostCharacters);
        if (value == text)
            return;

        if (text.Length == 0)
            caret = anchor = value.Length; // to go on writing
        text = value;
        caret = Math.Min(caret, text.Length);
        anchor = Math.Min(anchor, text.Length);
        laid = null;
        ShowPlaceholder();
        if (isNoticed)
            changes.OnNext(text);
    }

    /// <summary>Drops what can't stand here and what is too much, but never half a character.</summary>
    private string Fit(string value, int most)
    {
        var kept = value.Length <= 256 ? stackalloc char[value.Length] : new char[value.Length];
        var count = 0;
        foreach (var c in value)
            if (!char.IsControl(c) || (c == '\n' && HasLines))
                kept[count++] = c;
        if (most > 0 && count > most)
            count = char.IsHighSurrogate(kept[most - 1]) ? most - 1 : most;
        return count == value.Length ? value : kept[..count].ToString();
    }

    private void ShowPlaceholder()
    {
        if (Placeholder != null)
            Placeholder.Enabled = text.Length == 0 && composed.Length == 0;
    }
}
