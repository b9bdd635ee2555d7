namespace Vorn.Tiel;

using System;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Small changes to pieces of windows. Those that end in IfNotNull leave alone what is missing or destroyed.</summary>
public static class ComponentExtensions
{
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

    /// <summary>Takes the colour out of a graphic, or gives it another one, or shows it as it is.</summary>
    public static void SetGrayScale(this Graphic graphic, bool grayscale, SKColor? color = null)
    {
        graphic.IsGrey = grayscale && color is null;
        graphic.Colour = grayscale && color is { } own ? own : SKColors.White;
    }

    /// <summary>The same for a part with a <see cref="GrayScaleController"/>.</summary>
    public static void SetGrayScale(this SceneObject? item, bool grayscale, SKColor? color = null)
    {
        if (!item.IsAlive())
            return;

        if (item.GetComponent<GrayScaleController>() is { } controller)
            controller.SetGrayScale(grayscale, color);
        else
            Log.Error($"-76294|{item.Transform.GetHierarchyTransformPath()} has not ButtonViewer");
    }

    /// <summary>Lets a button take part or not; it looks the same.</summary>
    public static void SetEnable(this Button button, bool enable)
    {
        button.Enabled = enable;
        if (button.Object.GetComponent<ButtonScaler>() is { } scaler)
            scaler.Enabled = enable;
    }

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
