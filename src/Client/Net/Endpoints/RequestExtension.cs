namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;

/// <summary>The two answers that most callers want. The player has been told already when the server refused.</summary>
public static class RequestExtension
{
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
