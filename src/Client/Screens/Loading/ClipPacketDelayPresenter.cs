namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;

/// <summary>Shows that the game waits for a server. Short waits show nothing.</summary>
[ResourceKey("Clip_Packet_Delay")]
public sealed class ClipPacketDelayPresenter : Presenter
{
    private const float FadeSeconds = 1;

    protected override void OnSetup()
    {
        var canvasGroup = Object.GetOrAddComponent<CanvasGroup>();
        canvasGroup.Alpha = 0;
        var fade = canvasGroup.FadeTo(1, FadeSeconds).Delayed(FadeSeconds).InRealTime();
        Disposable.Create(() => fade.Kill()).DisposeOnHide(this);
    }
}
