namespace Vorn.Tiel;

using System;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>
/// Players leave the main screen open behind other windows until a box calls them. It then shows as many pictures a second as its figures
/// have, for no desktop tells everywhere whether a window beside others can still be seen.
/// </summary>
public sealed class UnwatchedPace : Component
{
    private const int FrameRate = 20;

    private IDisposable? slower;

    [Inject]
    private readonly PerformanceSetting performanceSetting = null!;

    protected override void OnStart()
    {
        Stage.Left += OnLeft;
        OnLeft(Stage.IsLeft);
    }

    protected override void OnDestroy()
    {
        Stage.Left -= OnLeft;
        OnLeft(false);
    }

    private void OnLeft(bool isLeft)
    {
        slower?.Dispose();
        slower = isLeft ? new CustomFrameRateSetter(FrameRate, performanceSetting) : null;
    }
}
