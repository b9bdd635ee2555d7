namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Asks whether to go on looking for the battle's host, or to log in again.</summary>
[ResourceKey("Clip_Reconnect_Host_Failed")]
public sealed class ClipReconnectHostFailedPresenter : Presenter
{
    private readonly Subject<ResultType> result = new();

    [Part]
    private readonly Button retryConnectHost = null!;

    [Part]
    private readonly Button reLogin = null!;

    public enum ResultType
    {
        None = 0,
        Retry = 1,
        ReLogin = 2,
    }

    public Observable<ResultType> Result => result;

    protected override void OnSetup()
    {
        retryConnectHost.AsDecision().Subscribe(this, static (_, clip) => clip.Answer(ResultType.Retry)).DisposeOnHide(this);
        reLogin.AsDecision().Subscribe(this, static (_, clip) => clip.Answer(ResultType.ReLogin)).DisposeOnHide(this);
    }

    private void Answer(ResultType answer)
    {
        result.OnNext(answer);
        Hide();
    }
}
