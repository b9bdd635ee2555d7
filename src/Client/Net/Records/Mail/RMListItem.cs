namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.Model;

/// <summary>The player's inventory.</summary>
public sealed partial class RMListItem : AnnotatedList<RMListItem.Item, int>
{
    public sealed partial class Item
    {
        /// <summary>What the server tells about this very item; none when it tells nothing.</summary>
        public MetaJsonData? meta { get; private set; }

        public ItemInfo ToItemInfo() => new(id_item, cnt.Value, meta);

        public T? GetMetaData<T>()
            where T : class, IUpdatableFromJson, new() => meta?.ToObject<T>();

        private partial void ReadMeta(JsonData json)
        {
            if (json.GetValue("meta") is not { } value)
                return;

            meta = new MetaJsonData();
            meta.UpdateFromJson(value);
        }
    }
}
