namespace Vorn.Tiel.UI;

using System;
using R3;
using SkiaSharp;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// The band of a clip across the battle, on a white one that shows as its edge. The clip ends with its animation, or at the first touch of
/// the battle, for whoever plays on needs the place.
/// </summary>
[JoinsParts("stack")]
public sealed class Banner : Graphic, IFrameStep
{
    private const float Edge = 10;

    /// <summary>The touches of somebody who is just playing don't keep it from being seen at all.</summary>
    private const float SecondsToSee = 0.4f;

    [Inject]
    private readonly IGlobalTouchEvent touches = null!;

    private PresenterBase? clip;
    private Animator? animator;
    private IDisposable? following;
    private double shownAt;
    private SKPath? band;

    public Hue Hue { get; set; } = Theme.Night;

    /// <summary>Whether no touch sends it away.</summary>
    public bool Stays { get; set; }

    public override void Draw(Painter painter)
    {
        var r = Area.Rect;
        band ??= Form.Box(r.Left, r.Top + Edge, r.Width, r.Height - 2 * Edge, 0);
        painter.Pen.Fill(band, Hue.Base);
        (painter.Ink, painter.QuietInk) = (Hue.Text, Hue.Tint);
    }

    void IFrameStep.OnFrame()
    {
        if (animator?.Current is { Clip: { IsLoop: false, Next: "" }, NormalisedTime: >= 1 })
            clip?.Hide();
    }

    protected override void OnWake()
    {
        clip = Object.GetComponentInParent<PresenterBase>();
        animator = Object.GetComponentInParent<Animator>();
    }

    protected override void OnEnable()
    {
        if (Stays)
            return;

        shownAt = Stage.Time.RealNow;
        following = touches
            .OnTouched.Where(this, static (_, banner) => banner.Stage.Time.RealNow - banner.shownAt > SecondsToSee)
            .Take(1)
            .Subscribe(this, static (_, banner) => banner.animator?.SetTrigger("Leave"));
    }

    protected override void OnDisable() => following?.Dispose();

    protected override void OnResized() => Release();

    protected override void OnDestroy() => Release();

    private void Release()
    {
        band?.Dispose();
        band = null;
    }
}
