namespace Vorn.Tiel;

using System;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>Small changes to pieces of windows. Those that end in IfNotNull leave alone what is missing or destroyed.</summary>
public static class ComponentExtensions
{
    /// <summary>Nearly invisible: what lies behind shows through and greys the picture.</summary>
    private static readonly SKColor Grey = SKColors.White.WithAlpha(3);

    /// <summary>Switches the component's whole object.</summary>
    public static void SetActive(this Component component, bool active) => component.Object.SetActive(active);

    public static void SetActiveIfNotNull(this Component? component, bool active)
    {
        if (component.IsAlive())
            component.Object.SetActiveIfNotNull(active);
    }

    public static void SetActiveIfNotNull(this SceneObject? item, bool active)
    {
        if (item.IsAlive())
            item.SetActive(active);
    }

    public static void SetTextIfNotNull(this Label? label, string text)
    {
        if (label.IsAlive())
            label.Text = text;
    }

    public static void SetTextIfNotNull(this TextSetter? textSetter, string sid)
    {
        if (textSetter.IsAlive())
            textSetter.SetText(sid);
    }

    public static void SetRawTextIfNotNull(this TextSetter? textSetter, string text)
    {
        if (textSetter.IsAlive())
            textSetter.SetRawText(text);
    }

    public static void SetTextFormatIfNotNull(this TextSetter? textSetter, string sid, params object?[] arguments)
    {
        if (textSetter.IsAlive())
            textSetter.SetTextFormat(sid, arguments);
    }

    /// <summary>Greys a graphic, in a colour of its own if one is given, or shows it as it is.</summary>
    public static void SetGrayScale(this Graphic graphic, bool grayscale, SKColor? color = null) =>
        graphic.Colour = grayscale ? color ?? Grey : SKColors.White;

    public static void SetAlpha(this Graphic image, float alpha) =>
        image.Colour = image.Colour.WithAlpha((byte)MathF.Round(255 * Math.Clamp(alpha, 0, 1)));

    public static void SetAlphaIfNotNull(this Graphic? image, float alpha)
    {
        if (image.IsAlive())
            image.SetAlpha(alpha);
    }

    /// <summary>Puts it below another parent; it stays where it is in the world.</summary>
    public static void SetParentIfNotNull(this Transform? transform, Transform? parent)
    {
        if (transform.IsAlive())
            transform.SetParent(parent);
    }

    /// <inheritdoc cref="SetParentIfNotNull(Transform, Transform)"/>
    public static void SetParentIfNotNull(this SceneObject? item, Transform? parent)
    {
        if (item.IsAlive())
            item.Transform.SetParent(parent);
    }
}
