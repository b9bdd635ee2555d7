namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;

/// <summary>Comes in from an edge of the screen whenever it is switched on.</summary>
public sealed class SlideIn : Component
{
    private const float Seconds = 0.45f;

    private Movement? movement;

    /// <summary>How far above its place it begins; below 0 for below.</summary>
    public float From { get; set; }

    protected override void OnEnable() =>
        Area.Play(movement ??= new Movement(Seconds, t => new Moment(Up: From * (1 - Ease.OutBack.At(t)))));
}
