namespace Vorn.Tiel.Adverts;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Channels;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <inheritdoc cref="IRewardedAdProcessor"/>
public sealed class RewardedAdProcessor : ModelBase, IRewardedAdProcessor, IAdLogger
{
    /// <summary>A reward may come a little later than the end of the advert.</summary>
    private static readonly TimeSpan Grace = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan ReloadPeriod = TimeSpan.FromMinutes(1);

    /// <summary>One for each stage, which serves one thread.</summary>
    [ThreadStatic]
    private static Slots? slots;

    private readonly RewardedAdConfig config;
    private readonly ReadOnlyReactiveProperty<int> userIdObservable;
    private readonly IAdPlayObserver? adPlayObserver;
    private readonly IGDPROptionReader? gdprOptionReader;
    private readonly IGameEventLogger? gameEventLogger;
    private readonly IOS14ATTProcessor? ios14AttProcessor;
    private readonly IAdService service;
    private CancellationTokenSource showCancellationTokenSource = new();

    public RewardedAdProcessor(
        RewardedAdConfig config,
        ReadOnlyReactiveProperty<int> userIdObservable,
        IAdPlayObserver? adPlayObserver,
        IGDPROptionReader? gdprOptionReader,
        IGameEventLogger? gameEventLogger,
        IOS14ATTProcessor? ios14AttProcessor,
        IAdService service
    )
    {
        this.config = config;
        this.userIdObservable = userIdObservable;
        this.adPlayObserver = adPlayObserver;
        this.gdprOptionReader = gdprOptionReader;
        this.gameEventLogger = gameEventLogger;
        this.ios14AttProcessor = ios14AttProcessor;
        this.service = service;
        if (!Initialized.Value)
            InitializeService(service, Stage.Current.MainThread);

        userIdObservable
            .CombineLatest(Initialized, static (userId, isReady) => isReady && userId > 0)
            .Where(static canBegin => canBegin)
            .Take(1)
            .Subscribe(_ => CreateOrSetAdInfos())
            .AddToModel(this);
        Observable.Interval(ReloadPeriod).Subscribe(_ => Reload()).AddToModel(this);
    }

    public async Task<ShowAdResult> ShowAd(string adName)
    {
        showCancellationTokenSource.Cancel();
        showCancellationTokenSource = new CancellationTokenSource();
        var token = showCancellationTokenSource.Token;
        if (ios14AttProcessor != null)
            await ios14AttProcessor.CheckAttAndRecommendSetting();

        if (RewardedAdInfos.Find(info => info.Name == adName) is not { } ad)
            return new ShowAdResult(EShowAdResult.Error_InvalidAdName, "", "");

        // What happens in one frame has to be read one after the other.
        var handled = Channel.CreateUnbounded<RewardedAdInfo.RewardedAdHandleResult>();
        using var listening = ad.OnHandle.Subscribe(result => handled.Writer.TryWrite(result));
        if (!ad.Show())
            return new ShowAdResult(EShowAdResult.NotReady, ad.AdUnitId, "");

        while (true)
        {
            var (result, message) = await handled.Reader.ReadAsync(token);
            switch (result)
            {
                case RewardedAdInfo.ERewardedAdHandleResult.AdOpening:
                    break;
                case RewardedAdInfo.ERewardedAdHandleResult.EarnedReward:
                    return new ShowAdResult(EShowAdResult.EarnedReward, ad.AdUnitId, "");
                case RewardedAdInfo.ERewardedAdHandleResult.AdClosed:
                    var isRewarded = await IsRewardedLate(handled.Reader, token);
                    return new ShowAdResult(isRewarded ? EShowAdResult.EarnedReward : EShowAdResult.AdClosed, ad.AdUnitId, "");
                default:
                    return new ShowAdResult(EShowAdResult.FailedToShow, ad.AdUnitId, message);
            }
        }
    }

    private static ReactiveProperty<bool> Initialized => (slots ??= new Slots()).Initialized;

    private static List<RewardedAdInfo> RewardedAdInfos => (slots ??= new Slots()).Infos;

    /// <summary>Loads the adverts of the game, or takes over those of the player before.</summary>
    public void CreateOrSetAdInfos()
    {
        var useCustomAd = gdprOptionReader?.UseCustomAd ?? true;
        if (RewardedAdInfos.Count > 0)
        {
            foreach (var info in RewardedAdInfos)
                info.SetOptions(userIdObservable, adPlayObserver, useCustomAd, this);
            return;
        }

        foreach (var (name, adUnitId) in config.GetRewardedAdNameAndAdUnitId())
            RewardedAdInfos.Add(new RewardedAdInfo(service, name, adUnitId, userIdObservable, adPlayObserver, useCustomAd, this));
    }

    public void LogLoadingTime(RewardedAdInfo info, float seconds) =>
        gameEventLogger?.LogEvent(EGameEventKey.AD_LOAD_SUCCESS, Describe(seconds));

    public void LogLoadFail(RewardedAdInfo info, float seconds, string message) =>
        gameEventLogger?.LogEvent(EGameEventKey.AD_LOAD_FAIL, Describe(seconds).AddKeyValue("error", message));

    public void LogShowSuccess(RewardedAdInfo info) => gameEventLogger?.LogEvent(EGameEventKey.AD_SHOW_SUCCESS);

    public void LogShowFail(RewardedAdInfo info, EAdLoadState loadState, float seconds) =>
        gameEventLogger?.LogEvent(EGameEventKey.AD_SHOW_FAIL, Describe(seconds).AddKeyValue("error", loadState.ToString()));

    public static string SecondToRangeString(float seconds) => StringUtility.FloatToRangeString(seconds, 10, 10, 5);

    protected override void OnDispose()
    {
        Log.Info($"{RewardedAdInfo.Tag} RewardedAdProcessor disposed");
        showCancellationTokenSource.Cancel();
        showCancellationTokenSource.Dispose();
    }

    private static void InitializeService(IAdService service, MainThread mainThread)
    {
        var initialized = Initialized;
        service.Initialize(adapters =>
        {
            mainThread.Post(_ => initialized.Value = true, null);
            Log.Info($"{RewardedAdInfo.Tag} initialized");
            foreach (var (name, description, state, latency) in adapters)
                Log.Info($" - adapter: {name}  {description}, {state}, {latency}");
        });
    }

    private static async Task<bool> IsRewardedLate(ChannelReader<RewardedAdInfo.RewardedAdHandleResult> handled, CancellationToken token)
    {
        var next = handled.ReadAsync(token).AsTask();
        await Task.WhenAny(next, Task.Delay(Grace, Stage.Current.TimeProvider, token));
        token.ThrowIfCancellationRequested();
        return next.IsCompletedSuccessfully && next.Result.Result == RewardedAdInfo.ERewardedAdHandleResult.EarnedReward;
    }

    private void Reload()
    {
        if (!Initialized.Value || userIdObservable.CurrentValue <= 0)
            return;

        foreach (var info in RewardedAdInfos)
            info.TryLoadIfNoLoaded();
    }

    private List<KeyValuePair<string, string>> Describe(float seconds) =>
        gameEventLogger!.MakeDefaultParam().AddKeyValue("time", SecondToRangeString(seconds));

    /// <summary>The adverts of this run. They stay loaded, whoever logs in.</summary>
    private sealed class Slots
    {
        public ReactiveProperty<bool> Initialized { get; } = new();

        public List<RewardedAdInfo> Infos { get; } = [];
    }
}
