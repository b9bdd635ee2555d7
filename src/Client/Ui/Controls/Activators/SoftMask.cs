namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Shows of a picture only what lies within round corners, in colour or grey.</summary>
[JoinsParts("stack")]
public sealed class SoftMask : Component
{
    public float Round { get; set; } = Platform.Look.Theme.Medium;

    public bool IsGrey
    {
        get => Object.GetComponent<CanvasGroup>() is { IsGrey: true };
        set => Object.GetOrAddComponent<CanvasGroup>().IsGrey = value;
    }

    protected override void OnWake() => Object.GetOrAddComponent<Mask>().Round = Round;
}
