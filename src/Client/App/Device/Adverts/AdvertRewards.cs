namespace Vorn.Tiel.Adverts;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Something that players get for an advert.</summary>
/// <param name="AdName">Which advert it is.</param>
/// <param name="Failure">What the log says before the reason why there was none.</param>
/// <param name="Skip">Counts players who needn't watch it.</param>
public sealed record AdvertOffer(
    string AdName,
    EGameEventKey Start,
    EGameEventKey End,
    EGameEventKey Reward,
    string Failure,
    EGameEventKey? Skip = null
);

/// <summary>Gives players something for an advert, or at once where they have bought the right not to watch it.</summary>
public sealed class AdvertRewards(
    ISystemMessage systemMessage,
    IRewardedAdProcessor? rewardedAdProcessor = null,
    IGameEventLogger? gameEventLogger = null
)
{
    /// <summary>Tells the server that a privilege took the place of the advert.</summary>
    private const string NoAdvert = "pass_plus";

    /// <param name="request">Asks the server, which wants to know the advert's unit, and answers whether it has agreed.</param>
    /// <returns>Whether the player has got it.</returns>
    public async Task<bool> Watch(AdvertOffer offer, Func<string, Task<bool>> request)
    {
        if (rewardedAdProcessor is null)
            return false;

        gameEventLogger?.LogEvent(offer.Start);
        var (result, adUnitId, message) = await rewardedAdProcessor.ShowAd(offer.AdName);
        switch (result)
        {
            case EShowAdResult.EarnedReward:
                gameEventLogger?.LogEvent(offer.End);
                if (!await request(adUnitId))
                    return false;

                gameEventLogger?.LogEvent(offer.Reward);
                return true;
            case EShowAdResult.AdClosed:
                break;
            case EShowAdResult.NotReady:
                systemMessage.ShowMessage("not_ready_ads_msg");
                break;
            default:
                Log.Error($"{offer.Failure} Result : {result},   Message : {message}");
                break;
        }

        return false;
    }

    /// <inheritdoc cref="Watch"/>
    public Task<bool> SkipAdvert(AdvertOffer offer, Func<string, Task<bool>> request)
    {
        if (offer.Skip is { } key)
            gameEventLogger?.LogEvent(key);
        return request(NoAdvert);
    }
}
