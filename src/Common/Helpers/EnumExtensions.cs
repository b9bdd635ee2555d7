namespace Vorn.CommonData;

/// <summary>Turns what tables and servers send into enumeration values.</summary>
public static class EnumExtensions
{
    /// <summary>The member of that exact name, or the value of the number in the text; the zero value when it is neither.</summary>
    public static T ToEnum<T>(this string? text)
        where T : struct, System.Enum => System.Enum.TryParse<T>(text, out var value) ? value : default;

    /// <summary>The value of that number, whether or not the enumeration names it.</summary>
    public static T ToEnum<T>(this int number)
        where T : struct, System.Enum => (T)System.Enum.ToObject(typeof(T), number);
}
