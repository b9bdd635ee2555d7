namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>The player's cards, by card id.</summary>
public sealed partial class RMCard : AssociatedList<RMCard.CardResponseSchema, int>;

/// <summary>The player's runes, by rune id.</summary>
public sealed partial class RMRune : AssociatedList<RMRune.RuneResponseSchema, int>;

/// <summary>The emoticons that the player owns.</summary>
public sealed class RMEmoticonList(RecordFile? file) : AnnotatedList<EmoticonInfo, int>(file);

public sealed partial class EmoticonInfo
{
    public JsonData ToJsonData() => new() { ["id_emote"] = EmoticonId };
}
