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
    /// <param name="withMeta">Whether to keep what the server tells about each item, and what is in it.</param>
    public static async Task<List<ItemInfo>?> RequestObtained(this HttpRequestForJsonData request, bool withMeta = true)
    {
        if (!await request.RequestDone() || request.GetExtraData<ExtraDataObtainItemList>("nklist_obtain") is not { } obtained)
            return null;

        return [.. obtained.Select(item => withMeta ? item.ToItemInfoWithMeta() : new ItemInfo(item.ItemId, item.Count))];
    }
}
