namespace Vorn.Tiel.Online;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Settings;
using Vorn.Tiel.Texts;

/// <summary>The services of a player who is on a server, as far as the way into a battle needs them.</summary>
internal sealed class OnlineContextInitiator : ContextInitiatorBase
{
    public override void InitiateContext(Context defaultContext)
    {
        var folder = UserFolder.Open().Path;
        var hooks = new Hooks();
        var auth = new AuthProcessObserver();
        var preferences = new Preferences(System.IO.Path.Join(folder, "online"));
        var records = new ServerResponseMap(new RecordCache(folder, CacheSetting.Instance.KEY_128));
        ResponseMapAccessor.ResponseMap = records;

        var lobby = new HRLobbyClient(hooks, hooks, null);
        PingChecker.Instance.Start();
        defaultContext.RegisterInstance(new HRGame(hooks, TimeProvider.System, lobby));
        defaultContext.RegisterInstance(new LastBattle());
        defaultContext.RegisterInstance(lobby, _ => PingChecker.Instance.Stop());
        defaultContext.RegisterInstance(new AuthProcessor(null, hooks, hooks, null, auth, auth, preferences));
        defaultContext.RegisterInstance(records);
        defaultContext.RegisterInstance(preferences);
        defaultContext.RegisterInstance(new TableFacade(new TableSetting(folder, CacheSetting.Instance.KEY_128), new HttpTableService()));
        defaultContext.RegisterInstance(PerformanceSetting.Load());
        GameServices.AddTo(defaultContext);
    }

    /// <summary>Nobody needs to be told anything here: the page says how far it has come.</summary>
    private sealed class Hooks : IErrorCodeHandler, IShutDownHandler, IUserStateModel
    {
        private readonly ReactiveProperty<UserReportedState> userState = new(UserReportedState.OutGame);

        public ReadOnlyReactiveProperty<UserReportedState> UserState => userState;

        public bool MailRequested { get; set; }

        public void ReportUserState(UserReportedState state) => userState.Value = state;

        public Task<bool> HandleError(int code, bool handleUndefined) => Task.FromResult(false);

        public bool IsFatal(int code) => false;

        public Task DoShutDownWithNoMessage() => Task.CompletedTask;

        public Task DoShutDownWithSid(string sid) => Task.CompletedTask;

        public Task DoShutDownWithDefaultMessage() => Task.CompletedTask;

        public Task DoShutDown(TextSetter.Setter? setter) => Task.CompletedTask;
    }
}
