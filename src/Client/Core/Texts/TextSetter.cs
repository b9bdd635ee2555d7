namespace Vorn.Tiel.Texts;

using System;

/// <summary>Shows a text of the player's language in the label beside it.</summary>
public sealed class TextSetter
{
    /// <summary>A text made ready to be shown wherever there is a label for it, in the language of that moment.</summary>
    public delegate void Setter(TextSetter textSetter);

    public static Setter FromSid(string sid, Func<string, string>? convert = null) => setter => setter.SetText(sid, convert);

    public static Setter FromFormat(string sid, params object?[] arguments) => setter => setter.SetTextFormat(sid, arguments);

    public static Setter FromRawText(string text) => setter => setter.SetRawText(text);

    public void SetText(string sid, Func<string, string>? convert = null) => throw new NotImplementedException();

    public void SetTextFormat(string sid, params object?[] arguments) => throw new NotImplementedException();

    public void SetRawText(string text) => throw new NotImplementedException();

    /// <summary>The text of the id, or a mark that shows what is missing.</summary>
    public bool GetOrErrorString(string sid, out string text) => throw new NotImplementedException();
}
