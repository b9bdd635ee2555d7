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
    /// <inheritdoc cref="GetObtained"/>
    public static async Task<List<ItemInfo>?> RequestObtained(this HttpRequestForJsonData request, bool withMeta = true) =>
        await request.RequestDone() ? request.GetObtained(withMeta: withMeta) : null;

    /// <summary>A list of items that came with the answer; none when there is none of that name.</summary>
    /// <param name="withMeta">Whether to keep what the server tells about each item, and what is in it.</param>
    public static List<ItemInfo>? GetObtained(this HttpRequestForJsonData request, string name = "nklist_obtain", bool withMeta = true) =>
        request.GetExtraData<ExtraDataObtainItemList>(name) is { } obtained
            ? [.. obtained.Select(item => withMeta ? item.ToItemInfoWithMeta() : new ItemInfo(item.ItemId, item.Count))]
            : null;
}
