namespace Vorn.Tiel.Rules;

/// <summary>When a season began and when the next one does. Its plans count whole days: from the first one, and back from the end.</summary>
public readonly record struct SeasonSpan(int Season, int Start, int End)
{
    private const int DaySeconds = 86400;

    public SeasonWindow GetWindow(int offsetDayBegin, int offsetDayEnd) =>
        new(Start + offsetDayBegin * DaySeconds, End - offsetDayEnd * DaySeconds);
}

/// <summary>Some days of a season, in seconds.</summary>
public readonly record struct SeasonWindow(int Begin, int End)
{
    public bool Contains(int time) => Begin <= time && time < End;

    /// <summary>Challenges and bursts are over one second later than all else.</summary>
    public bool ContainsWithEnd(int time) => Begin <= time && time <= End;
}
