namespace Vorn.Tiel.Texts;

public enum EGetStringOrErrorResultType
{
    Success = 0,
    InvalidTable = 1,
    EmptySid = 2,
    StringIsNotExist = 3,
}

/// <summary>A text, or a red mark that says what is missing.</summary>
public readonly record struct GetStringOrErrorResult(EGetStringOrErrorResultType Result, string Text);

public static class LanguageTableExtension
{
    internal const string ErrorColour = "<color=\"red\">";

    public static GetStringOrErrorResult GetOrErrorString(this LanguageTable? table, string? sid)
    {
        if (table is null)
            return new(EGetStringOrErrorResultType.InvalidTable, $"{ErrorColour}!no table");
        if (string.IsNullOrEmpty(sid))
            return new(EGetStringOrErrorResultType.EmptySid, $"{ErrorColour}!no sid");

        return table.GetString(sid) is { Length: > 0 } text
            ? new(EGetStringOrErrorResultType.Success, text)
            : new(EGetStringOrErrorResultType.StringIsNotExist, $"{ErrorColour}!sid({sid})");
    }

    /// <summary>How a unit of time is written; the fallback where there is no text.</summary>
    internal static string GetPattern(this LanguageTable? table, string sid, string fallback) =>
        sid.Length > 0 && table?.GetString(sid) is { Length: > 0 } pattern ? pattern : fallback;
}
