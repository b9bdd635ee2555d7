namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Texts;

internal static class ExplainedNames
{
    /// <summary>Writes a name. Where there is more to say, it bears a sign, and a touch on the part explains it.</summary>
    /// <param name="tooltip">None where a touch means something else.</param>
    public static void SetExplained(this TextSetter nameText, string? nameSid, TextTooltip? tooltip, string? explanationSid)
    {
        if (tooltip != null)
            tooltip.sid = explanationSid ?? "";
        nameText.SetText(
            nameSid,
            tooltip is { sid.Length: > 0 } ? static name => Markup.Of($"{name}  <sprite name=\"icon_tooltip\">") : null
        );
    }
}
