namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>The skins of the battlefield that the player owns.</summary>
public sealed class RMBattleSkin(RecordFile? file) : AnnotatedList<BattleSkinSchema, int>(file);

/// <summary>The player's challenges, by challenge, level and season.</summary>
public sealed class RMChallengeList : AssociatedList<RMChallengeInfo, int, int, int>;

/// <summary>The players of the running race, this one among them.</summary>
public sealed partial class RMShortTermRace : AnnotatedList<RMShortTermRace.Data, int>
{
    public sealed partial class Data
    {
        public JsonData ToJsonData() =>
            new()
            {
                ["id_user"] = UserId,
                ["nick"] = Nick,
                ["id_card"] = CardId,
                ["clan_mark"] = ClanMark,
                ["clan_name"] = ClanName,
                ["pass_season"] = PassSeason,
                ["crown"] = Crown,
                ["cond_val"] = CondVal.Value,
                ["race_group"] = RaceGroup,
                ["key_timestamp"] = KeyTimestamp,
            };
    }
}

public sealed partial class BattleSkinSchema
{
    public JsonData ToJsonData() => new() { ["id_battle_skin"] = BattleSkinId };
}
