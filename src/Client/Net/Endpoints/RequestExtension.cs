namespace Vorn.Tiel.ApiServerResponseMap;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>How to ask, and the two answers that most callers want. The player has been told already when the server refused.</summary>
public static class RequestExtension
{
    /// <summary>
    /// For whatever the game asks by itself while the player does other things: they notice nothing of it, not even that the server is gone.
    /// </summary>
    public static T InBackground<T>(this T request)
        where T : HttpRequest
    {
        request.Flag = ECustomFlag.All & ~ECustomFlag.DontLogResponseBody;
        request.RetryHandler = NoRetryHandler.NoRetryAndDontShutdown;
        return request;
    }

    /// <summary>For whoever asks by the clock or until something has changed: whether they still want to know, and somebody answers.</summary>
    public static bool MayAsk(this ModelBase model) => !model.isDisposed && !HttpManager.Instance.HasEnded;

    /// <summary>Asks again when the server has refused. The player hears of the last refusal only.</summary>
    /// <param name="model">Nobody wants to know any more when it has ended.</param>
    /// <param name="tries">So many times at most.</param>
    /// <param name="isEnough">Whether to leave it at an answer; without it, whatever was done is enough.</param>
    /// <returns>The request with which it was left; none if all were refused.</returns>
    public static async Task<T?> Insist<T>(this ModelBase model, int tries, TimeSpan pause, Func<T> create, Func<T, bool>? isEnough = null)
        where T : HttpRequestForJsonData
    {
        for (var i = 1; model.MayAsk(); i++)
        {
            var request = create();
            var isTold = request.HandleOnError;
            request.Flag |= ECustomFlag.DontHandleError;
            await request.Request();
            if (isEnough?.Invoke(request) ?? !request.IsError)
                return request;

            if (i == tries || HttpManager.Instance.ErrorCodeHandler?.IsFatal(request.Code) == true)
            {
                if (isTold)
                    await request.TellPlayer();
                break;
            }

            await Task.Delay(pause, Stage.Current.TimeProvider);
        }

        return null;
    }

    /// <summary>Whether the server has done it.</summary>
    public static async Task<bool> RequestDone(this HttpRequestForJsonData request)
    {
        await request.Request();
        return !request.IsError;
    }

    /// <summary>What the player has got by it; none when the server refused, or tells of nothing.</summary>
    public static async Task<List<ItemInfo>?> RequestObtained(this HttpRequestForJsonData request) =>
        await request.RequestDone() ? request.GetObtained() : null;

    /// <summary>A list of items that came with the answer; none when there is none of that name.</summary>
    public static List<ItemInfo>? GetObtained(this HttpRequestForJsonData request, string name = "nklist_obtain") =>
        request.GetExtraData<ExtraDataObtainItemList>(name) is { } obtained
            ? [.. obtained.Select(static item => item.ToItemInfoWithMeta())]
            : null;
}
