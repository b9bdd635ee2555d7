namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.CommonData.Json;

/// <summary>What a battle has brought the player: amounts gained, not what the player has now.</summary>
public sealed class BattleResultData : IUpdatableFromJson
{
    public RMCoin Coin { get; } = new();

    public RMUser User { get; } = new();

    public RMSeason.SeasonSchema Season { get; } = new();

    public BattleResultVBox VBox { get; } = new();

    public static BattleResultData Create(JsonData? json)
    {
        var result = new BattleResultData();
        result.UpdateFromJson(json);
        return result;
    }

    public void UpdateFromJson(JsonData? json)
    {
        if (json?.GetValue("diff") is { } gained)
        {
            Season.UpdateFromJson(gained.GetValue("season"));
            Coin.UpdateFromJson(gained.GetValue("coin"));
            User.UpdateFromJson(gained.GetValue("user"));
        }

        if (json?.GetValue("vbox") is { } boxes)
            VBox.UpdateFromJson(boxes);
    }

    /// <summary>The victory box that was won; all 0 when none was.</summary>
    public sealed class BattleResultVBox
    {
        public int Slot { get; set; }

        public int ItemId { get; set; }

        internal void UpdateFromJson(JsonData json)
        {
            for (var slot = 1; slot <= 4; slot++)
            {
                var itemId = 0;
                json.TryGetInt($"id_item_{slot}", ref itemId);
                if (itemId <= 0)
                    continue;

                (Slot, ItemId) = (slot, itemId);
                return;
            }
        }
    }
}
