namespace Vorn.Tiel.Texts;

using System;
using System.Globalization;
using R3;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Text;

/// <summary>
/// Shows a text of the player's language in the label beside it. What was shown last is shown again when the texts change.
/// </summary>
[JoinsParts("text")]
public sealed class TextSetter : Component
{
    private TimeStringBuilder? times;
    private Setter? shown;
    private LanguageTable? shownFrom;
    private IDisposable? changes;
    private Label? text;

    /// <summary>A text made ready to be shown wherever there is a label for it, in the language of that moment.</summary>
    public delegate void Setter(TextSetter textSetter);

    /// <summary>The id of the text that shows; none for texts that are the same in all languages.</summary>
    public string? Sid { get; private set; }

    /// <summary>The label of the same part.</summary>
    public Label? Text => text.IsAlive() ? text : text = Object.GetComponent<Label>() ?? Object.GetComponentInChildren<Label>(true);

    public static Setter FromSid(string? sid, Func<string, Markup>? convert = null) => setter => setter.SetText(sid, convert);

    public static Setter FromFormat(string? sid, params object?[] arguments) => setter => setter.SetTextFormat(sid, arguments);

    public static Setter FromRawText(string? text) => setter => setter.SetRawText(text);

    public static Setter FromMarkup(Markup text) => setter => setter.SetMarkup(text);

    /// <inheritdoc cref="GetTimeFormat"/>
    public static Setter FromTimeFormat(
        int sec,
        string formatSid = "",
        ETimeLevel timeLevel = ETimeLevel.Level2,
        string daySid = "time_d",
        string hourSid = "time_h",
        string minuteSid = "time_m",
        string secondSid = "time_s",
        ETimeUnit timeUnit = ETimeUnit.Day
    ) => setter => setter.SetRawText(setter.GetTimeFormat(sec, formatSid, timeLevel, daySid, hourSid, minuteSid, secondSid, timeUnit));

    public static Setter FromTimeDigit(int sec) => setter => setter.SetRawText(GetDigitalTimeString(sec));

    /// <summary>Time as a clock shows it: <c>02 : 05</c>, and from an hour on <c>1 : 02 : 05</c>.</summary>
    public static string GetDigitalTimeString(int sec, bool skipHourOver1Hour = true) =>
        string.Format(
            CultureInfo.InvariantCulture,
            sec < 3600 && skipHourOver1Hour ? "{1:00} : {2:00}" : "{0:00} : {1:00} : {2:00}",
            sec / 3600,
            sec % 3600 / 60,
            sec % 60
        );

    /// <summary>Lets a layout's letters show a text id for as long as no code shows something else.</summary>
    public static void Bind(Label label, string sid) =>
        (label.Object.GetComponent<TextSetter>() ?? label.Object.AddComponent(new TextSetter())).SetText(sid);

    /// <summary>Shows the text of an id.</summary>
    /// <param name="convert">Changes the text before it is shown; marks for missing texts stay as they are.</param>
    public void SetText(string? sid, Func<string, Markup>? convert = null)
    {
        var found = Look(sid);
        Write(found.Result == EGetStringOrErrorResultType.Success && convert != null ? convert(found.Text) : new Markup(found.Text));
        (shown, Sid) = (FromSid(sid, convert), sid);
    }

    /// <summary>
    /// Shows the text of an id with <c>{0}</c>, <c>{1}</c> ... filled in: whole numbers as the player writes them, and all else
    /// letter by letter, for players may have written it. Only a <see cref="Markup"/> brings tags with it.
    /// </summary>
    public void SetTextFormat(string? sid, params object?[] arguments)
    {
        var found = Look(sid);
        Write(found.Result == EGetStringOrErrorResultType.Success ? Format(sid!, found.Text, arguments) : new Markup(found.Text));
        (shown, Sid) = (FromFormat(sid, arguments), sid);
    }

    /// <summary>Shows a text as it is in all languages, letter by letter: names, numbers.</summary>
    public void SetRawText(string? text)
    {
        if (FindLabel() is { } label)
            label.Text = text ?? "";
        (shown, Sid) = (null, null);
    }

    /// <summary>The same with tags of the game's own.</summary>
    public void SetMarkup(Markup text)
    {
        Write(text);
        (shown, Sid) = (null, null);
    }

    public void Set(Setter? setter)
    {
        if (setter is null)
            return;

        setter(this);
        shown = setter;
    }

    /// <summary>The text of an id, or a red mark that shows what is missing; answers which of them it is.</summary>
    public bool GetOrErrorString(string? sid, out string result)
    {
        (var type, result) = Look(sid);
        return type == EGetStringOrErrorResultType.Success;
    }

    /// <inheritdoc cref="GetOrErrorString(string, out string)"/>
    public string GetOrErrorString(string? sid) => Look(sid).Text;

    /// <summary>Time in words: <c>1D 3H</c>.</summary>
    /// <param name="formatSid">The text around it, if any; the others name the units.</param>
    public string GetTimeFormat(
        int sec,
        string formatSid = "",
        ETimeLevel timeLevel = ETimeLevel.Level2,
        string daySid = "time_d",
        string hourSid = "time_h",
        string minuteSid = "time_m",
        string secondSid = "time_s",
        ETimeUnit timeUnit = ETimeUnit.Day
    ) =>
        (times ??= new TimeStringBuilder()).Build(
            sec,
            LanguageConfig.CurrentTable.GetPattern(formatSid, "{0}"),
            timeLevel,
            LanguageConfig.CurrentTable.GetPattern(daySid, "{0}D"),
            LanguageConfig.CurrentTable.GetPattern(hourSid, "{0}H"),
            LanguageConfig.CurrentTable.GetPattern(minuteSid, "{0}M"),
            LanguageConfig.CurrentTable.GetPattern(secondSid, "{0}S"),
            timeUnit
        );

    public void SetColor(SKColor color)
    {
        if (Text is { } label)
            label.Ink = color;
    }

    /// <summary>Texts may have changed since the part was made.</summary>
    protected override void OnWake()
    {
        changes = LanguageConfig.InstanceAccess?.OnChangeLanguageAsObservable.Subscribe(
            this,
            static (_, setter) => setter.Set(setter.shown)
        );
        if (shownFrom != LanguageConfig.CurrentTable)
            Set(shown);
    }

    protected override void OnDestroy() => changes?.Dispose();

    private GetStringOrErrorResult Look(string? sid)
    {
        if (LanguageConfig.InstanceAccess is null)
            Log.Error("-76012|LanguageConfig 의 Instance 가 없다. default context 가 제대로 install 되지 않은 상태인지 확인 필요");

        shownFrom = LanguageConfig.CurrentTable;
        var found = shownFrom.GetOrErrorString(sid);
        if (found.Result == EGetStringOrErrorResultType.EmptySid)
            Log.Error($"not exist sid | {this.GetHierarchyPath()}");
        return found;
    }

    private static Markup Format(string sid, string text, object?[] arguments)
    {
        try
        {
            return Markup.Format(text, Array.ConvertAll(arguments, static a => a is int count ? Numerals.Write(count) : a));
        }
        catch (FormatException e)
        {
            Log.Error($"invalid format string - sid:{sid}, text:{text}, param:{string.Join(", ", arguments)} \n{e}");
            return new($"{LanguageTableExtension.ErrorColour}!format{sid}");
        }
    }

    private void Write(Markup shownText)
    {
        if (FindLabel() is { } label)
            label.Markup = shownText;
    }

    private Label? FindLabel()
    {
        if (Text is null)
            Log.Error($"-76014|SetTextInternal - text is null|{this.GetHierarchyPath()}");
        return Text;
    }
}
