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
    public PingCheckerProcessor(IAuthProcessObservable authProcessObservable, IUserStateModel userStateModel)
    {
        authProcessObservable
            .IsInitComplete.Where(static isComplete => isComplete)
            .Subscribe(static _ => PingChecker.Instance.Start(ApiServerAddress.DotNetServerRegions))
            .AddToModel(this);
        userStateModel.UserState.Subscribe(static state => Follow(state)).AddToModel(this);
    }

    /// <summary>Matches are made by the distance to the regions.</summary>
    public async Task WaitForPingCheckerInitialized(CancellationToken token)
    {
        while (!PingChecker.Instance.Initialized)
        {
            token.ThrowIfCancellationRequested();
            await Stage.Current.NextFrame();
        }
    }

    protected override void OnDispose() => PingChecker.Instance.Stop();

    private static void Follow(UserReportedState state)
    {
        if (state == UserReportedState.InGame)
            PingChecker.Instance.Pause();
        else
            PingChecker.Instance.Resume();
    }
}
