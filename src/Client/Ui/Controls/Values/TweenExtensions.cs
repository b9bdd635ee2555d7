namespace Vorn.Tiel.UI.Control;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

public static class TweenExtensions
{
    /// <summary>Counts from one number to another in a label.</summary>
    public static Tween DOCount(this Label text, int from, int to, float duration, EIntToStringFormat format) =>
        text.DOCount(from, to, duration, (label, value) => label.SetCount(value, format));

    /// <summary>The same, written as the caller likes.</summary>
    public static Tween DOCount(this Label text, int from, int to, float duration, Action<Label, int> onUpdate)
    {
        onUpdate(text, from); // the count begins with the next frame, and the label may never have been filled
        return Tween.Count(from, to, duration, value => onUpdate(text, (int)value)).EndingWith(text).InRealTime();
    }
}
