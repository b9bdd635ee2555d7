namespace Vorn.Tiel;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Covers the screen while the player has to wait for a server. The login page says itself what it waits for.</summary>
public sealed class HttpIndicatorHandler(RootCanvasPresenterFactory? factory = null, IScreenLock? screenLock = null) : INetworkIndicator
{
    private IDisposable? inputLock;
    private ClipPacketDelayPresenter? clip;

    /// <summary>Requests that have shown it so far; what is made for an earlier one comes too late.</summary>
    private int shown;

    /// <summary>Ends at once: the request doesn't wait for its own sign.</summary>
    public Task Lock(bool showIndicator, bool lockInput)
    {
        UnLock();
        if (lockInput)
            inputLock = screenLock?.Lock();
        if (showIndicator && Stage.Current.Scenes.Active.Name != SceneProcessor.LoginScene)
            Show(shown).FireAndForget();
        return Task.CompletedTask;
    }

    public void UnLock()
    {
        shown++;
        if (clip.IsAlive())
            clip.Hide();
        clip = null;
        inputLock?.Dispose();
        inputLock = null;
    }

    private async Task Show(int request)
    {
        if (factory is null || await factory.Create<ClipPacketDelayPresenter>() is not { } made)
            return;

        if (request == shown)
            (clip = made).Show();
        else if (clip != made)
            made.Hide();
    }
}
