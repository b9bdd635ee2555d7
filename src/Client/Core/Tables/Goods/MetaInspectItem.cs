namespace Vorn.Tiel.Table;

using Vorn.CommonData.Json;

/// <summary>One line of what a package may hold.</summary>
public sealed class MetaInspectItem : IUpdatableFromJson
{
    private int itemId;
    private int minCount;
    private int maxCount;

    public int ItemId => itemId;

    public int MinCount => minCount;

    public int MaxCount => maxCount;

    public void UpdateFromJson(JsonData? json)
    {
        json?.TryGetInt("id_item", ref itemId);
        json?.TryGetInt("cnt_min", ref minCount);
        json?.TryGetInt("cnt_max", ref maxCount);
    }
}
