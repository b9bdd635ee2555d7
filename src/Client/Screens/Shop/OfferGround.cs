namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>The ground of packages and passes, by which players tell them apart. The table of products names it.</summary>
internal static class OfferGround
{
    private const string Prefix = "package_bg_";

    /// <param name="rid">"package_bg_event" is one in the colour of events.</param>
    public static void SetGround(this Button button, string? rid)
    {
        if (button.Object.GetComponent<Panel>() is { } panel && rid?.StartsWith(Prefix, System.StringComparison.Ordinal) == true)
            panel.Hue = (Hue)Values.Parse(typeof(Hue), rid[Prefix.Length..]);
    }
}
