namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Covers a battle while its host is looked for. When that takes long, the player is asked what to do.</summary>
[ResourceKey("Clip_Disconnected")]
public sealed class ClipDisconnectedPresenter : Presenter<IReconnectCommand>, IFrameStep
{
    private readonly SerialDisposable disposable = new();

    [Inject]
    private readonly IShutDownHandler shutDownHandler = null!;

    [Part]
    private readonly ClipReconnectHostFailedPresenter? clipReconnectDialog;

    private IReconnectCommand reconnectCommand = null!;

    /// <summary>Whether enough time has passed to look at how far it is.</summary>
    private bool tryRetryReconnect;

    /// <summary>Seconds that nobody is asked for.</summary>
    public float TimeOut { get; set; } = 10;

    void IFrameStep.OnFrame()
    {
        if (!tryRetryReconnect || !IsShow || reconnectCommand.ReconnectState == ReconnectState.Reconnecting)
            return;

        tryRetryReconnect = false;
        if (reconnectCommand.ReconnectState != ReconnectState.ReconnectSuccess)
            ShowClipReconnectDialog();
    }

    protected override void OnSetup(IReconnectCommand command)
    {
        (reconnectCommand, tryRetryReconnect) = (command, false);
        if (clipReconnectDialog == null)
            return;

        clipReconnectDialog.Hide();
        clipReconnectDialog.Result.Subscribe(this, static (result, clip) => clip.OnResult(result)).DisposeOnHide(this);
        StartTimer();
    }

    protected override void OnHide()
    {
        disposable.Disposable = null;
        tryRetryReconnect = false;
        base.OnHide();
        clipReconnectDialog?.Hide();
    }

    private void StartTimer() =>
        disposable.Disposable = Observable
            .Timer(TimeSpan.FromSeconds(TimeOut), Stage.TimeProvider)
            .Subscribe(this, static (_, clip) => clip.tryRetryReconnect = true);

    private void ShowClipReconnectDialog()
    {
        disposable.Disposable = null;
        reconnectCommand.ReconnectToHost(false);
        clipReconnectDialog!.Show();
    }

    private void OnResult(ClipReconnectHostFailedPresenter.ResultType result)
    {
        if (result == ClipReconnectHostFailedPresenter.ResultType.Retry)
        {
            reconnectCommand.ReconnectToHost(true);
            StartTimer();
        }
        else
        {
            shutDownHandler.DoShutDownWithNoMessage().FireAndForget();
        }
    }
}
