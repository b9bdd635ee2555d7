namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>The player's battles, by battle id. Removing some takes a <see cref="Save"/> to last.</summary>
public sealed partial class RMBattleLog : AssociatedList<RMBattleLog.Data, int>
{
    public RMBattleLog(RecordFile? file)
        : base(file) { }

    public void Save() => WriteCacheFile();

    public sealed partial class Data : ISavableToJson
    {
        public JsonData ToJsonData() =>
            new()
            {
                ["season"] = Season,
                ["game_mode"] = GameMode,
                ["id_p1"] = PlayerId1,
                ["id_p2"] = PlayerId2,
                ["wave"] = Wave,
                ["id_winner"] = WinnerId,
                ["crown_diff_p1"] = DiffPlayerCrown1,
                ["crown_diff_p2"] = DiffPlayerCrown2,
                ["reward_soul"] = RewardSoul,
                ["reward_gold"] = RewardGold,
                ["replay_version"] = ReplayVersion,
                ["status"] = Status,
                ["begin_time_u"] = BeginTime,
                ["end_time_u"] = EndTime,
                ["snapshot_p1"] = Player1.JsonString,
                ["snapshot_p2"] = Player2.JsonString,
                ["meta"] = Meta.JsonString,
            };
    }

    public sealed partial class MetaBattle
    {
        /// <summary>Players who kept their partner from playing properly.</summary>
        public List<int> InfAbusingUsers { get; } = [];

        /// <summary>None if the server doesn't tell.</summary>
        public IReadOnlyList<int>? UsedItems { get; private set; }

        private partial void ReadUsedItems(JsonData json)
        {
            string? text = null;
            if (json.TryGetString("used_items", ref text))
                UsedItems = IdText.ReadStrictly(text);
        }

        private partial void ReadInfAbusingUsers(JsonData json)
        {
            if (json.GetValue("inf_abusing") is not { IsObject: true } users)
                return;

            InfAbusingUsers.Clear();
            foreach (var (user, isAbusing) in users.Members)
            {
                if (isAbusing is not { IsBoolean: true } || !isAbusing.GetBoolean())
                    continue;

                IdText.TryParse(user, out var id);
                InfAbusingUsers.Add(id);
            }
        }
    }
}
