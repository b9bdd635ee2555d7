namespace Vorn.Tiel.Texts;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public enum ETimeFormat
{
    /// <summary>In words: <c>2H 5M</c>.</summary>
    Language = 0,

    /// <summary>As a clock shows it.</summary>
    Digital = 1,
}

/// <summary>Shows in the label beside it how long something takes or is still to come. Layouts say how.</summary>
[JoinsParts("amount")]
public sealed class TextSetterForTime : Component
{
    private readonly TextSetter.Setter show;
    private int? seconds;

    public TextSetterForTime() => show = Show;

    public ETimeFormat TimeFormat { get; set; }

    public ETimeLevel TimeLevel { get; set; } = ETimeLevel.Level2;

    /// <summary>The text around the time, if any.</summary>
    public string FormatSid { get; set; } = "";

    public string DayFormatSid { get; set; } = "time_d";

    public string HourFormatSid { get; set; } = "time_h";

    public string MinuteFormatSid { get; set; } = "time_m";

    public string SecondFormatSid { get; set; } = "time_s";

    private TextSetter Setter => Object.GetComponent<TextSetter>() ?? Object.AddComponent(new TextSetter());

    /// <summary>May be called every frame: the text is written once a second.</summary>
    public void SetText(int sec)
    {
        if (seconds == sec)
            return;

        seconds = sec;
        Setter.Set(show);
    }

    public string GetTimeString(int sec) =>
        Setter.GetTimeFormat(sec, FormatSid, TimeLevel, DayFormatSid, HourFormatSid, MinuteFormatSid, SecondFormatSid);

    private void Show(TextSetter setter)
    {
        var sec = seconds ?? 0;
        setter.SetRawText(TimeFormat == ETimeFormat.Digital ? TextSetter.GetDigitalTimeString(sec) : GetTimeString(sec));
    }
}
