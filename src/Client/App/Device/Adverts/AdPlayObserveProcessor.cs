namespace Vorn.Tiel.Adverts;

using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Lets the game be silent while an advert speaks.</summary>
public sealed class AdPlayObserveProcessor(SoundSystem soundSystem, IGameEventLogger? gameEventLogger = null) : IAdPlayObserver
{
    private readonly MainThread mainThread = Stage.Current.MainThread;

    public void OnOpenAd() => Suspend(true, "OnOpenAd", EGameEventKey.AD_TOTAL_START);

    public void OnClosedAd() => Suspend(false, "OnClosedAd", EGameEventKey.AD_TOTAL_END);

    private void Suspend(bool suspend, string what, EGameEventKey key) =>
        mainThread.Post(
            _ =>
            {
                Log.Info($"AdPlayObserveProcessor - {what}");
                (soundSystem.SuspendBGM, soundSystem.SuspendSFX) = (suspend, suspend);
                gameEventLogger?.LogEvent(key);
            },
            null
        );
}
