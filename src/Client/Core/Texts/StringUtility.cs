namespace Vorn.Tiel.Texts;

public static class StringUtility
{
    /// <summary>Names the range into which a value falls, such as "100_200". Each range includes its upper end.</summary>
    /// <param name="min">Where the first range begins.</param>
    /// <param name="segment">Width of a range.</param>
    /// <param name="count">The number of ranges.</param>
    public static string FloatToRangeString(float value, int min, int segment, int count)
    {
        if (value <= min)
            return $"under_{min}";

        for (var i = 0; i < count; i++)
        {
            var lower = min + i * segment;
            if (value <= lower + segment)
                return $"{lower}_{lower + segment}";
        }

        return $"over_{min + count * segment}";
    }
}
