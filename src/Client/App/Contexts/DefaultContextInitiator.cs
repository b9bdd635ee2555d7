namespace Vorn.Tiel;

using System;
using System.IO;
using System.Threading.Tasks;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData;
using Vorn.Table;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.CrashReports;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Http;
using Vorn.Tiel.Links;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Settings;
using Vorn.Tiel.Texts;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI;

/// <summary>
/// Makes the services and models that live as long as the application, or until it begins anew: for the player of this device, on a server.
/// </summary>
public sealed class DefaultContextInitiator(Surroundings surroundings) : ContextInitiatorBase
{
    private const string PreloadLabel = "Preload";

    public override void InitiateContext(Context defaultContext)
    {
        Device.KeepScreenOn();

        // What fails below the client, like reading a file, is reported, too.
        CommonLogger.SetLogger(PacketController.HostLog, PacketController.HostErrorLog);
        StartCrashReporter();
        RegisterSurroundings(defaultContext);

        var userFolder = UserFolder.Open();
        defaultContext.RegisterInstance(userFolder);
        RegisterPreferences(defaultContext, userFolder);
        defaultContext.RegisterInstance(new SoundSystem(userFolder));
        RegisterSettings(defaultContext);
        RegisterTexts(defaultContext, userFolder);

        var preload = new PreloadAssetContainer(PreloadLabel);
        defaultContext.RegisterInstance(preload);
        InterfaceServices.AddTo(defaultContext, preload);
        RegisterRecords(defaultContext, userFolder);
        ClearReplays(userFolder);

        Service.Register(defaultContext, DefaultServices.All);
        HttpManager.Instance.AddHttpLogger(defaultContext.CreateNow<IHttpLogger>());
        Stage.HasWorkLeft = static () => HttpManager.Instance.IsBusy;
        Try("-76028|Create PortalWrapper Failed..", () => RegisterPortal(defaultContext));
        Try("-76027|Create IRewardedAdProcessor Failed..", () => RegisterAdverts(defaultContext));
        defaultContext.RegisterInstance<IDeepLinkProvider>(
            new DynamicLinkProvider(
                SettingsAsset.Load<DynamicLinkConfig>("DynamicLinkConfig"),
                defaultContext.TryResolve<IDeepLinkReceiver>(),
                surroundings.Links
            )
        );
        defaultContext.Register<InvitationLinkProcessor>();
        defaultContext.CreateNow<InvitationLinkProcessor>();
        Log.Info("Default Context Initialize Complete.");
    }

    private void RegisterSurroundings(Context context)
    {
        context.RegisterParentInstance(surroundings.Portal);
        context.RegisterParentInstance(surroundings.Adverts);
        if (surroundings.Time is not { } time)
            return;

        context.RegisterParentInstance(time);
        context.RegisterInstance(new PingChecker(PingChecker.Instance.Addresses, time));
    }

    private static void StartCrashReporter()
    {
        if (CrashReporter.IsReporterInit)
            return;

        var config = SettingsAsset.Load<CrashReportConfig>("CrashReportConfig");
        var server = ApiServerSetting.Instance.DefaultServer;
        if (config.GetDsn(server) is not { Length: > 0 } dsn)
            return;

        CrashReporter.SamplingRate = config.GetSamplingRate(server);
        var reporter = new CrashReporter { Dsn = dsn, debug = false };
        reporter.SetIgnoreException(typeof(NotFoundTableFileException));
        reporter.SetIgnoreException(typeof(TaskCanceledException));
        reporter.SetIgnoreException(typeof(OperationCanceledException));
        reporter.SetIgnoreException(typeof(SceneProcessor.MatchException));
        foreach (var code in (ReadOnlySpan<int>)[-76101, -76065, -76073, -76129])
            reporter.SetIgnoreMessage(code);
        reporter.SetSingleMessage(-76178);
        reporter.SetSingleMessage(-76331);

        var root = new SceneObject("[Sentry]");
        root.AddComponent(reporter);
        Stage.Current.Scenes.Kept.Add(root);
    }

    /// <summary>Others write into them until the very end.</summary>
    private static void RegisterPreferences(Context context, UserFolder userFolder)
    {
        var preferences = new Preferences(userFolder.Preferences);
        context.RegisterParentInstance(preferences);
        context.Destroyed += preferences.Dispose;
    }

    private static void RegisterSettings(Context context)
    {
        var gameConfig = GameConfig.Instance;
        context.RegisterInstance(gameConfig);
        StaticHttpHeaders.SetVersion(gameConfig.versionCode, gameConfig.VersionName, gameConfig.revision);
        context.RegisterInstance(SettingsAsset.Load<GameEventKeyConfig>("GameEventKeyConfig"));
        context.RegisterInstance(PerformanceSetting.Load());
        context.RegisterInstance(SettingsAsset.Load<TutorialConfig>("TutorialConfig"));
    }

    /// <summary>Windows that come next speak the player's language already.</summary>
    private static void RegisterTexts(Context context, UserFolder userFolder)
    {
        var languageConfig = new LanguageConfig();
        LanguageConfig.InstanceAccess = languageConfig;
        context.RegisterInstance(languageConfig);
        context.RegisterInstance<ICurrentLanguageTableAccessor>(languageConfig);
        context.RegisterInstance<ILanguageOptionController>(new LanguageOptionController(languageConfig, userFolder));
        StaticHttpHeaders.GameLanguage = () => languageConfig.CurrentLanguageCode;
    }

    private static void RegisterRecords(Context context, UserFolder userFolder)
    {
        var key = CacheSetting.Instance.KEY_128;
        context.RegisterInstance(new TableFacade(new TableSetting(userFolder.Path, key), new HttpTableService()));
        var responseMap = new ServerResponseMap(new RecordCache(userFolder.Path, key));
        context.RegisterInstance(responseMap);
        ResponseMapAccessor.ResponseMap = responseMap;
    }

    /// <summary>Those that the client has written are of the last run.</summary>
    private static void ClearReplays(UserFolder userFolder)
    {
        BaseReplayData.SaveDirPath = Path.Join(userFolder.Path, "replay");
        try
        {
            if (!Directory.Exists(BaseReplayData.SaveDirPath))
                return;

            foreach (var file in Directory.GetFiles(BaseReplayData.SaveDirPath))
                if (Path.GetExtension(file).StartsWith(".crpl", StringComparison.Ordinal))
                    HeldFile.Change(file, File.Delete);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    private static void RegisterPortal(Context context)
    {
        var portal = new PortalWrapper(context.CreateNow<IPortalService>());
        context.RegisterInstance(portal);
        context.RegisterParentInstance<IGDPROptionReader>(portal);
    }

    private static void RegisterAdverts(Context context) =>
        context.RegisterInstance<IRewardedAdProcessor>(
            new RewardedAdProcessor(
                SettingsAsset.Load<RewardedAdConfig>("RewardedAdConfig"),
                context.CreateNow<ServerResponseMap>().Get<RMUser>().UserIdObservable,
                context.Resolve<IAdPlayObserver>(),
                context.TryResolve<IGDPROptionReader>(),
                context.Resolve<IGameEventLogger>(),
                context.Resolve<IOS14ATTProcessor>(),
                context.CreateNow<IAdService>()
            )
        );

    /// <summary>The game goes on without what the device can't do.</summary>
    private static void Try(string failure, Action register)
    {
        try
        {
            register();
        }
        catch (Exception e)
        {
            Log.Error($"{failure}\n{e}");
        }
    }
}
