namespace Vorn.Tiel.Rules;

using System.Globalization;
using System.Linq;

/// <summary>When a mode is open: hours of the day in turn at which it opens and closes, like "12;14;20;22".</summary>
public sealed class OpeningHours(string text)
{
    private const int HourSeconds = 3600;

    /// <summary>An hour of opening without one of closing lasts until the day ends.</summary>
    private readonly int[][] windows = [.. text.Split(',', ';').Select(ToHour).Order().Chunk(2)];

    /// <summary>Whether it never closes.</summary>
    public bool IsAlwaysOpen => windows is [[0] or [0, >= 24]];

    /// <param name="day">When the day began.</param>
    /// <returns>Whether it is open, and when that changes.</returns>
    public (bool IsOpen, int Until) Look(int day, int now)
    {
        foreach (var window in windows)
        {
            var (open, close) = (ToTime(window[0]), ToTime(window is [_, var end] ? end : 24));
            if (now < close)
                return now >= open ? (true, close) : (false, open);
        }

        return (false, ToTime(windows[0][0] + 24));

        int ToTime(int hour) => day + hour * HourSeconds;
    }

    private static int ToHour(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var hour) ? hour : 0;
}
