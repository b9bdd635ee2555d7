namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;

/// <summary>Remembers which offers of a season's plan the player has looked at.</summary>
public sealed class ShownScheduledShopProductCache()
    : ServerCacheData<ShownScheduledShopProductCache.Data>(EServerCacheType.NewlyScheduledShopProducts)
{
    public void Add(int season, int productId, int index)
    {
        if (Contains(season, productId, index))
            return;

        InnerData.Container.Add(new DataScheme(season, productId, index));
        Save();
    }

    public bool Contains(int season, int productId, int index) => InnerData.Container.Contains(new DataScheme(season, productId, index));

    /// <param name="Index">Its place in the plan.</param>
    public readonly record struct DataScheme(int Season, int ProductId, int Index);

    public sealed class Data : IUpdatableFromJson, ISavableToJson
    {
        public List<DataScheme> Container { get; private set; } = [];

        public void UpdateFromJson(JsonData? json)
        {
            if (json is { IsArray: true })
                Container = [.. json.Items.OfType<JsonData>().Select(Read)];
        }

        public JsonData ToJsonData()
        {
            var json = new JsonData(JsonType.Array);
            foreach (var (season, productId, index) in Container)
                json.Add(
                    new JsonData
                    {
                        ["season"] = season,
                        ["id_product"] = productId,
                        ["index"] = index,
                    }
                );
            return json;
        }

        private static DataScheme Read(JsonData json)
        {
            var season = 0;
            var productId = 0;
            var index = 0;
            json.TryGetInt("season", ref season);
            json.TryGetInt("id_product", ref productId);
            json.TryGetInt("index", ref index);
            return new DataScheme(season, productId, index);
        }
    }
}
