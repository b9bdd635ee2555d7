namespace Vorn.Tiel.Adverts;

using System;
using System.Collections.Generic;

/// <summary>The service that has adverts. Its events may come on any thread, but never within the call that leads to them.</summary>
public interface IAdService
{
    /// <param name="onComplete">Gets what the service's parts say about themselves.</param>
    void Initialize(Action<IReadOnlyList<AdapterStatus>> onComplete);

    IRewardedAd Create(string adUnitId);
}

/// <param name="Latency">In milliseconds.</param>
public readonly record struct AdapterStatus(string Name, string Description, string State, int Latency);

/// <summary>One advert that rewards whoever watches it to the end.</summary>
public interface IRewardedAd
{
    event Action? OnAdLoaded;
    event Action<string>? OnAdFailedToLoad;
    event Action? OnAdOpening;
    event Action<string>? OnAdFailedToShow;

    /// <summary>What the service calls the reward, and how much of it.</summary>
    event Action<string, double>? OnUserEarnedReward;
    event Action? OnAdClosed;

    bool IsLoaded { get; }

    /// <param name="extras">Wishes about the advert.</param>
    void Load(IReadOnlyDictionary<string, string> extras);

    /// <summary>What the service tells the game's server about the reward.</summary>
    void SetServerSideVerification(string userId, string customData);

    void Show();
}
