namespace Vorn.Tiel.Adverts;

using System.Threading.Tasks;

public enum EShowAdResult
{
    Empty = 0,
    EarnedReward = 1,

    /// <summary>The player has closed it before its end.</summary>
    AdClosed = 2,
    FailedToShow = 3,

    /// <summary>None is loaded yet.</summary>
    NotReady = 4,
    Error_InvalidAdName = 5,
}

/// <param name="AdUnitId">Proves to the server which advert it was.</param>
public readonly record struct ShowAdResult(EShowAdResult Result, string AdUnitId, string Message)
{
    public static ShowAdResult Empty { get; } = new(EShowAdResult.Empty, "", "");
}

/// <summary>Plays adverts and tells whether they were watched to the end.</summary>
public interface IRewardedAdProcessor
{
    Task<ShowAdResult> ShowAd(string adName);
}

/// <summary>Counts how well adverts load and show.</summary>
public interface IAdLogger
{
    void LogLoadingTime(RewardedAdInfo info, float seconds);

    void LogLoadFail(RewardedAdInfo info, float seconds, string message);

    void LogShowSuccess(RewardedAdInfo info);

    void LogShowFail(RewardedAdInfo info, EAdLoadState loadState, float seconds);
}

/// <summary>Never has an advert.</summary>
public sealed class DummyRewardedAdProcessor : IRewardedAdProcessor
{
    public Task<ShowAdResult> ShowAd(string adName) => Task.FromResult(ShowAdResult.Empty);
}
