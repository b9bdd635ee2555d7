namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>What the client has left with the server, so that it is there on another device, too.</summary>
public sealed partial class RMServerCacheList(RecordFile? file) : AnnotatedList<RMServerCacheList.CacheData, string>(file)
{
    public sealed partial class CacheData
    {
        public T GetMetaData<T>()
            where T : class, IUpdatableFromJson, new() => Data.ToObject<T>();

        public JsonData ToJsonData() => new() { ["k"] = Key, ["v"] = Data.JsonString };
    }
}
