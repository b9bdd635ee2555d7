namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>The store's own way of asking for a rating.</summary>
public interface IStoreReview
{
    /// <returns>What to show, or the name of an error.</returns>
    Task<(string? ReviewInfo, string? Error)> RequestReviewFlow();

    /// <returns>The name of an error, or none.</returns>
    Task<string?> LaunchReviewFlow(string reviewInfo);
}

/// <summary>Asks players who are well on their way to rate the game; each of them once.</summary>
public sealed class InAppReview(ServerCacheModel serverCacheModel, ISystemPopup systemPopup, ISeasonModel? seasonModel = null)
{
    private const int NeededCrown = 600;

    private readonly InAppReviewCache cache = serverCacheModel.InAppInAppReview;

    /// <summary>None where there is no store.</summary>
    public static IStoreReview? Store { get; set; }

    public async Task Review()
    {
        Log.Info("리뷰 시작");
        if (cache.ReviewCount >= 1)
        {
            Log.Info("이미 리뷰를 한 유저임");
            return;
        }

        var crown = seasonModel?.Crown.CurrentValue ?? 0;
        if (crown < NeededCrown)
        {
            Log.Info($"크라운값이 낮아서 리뷰할 조건이 안됨 {crown}/{NeededCrown}");
            return;
        }

        if (Store is null)
            return; // a yes would lead nowhere

        if (await systemPopup.ShowAsSid("request_review_info", ESystemPopupType.YesNo) == ESystemPopupResult.Yes)
            await AskInStore(Store);

        cache.ReviewComplete();
        Log.Info($"리뷰 완료 - count:{cache.ReviewCount}");
    }

    private static async Task AskInStore(IStoreReview store)
    {
        try
        {
            Log.Info("Android InApp Review");
            var (reviewInfo, requestError) = await store.RequestReviewFlow();
            if (reviewInfo is null)
            {
                Log.Error($"-76296|android inApp-review - failed request review flow:{requestError}");
                return;
            }

            Log.Info($"Android InApp Review - success request review flow:{reviewInfo}");
            if (await store.LaunchReviewFlow(reviewInfo) is { } launchError)
                Log.Error($"-76297|android inApp-review - failed flow operation flow:{launchError}");
            else
                Log.Info("Android InApp Review - finish flow operation flow");
        }
        catch (Exception e)
        {
            Log.Error($"-76295|inApp review exception - {e}");
        }
    }
}
