namespace Vorn.Tiel.UI.Control;

using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// Takes the colour out of what is locked, sold or not owned. It greys the whole part that it stands on, unless the layout
/// names the images and texts; <c>when=grey</c> and <c>when=coloured</c> below it show one or the other.
/// </summary>
[JoinsParts]
public sealed class GrayScaleController : Component, ISortsParts
{
    private readonly PartLists<string> parts = new();

    [Part]
    private readonly Graphic[]? images;

    [Part]
    private readonly Label[]? texts;

    /// <summary>The colours of the named texts; without one they suit their ground.</summary>
    public SKColor? EnabledColour { get; set; }

    public SKColor? DisabledColour { get; set; }

    /// <param name="color">Colours the images in place of grey.</param>
    public void SetGrayScale(bool grayscale, SKColor? color = null)
    {
        foreach (var image in images ?? [])
            if (image.IsAlive())
                image.SetGrayScale(grayscale, color);
        foreach (var text in texts ?? [])
            if (text.IsAlive())
                text.Ink = grayscale ? DisabledColour : EnabledColour;
        if (images is null && texts is null)
            Object.GetOrAddComponent<CanvasGroup>().IsGrey = grayscale;
        parts.Show(grayscale ? "grey" : "coloured");
    }

    bool ISortsParts.Take(string word, SceneObject part)
    {
        if (word is not ("grey" or "coloured"))
            return false;

        parts.Add(word, part);
        part.SetActive(word == "coloured");
        return true;
    }
}
