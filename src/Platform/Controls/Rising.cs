namespace Vorn.Tiel.Platform;

using System;

/// <summary>Lets a notice pop up over the battle, rise, and fade at the end.</summary>
public sealed class Rising : Component
{
    private const float Height = 70;

    private static readonly Movement Rise = new(0.8f, At);

    protected override void OnEnable() => Area.Play(Rise);

    private static Moment At(float t)
    {
        var size = Ease.SlapOn.At(Math.Min(1, t * 4));
        return new Moment(0.5f + 0.5f * size, 1, 0, Height * Ease.OutQuad.At(t), Math.Min(1, (1 - t) * 4));
    }
}
