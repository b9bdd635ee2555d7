namespace Vorn.Tiel.ApiServerResponseMap;

using System;
using System.Collections.Generic;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

public sealed partial class RMShopDaily
{
    /// <summary>Cards that the lucky box may hold.</summary>
    public List<int> LuckyBoxCardIds { get; } = [];

    /// <summary>The six offers.</summary>
    public IReadOnlyList<DailyShopProduct> Products { get; } = [new(1), new(2), new(3), new(4), new(5), new(6)];

    /// <summary>Whether the offers are known to be of today. The shop clears it when the day is over.</summary>
    public bool IsUpdated { get; set; }

    /// <summary>Whether the offers are of an earlier day. Those of a new one may come before this device's clock has noticed it.</summary>
    /// <param name="nextDay">When today ends.</param>
    public bool IsOlderThan(int nextDay) => KeyTimestamp.CurrentValue + ApiServerTime.DaySeconds < nextDay;

    partial void DisposeMore()
    {
        foreach (var product in Products)
            product.Dispose();
    }

    partial void ForgetMore()
    {
        foreach (var product in Products)
            product.Forget();

        LuckyBoxCardIds.Clear();
        IsUpdated = false;
    }

    private partial void ReadProducts(JsonData json)
    {
        foreach (var product in Products)
            product.UpdateFromJson(json);

        IsUpdated = true;
    }

    private partial void ReadLuckyBoxCardIds(JsonData json)
    {
        if (ReadPool(json, "fbox_pool", "-76352") is not { } ids)
            return;

        LuckyBoxCardIds.Clear();
        LuckyBoxCardIds.AddRange(ids);
    }

    private partial void ReadEmoticonProductIds(JsonData json)
    {
        if (ReadPool(json, "emote_pool", "-76353") is not { } ids)
            return;

        emoticonProductIds.Clear();
        foreach (var id in ids)
            emoticonProductIds.Add(id);
    }

    /// <summary>None when the server says nothing of the pool; an unreadable one is empty.</summary>
    private static List<int>? ReadPool(JsonData json, string key, string code)
    {
        var text = json.GetValue(key);
        try
        {
            return text is null ? null : IdText.ReadStrictly(text.GetString());
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            Log.Error($"{code}|{e} - {text}");
            return [];
        }
    }

    public sealed partial class DailyShopProduct(int slot)
    {
        /// <summary>1 to 6.</summary>
        public int Slot => slot;

        private partial void ReadSyncComplete(JsonData json) => SyncComplete.Value = true;
    }
}
