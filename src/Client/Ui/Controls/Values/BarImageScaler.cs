namespace Vorn.Tiel.UI.Control;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>How much of something there is, as a bar or as a part of a picture.</summary>
[JoinsParts("bar")]
public sealed class BarImageScaler : Component
{
    [Part]
    private readonly SceneObject? indicator;

    /// <summary>0 for empty to 1 for full; more draws as full. The indicator shows only in between.</summary>
    public float Rate
    {
        get;
        set
        {
            field = value;
            var shown = value > 0 ? Math.Min(value, 1) : 0;
            if (Object.GetComponent<Bar>() is { } bar)
                bar.Rate = shown;
            else if (Object.GetComponent<Image>() is { } image)
                image.FillAmount = shown;
            indicator.SetActiveIfNotNull(shown is > 0 and < 1);
        }
    }
}
