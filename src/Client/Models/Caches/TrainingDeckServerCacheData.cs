namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;

/// <summary>Remembers the deck that the player has trained with last.</summary>
public sealed class TrainingDeckServerCacheData() : ServerCacheData<TrainingDeckServerCacheData.Data>(EServerCacheType.TrainingDeck)
{
    public int TowerId => InnerData.TowerId;

    public List<int> UnitIds => InnerData.UnitIds;

    public int DefaultLevel => InnerData.DefaultLevel;

    public int NormalRuneLevel => InnerData.NormalRuneLevel;

    public int SpecialRuneLevel => InnerData.SpecialRuneLevel;

    public List<(int Id, int Points)> Masteries => InnerData.Masteries;

    public void Set(
        int towerId,
        IEnumerable<int>? unitIds,
        int defaultLevel,
        int normalRuneLevel,
        int specialRuneLevel,
        IEnumerable<(int Id, int Points)>? masteries
    )
    {
        var levels = (towerId, defaultLevel, normalRuneLevel, specialRuneLevel);
        var isSame =
            unitIds != null
            && masteries != null
            && levels == (TowerId, DefaultLevel, NormalRuneLevel, SpecialRuneLevel)
            && UnitIds.SequenceEqual(unitIds)
            && Masteries.SequenceEqual(masteries);
        if (isSame)
            return;

        (InnerData.TowerId, InnerData.DefaultLevel, InnerData.NormalRuneLevel, InnerData.SpecialRuneLevel) = levels;
        (InnerData.UnitIds, InnerData.Masteries) = ([.. unitIds ?? []], [.. masteries ?? []]);
        Save();
    }

    public void Clear() => Set(0, null, 0, 0, 0, null);

    public sealed class Data : IUpdatableFromJson, ISavableToJson
    {
        public int TowerId;
        public List<int> UnitIds = [];
        public int DefaultLevel;
        public int NormalRuneLevel;
        public int SpecialRuneLevel;
        public List<(int Id, int Points)> Masteries = [];

        public void UpdateFromJson(JsonData? json)
        {
            if (json is not { IsObject: true })
                return;

            json.TryGetInt("towerId", ref TowerId);
            json.ReadInts("unitIds", UnitIds);
            json.TryGetInt("defaultLevel", ref DefaultLevel);
            json.TryGetInt("normalRuneLevel", ref NormalRuneLevel);
            json.TryGetInt("specialRuneLevel", ref SpecialRuneLevel);
            if (json.GetValue("masteries") is { IsArray: true } list)
                Masteries = [.. list.Items.Where(IsMastery).Select(static pair => (pair![0]!.GetInt(), pair[1]!.GetInt()))];
        }

        public JsonData ToJsonData()
        {
            var list = new JsonData(JsonType.Array);
            foreach (var (id, points) in Masteries)
                list.Add(new[] { id, points }.ToJsonArray());
            return new JsonData
            {
                ["towerId"] = TowerId,
                ["unitIds"] = UnitIds.ToJsonArray(),
                ["defaultLevel"] = DefaultLevel,
                ["normalRuneLevel"] = NormalRuneLevel,
                ["specialRuneLevel"] = SpecialRuneLevel,
                ["masteries"] = list,
            };
        }

        private static bool IsMastery(JsonData? json) =>
            json is { IsArray: true, Count: 2 } && json[0] is { IsInt: true } && json[1] is { IsInt: true };
    }
}
