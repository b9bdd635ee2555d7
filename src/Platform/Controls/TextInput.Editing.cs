namespace Vorn.Tiel.Platform;

using System;
using System.Globalization;
using System.Numerics;
using System.Threading.Tasks;

/// <content>Caret, selection, keys and clipboard.</content>
public sealed partial class TextInput
{
    private const double DoubleTap = 0.4;

    private int caret;
    private int anchor;
    private string composed = "";
    private int composedCaret;

    /// <summary>Some input methods take back what they composed, pass on the key that ended it, and only then hand it over.</summary>
    private bool isTextDue;
    private double lastTap = -1;

    /// <summary>Whether the player has tapped or written here. A window may have offered the field by itself.</summary>
    private bool isTaken;

    private (int From, int To) Selection => (Math.Min(caret, anchor), Math.Max(caret, anchor));

    void ITextTarget.OnText(string typed)
    {
        (composed, isTextDue) = ("", false);
        Insert(typed);
    }

    void ITextTarget.OnComposition(string text, int at)
    {
        if (text.Length > 0 && caret != anchor)
            Insert("");
        isTextDue = composed.Length > 0 && text.Length == 0;
        (composed, composedCaret) = (text, Math.Clamp(at, 0, text.Length));
        Changed();
        ShowPlaceholder();
    }

    bool ITextTarget.OnKey(Key key, KeyModifiers modifiers)
    {
        if (composed.Length > 0)
            return true;
        if (isTextDue)
        {
            _ = PressLater(key, modifiers);
            return true;
        }

        var extends = modifiers.HasFlag(KeyModifiers.Shift);
        var isCommand = modifiers.HasFlag(KeyModifiers.Command);
        var isByWord = modifiers.HasFlag(OperatingSystem.IsMacOS() ? KeyModifiers.Alt : KeyModifiers.Command);
        if (OperatingSystem.IsMacOS() && isCommand)
            key =
                key == Key.Left ? Key.Home
                : key == Key.Right ? Key.End
                : key;
        switch (key)
        {
            case Key.Left when caret != anchor && !extends:
                Select(Selection.From, Selection.From);
                return true;
            case Key.Right when caret != anchor && !extends:
                Select(Selection.To, Selection.To);
                return true;
            case Key.Left:
                Go(isByWord ? WordBefore(caret) : Before(caret), extends);
                return true;
            case Key.Right:
                Go(isByWord ? WordAfter(caret) : After(caret), extends);
                return true;
            case Key.Up or Key.Down:
                Go(
                    HasLines ? LineBeside(key == Key.Down ? 1 : -1)
                        : key == Key.Down ? text.Length
                        : 0,
                    extends
                );
                return true;
            case Key.Home:
                Go(text.LastIndexOf('\n', Math.Max(0, caret - 1)) is var start && caret > 0 ? start + 1 : 0, extends);
                return true;
            case Key.End:
                Go(text.IndexOf('\n', caret) is var end and >= 0 ? end : text.Length, extends);
                return true;
            case Key.Backspace:
                Remove(isByWord ? WordBefore(caret) : Before(caret));
                return true;
            case Key.Delete:
                Remove(isByWord ? WordAfter(caret) : After(caret));
                return true;
            case Key.Enter when HasLines:
                Insert("\n");
                return true;
            case Key.Enter:
                Stage.Focus.Drop();
                submissions.OnNext(text);
                return true;
            case Key.Escape:
                Stage.Focus.Drop();
                return isTaken; // else it is meant for the window
            case Key.A when isCommand:
                Select(0, text.Length);
                return true;
            case Key.C or Key.X when isCommand:
                Copy(key == Key.X);
                return true;
            case Key.V when isCommand:
                Insert(Stage.Display.Clipboard);
                return true;
            default:
                return false;
        }
    }

    void IPressTarget.OnPress(in PointerEvent at)
    {
        if (!HasFocus)
            return;

        if (composed.Length > 0)
        {
            KeepComposed();
            Stage.Focus.ComposeAnew();
        }
        Go(IndexAt(at.Position), false);
    }

    void IPressTarget.OnRelease(in PointerEvent at, bool isOver)
    {
        if (!isOver || !Interactable)
            return;

        if (!HasFocus)
            Stage.Pointer.PlaySound?.Invoke("tap");
        Focus();
        isTaken = true;
        var now = Stage.Time.RealNow;
        var index = IndexAt(at.Position);
        if (now - lastTap < DoubleTap)
            Select(WordBefore(After(index)), WordAfter(index));
        else
            Go(index, false);
        lastTap = now;
    }

    void IPressTarget.OnPressCancel() { }

    bool IDragTarget.WantsDrag(Vector2 movement) => HasFocus && (HasLines || Math.Abs(movement.X) > Math.Abs(movement.Y));

    void IDragTarget.OnDragBegin(in PointerEvent at)
    {
        Go(IndexAt(at.Start), false);
        Go(IndexAt(at.Position), true);
    }

    void IDragTarget.OnDrag(in PointerEvent at) => Go(IndexAt(at.Position), true);

    void IDragTarget.OnDragEnd(in PointerEvent at) { }

    /// <summary>Presses a key again when what comes with the next frame has been typed.</summary>
    private async Task PressLater(Key key, KeyModifiers modifiers)
    {
        isTextDue = false;
        await Stage.NextFrame();
        await Stage.NextFrame();
        if (HasFocus)
            ((ITextTarget)this).OnKey(key, modifiers);
    }

    /// <summary>Whoever turns to something else has said what they see, though the input method still waits for more.</summary>
    private void KeepComposed()
    {
        var rest = composed;
        composed = "";
        if (rest.Length > 0)
            Insert(rest);
        ShowPlaceholder();
    }

    private void Insert(string typed)
    {
        var (from, to) = Selection;
        var rest = text.Length - (to - from);
        var added = MostCharacters > 0 && rest >= MostCharacters ? "" : Fit(typed, MostCharacters > 0 ? MostCharacters - rest : 0);
        var whole = string.Concat(text.AsSpan(0, from), added, text.AsSpan(to));
        caret = anchor = from + added.Length;
        isTaken = true;
        Changed();
        Text = whole;
    }

    private void Remove(int to)
    {
        if (caret == anchor)
            anchor = to;
        Insert("");
    }

    private void Copy(bool removes)
    {
        var (from, to) = Selection;
        if (from == to || IsMasked)
            return;

        Stage.Display.Clipboard = text[from..to];
        if (removes)
            Insert("");
    }

    private void Go(int to, bool extends) => Select(extends ? anchor : to, to);

    private void Select(int from, int to)
    {
        (anchor, caret) = (from, to);
        Changed();
    }

    private int After(int index) => index >= text.Length ? text.Length : index + StringInfo.GetNextTextElementLength(text.AsSpan(index));

    private int Before(int index)
    {
        var start = 0;
        while (After(start) < index)
            start = After(start);
        return start;
    }

    private int WordBefore(int index)
    {
        while (index > 0 && !char.IsLetterOrDigit(text[index - 1]))
            index--;
        while (index > 0 && char.IsLetterOrDigit(text[index - 1]))
            index--;
        return index;
    }

    private int WordAfter(int index)
    {
        while (index < text.Length && char.IsLetterOrDigit(text[index]))
            index++;
        while (index < text.Length && !char.IsLetterOrDigit(text[index]))
            index++;
        return index;
    }
}
