namespace Vorn.Tiel.UI;

using Vorn.Tiel.Texts;

internal static class Measures
{
    /// <summary>A number with its unit, where it has one: "12%", "0.8 s".</summary>
    public static string WithUnit(this TextSetter texts, string? number, string? measureSid) =>
        string.IsNullOrEmpty(measureSid) ? number ?? "" : texts.GetOrErrorString(measureSid).Replace("{0}", number);
}
