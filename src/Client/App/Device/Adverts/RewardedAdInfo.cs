namespace Vorn.Tiel.Adverts;

using System;
using System.Collections.Generic;
using System.Globalization;
using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

public enum EAdLoadState
{
    NoLoaded = 0,
    Loading = 1,
    Loaded = 2,
}

/// <summary>One of the game's adverts. The next one is loaded as soon as one was shown.</summary>
public sealed class RewardedAdInfo : ModelBase
{
    internal const string Tag = "[Ads]";

    /// <summary>Seconds for which further failures to show count as the same.</summary>
    private const int LogShowFailCoolTime = 10;

    private readonly IAdService service;
    private readonly MainThread mainThread = Stage.Current.MainThread;
    private readonly GameTime time = Stage.Current.Time;
    private readonly Subject<RewardedAdHandleResult> onHandle = new();
    private ReadOnlyReactiveProperty<int> userIdObservable = null!;
    private IAdPlayObserver? adPlayObserver;
    private IAdLogger logger = null!;
    private bool useCustomAd;
    private IRewardedAd? rewardedAd;
    private double lastShowFailTime;

    public RewardedAdInfo(
        IAdService service,
        string name,
        string adUnitId,
        ReadOnlyReactiveProperty<int> userIdObservable,
        IAdPlayObserver? adPlayObserver,
        bool useCustomAd,
        IAdLogger logger
    )
    {
        (this.service, Name, AdUnitId) = (service, name, adUnitId);
        SetOptions(userIdObservable, adPlayObserver, useCustomAd, logger);
        CreateAndLoadRewardedAd(adUnitId);
    }

    public enum ERewardedAdHandleResult
    {
        AdOpening = 0,
        AdClosed = 1,
        EarnedReward = 2,
        FailedToShow = 3,
    }

    public string Name { get; }

    public string AdUnitId { get; }

    /// <summary>What happens while the advert shows.</summary>
    public Observable<RewardedAdHandleResult> OnHandle => onHandle;

    public EAdLoadState LoadState { get; private set; }

    /// <summary>When the last load began, in seconds of the game's time.</summary>
    public float LoadStartTime { get; private set; }

    private float Elapsed => (float)time.Now - LoadStartTime;

    /// <summary>Adverts outlive the login; whoever is logged in now hears of them.</summary>
    public void SetOptions(
        ReadOnlyReactiveProperty<int> userIdObservable,
        IAdPlayObserver? adPlayObserver,
        bool useCustomAd,
        IAdLogger logger
    ) =>
        (this.userIdObservable, this.adPlayObserver, this.useCustomAd, this.logger) = (
            userIdObservable,
            adPlayObserver,
            useCustomAd,
            logger
        );

    public void CreateAndLoadRewardedAd(string unitId)
    {
        RemoveCallBacks();
        rewardedAd = service.Create(unitId);
        AddCallBacks();
        Dictionary<string, string> extras = useCustomAd ? [] : new() { ["npa"] = "1" };
        (LoadState, LoadStartTime) = (EAdLoadState.Loading, (float)time.Now);
        rewardedAd.Load(extras);
        Log.Info($"{Tag} load Name:{Name}, AdUnitId:{unitId}, UseCustomAd:{useCustomAd}");
    }

    /// <returns>Not when there is no advert to show.</returns>
    public bool Show()
    {
        if (rewardedAd is not { IsLoaded: true })
        {
            TryLogShowFailed();
            TryLoadIfNoLoaded();
            return false;
        }

        var userId = userIdObservable.CurrentValue.ToString(CultureInfo.InvariantCulture);
        var server = ApiServerAddress.GameServerAddress ?? "";
        rewardedAd.SetServerSideVerification(userId, server);
        rewardedAd.Show();
        Log.Info($"{Tag} show Name:{Name}, AdUnitId:{AdUnitId}, User:{userId}, Server:{server}");
        return true;
    }

    public void TryLoadIfNoLoaded()
    {
        if (LoadState == EAdLoadState.NoLoaded)
            CreateAndLoadRewardedAd(AdUnitId);
    }

    public void AddCallBacks()
    {
        if (rewardedAd is null)
            return;

        rewardedAd.OnAdLoaded += HandleLoaded;
        rewardedAd.OnAdFailedToLoad += HandleFailedToLoad;
        rewardedAd.OnAdOpening += HandleOpening;
        rewardedAd.OnAdFailedToShow += HandleFailedToShow;
        rewardedAd.OnUserEarnedReward += HandleEarnedReward;
        rewardedAd.OnAdClosed += HandleClosed;
    }

    public void RemoveCallBacks()
    {
        if (rewardedAd is null)
            return;

        rewardedAd.OnAdLoaded -= HandleLoaded;
        rewardedAd.OnAdFailedToLoad -= HandleFailedToLoad;
        rewardedAd.OnAdOpening -= HandleOpening;
        rewardedAd.OnAdFailedToShow -= HandleFailedToShow;
        rewardedAd.OnUserEarnedReward -= HandleEarnedReward;
        rewardedAd.OnAdClosed -= HandleClosed;
    }

    protected override void OnDispose()
    {
        Log.Info($"{Tag} dispose Name:{Name}, AdUnitId:{AdUnitId}");
        RemoveCallBacks();
        rewardedAd = null;
        onHandle.Dispose();
    }

    private void HandleLoaded() =>
        Post(() =>
        {
            LoadState = EAdLoadState.Loaded;
            logger.LogLoadingTime(this, Elapsed);
            Log.Info($"{Tag} loaded Name:{Name}, AdUnitId:{AdUnitId}");
        });

    private void HandleFailedToLoad(string error) =>
        Post(() =>
        {
            LoadState = EAdLoadState.NoLoaded;
            logger.LogLoadFail(this, Elapsed, error);
            Log.Warning($"-76147|{Tag} HandleRewardedAdFailedToLoad Name:{Name}, AdUnitId:{AdUnitId}, Message:{error}");
        });

    private void HandleOpening() =>
        Post(() =>
        {
            Log.Info($"{Tag} opening Name:{Name}, AdUnitId:{AdUnitId}");
            logger.LogShowSuccess(this);
            adPlayObserver?.OnOpenAd();
            Tell(ERewardedAdHandleResult.AdOpening);
        });

    private void HandleClosed() =>
        Post(() =>
        {
            Log.Info($"{Tag} closed Name:{Name}, AdUnitId:{AdUnitId}");
            adPlayObserver?.OnClosedAd();
            Tell(ERewardedAdHandleResult.AdClosed);
            CreateAndLoadRewardedAd(AdUnitId);
        });

    private void HandleEarnedReward(string type, double amount) =>
        Post(() =>
        {
            Log.Info($"{Tag} reward Name:{Name}, Type:{type}, Amount:{amount.ToString(CultureInfo.InvariantCulture)}");
            Tell(ERewardedAdHandleResult.EarnedReward);
        });

    private void HandleFailedToShow(string error) =>
        Post(() =>
        {
            Log.Error($"-76146|{Tag} HandleRewardedAdFailedToShow Name:{Name}, AdUnitId:{AdUnitId}, Message:{error}");
            Tell(ERewardedAdHandleResult.FailedToShow, error);
        });

    private void Tell(ERewardedAdHandleResult result, string message = "") => onHandle.OnNext(new RewardedAdHandleResult(result, message));

    private void Post(Action action) =>
        mainThread.Post(
            _ =>
            {
                if (!isDisposed)
                    action();
            },
            null
        );

    private void TryLogShowFailed()
    {
        Log.Info($"{Tag} not ready Name:{Name}, LoadState:{LoadState}");
        if (time.Now > lastShowFailTime + LogShowFailCoolTime)
            logger.LogShowFail(this, LoadState, LoadState == EAdLoadState.Loading ? Elapsed : 0);
        lastShowFailTime = time.Now;
    }

    public readonly record struct RewardedAdHandleResult(ERewardedAdHandleResult Result, string Message);
}
