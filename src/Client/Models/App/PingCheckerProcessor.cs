namespace Vorn.Tiel.Model;

using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>Has the way to each region measured whenever no battle needs the line.</summary>
public sealed class PingCheckerProcessor : ModelBase
{
    private readonly PingChecker pingChecker;

    public PingCheckerProcessor(
        IAuthProcessObservable authProcessObservable,
        IUserStateModel userStateModel,
        PingChecker? pingChecker = null
    )
    {
        this.pingChecker = pingChecker ?? PingChecker.Instance;
        authProcessObservable
            .IsInitComplete.Where(static isComplete => isComplete)
            .Subscribe(_ => this.pingChecker.Start(ApiServerAddress.DotNetServerRegions))
            .AddToModel(this);
        userStateModel.UserState.Subscribe(Follow).AddToModel(this);
    }

    /// <summary>Matches are made by the distance to the regions.</summary>
    public async Task WaitForPingCheckerInitialized(CancellationToken token)
    {
        while (!pingChecker.Initialized)
        {
            token.ThrowIfCancellationRequested();
            await Stage.Current.NextFrame();
        }
    }

    protected override void OnDispose() => pingChecker.Stop();

    private void Follow(UserReportedState state)
    {
        if (state == UserReportedState.InGame)
            pingChecker.Pause();
        else
            pingChecker.Resume();
    }
}
