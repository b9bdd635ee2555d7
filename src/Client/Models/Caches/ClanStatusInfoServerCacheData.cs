namespace Vorn.Tiel.Model;

using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>Remembers up to where the player has read their clan's messages.</summary>
public sealed class ClanStatusInfoServerCacheData() : ServerCacheData<ClanStatusInfoServerCacheData.Data>(EServerCacheType.ClanStatus)
{
    public ReadOnlyReactiveProperty<int> ClanId => InnerData.ClanId;

    public ReadOnlyReactiveProperty<int> LastReadClanMessageId => InnerData.LastReadClanMessageId;

    /// <summary>The last message whose emoticon has moved.</summary>
    public ReadOnlyReactiveProperty<int> LastPlayedEmoticonMessageId => InnerData.LastPlayedEmoticonMessageId;

    public void Set(int clanId, int messageId)
    {
        if (InnerData.ClanId.Value == clanId && InnerData.LastReadClanMessageId.Value == messageId)
            return;

        (InnerData.ClanId.Value, InnerData.LastReadClanMessageId.Value) = (clanId, messageId);
        Save();
    }

    public void SetLastPlayedEmoticonMessageId(int id) => Set(InnerData.LastPlayedEmoticonMessageId, id);

    public void Clear() => Set(0, 0);

    public sealed class Data : IUpdatableFromJson, ISavableToJson
    {
        public ReactiveProperty<int> ClanId { get; } = new();

        public ReactiveProperty<int> LastReadClanMessageId { get; } = new();

        public ReactiveProperty<int> LastPlayedEmoticonMessageId { get; } = new();

        public void UpdateFromJson(JsonData? json)
        {
            if (json is not { IsObject: true })
                return;

            json.TryGetInt("clanId", ClanId);
            json.TryGetInt("readClanMessageId", LastReadClanMessageId);
            json.TryGetInt("lastPlayedEmoticonId", LastPlayedEmoticonMessageId);
        }

        public JsonData ToJsonData() =>
            new()
            {
                ["clanId"] = ClanId.Value,
                ["readClanMessageId"] = LastReadClanMessageId.Value,
                ["lastPlayedEmoticonId"] = LastPlayedEmoticonMessageId.Value,
            };
    }
}
