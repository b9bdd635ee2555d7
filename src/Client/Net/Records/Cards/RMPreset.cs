namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using System.Linq;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.Model;

/// <summary>The player's decks, by their ids.</summary>
public sealed partial class RMPreset : AssociatedList<RMPreset.DeckResponseSchema, int>
{
    public partial class DeckResponseSchema
    {
        public MasterySchema Masteries { get; } = new();

        public int GetTowerId() => Tower;

        /// <summary>The cards in the order of their places, without the tower.</summary>
        public IEnumerable<int> GetDeckUnitIds() => [D01, D02, D03, D04, D05];

        private partial void ReadMasteries(JsonData json) => Masteries.UpdateFromJson(json);
    }

    /// <summary>The points that a deck has in each mastery, from 1 on.</summary>
    public sealed class MasterySchema : IUpdatableFromJson
    {
        private readonly int[] points = new int[27];

        public IEnumerable<int> GetMasteryPoints() => points;

        public IEnumerable<(int Id, int Points)> GetMasteryIdAndPoints()
        {
            for (var i = 0; i < points.Length; i++)
                yield return (i + 1, points[i]);
        }

        public void CopyFrom(MasterySchema other) => other.points.CopyTo(points, 0);

        public void UpdateFromJson(JsonData? json)
        {
            for (var i = 0; i < points.Length; i++)
                json?.TryGetInt($"m{i + 1:00}", ref points[i]);
        }
    }

    /// <summary>The runes used in a deck.</summary>
    public sealed partial class RuneSchema : NkList<RuneSchema.Data>
    {
        /// <summary>Adds copies of another deck's runes to those that are here.</summary>
        public void CopyFrom(RuneSchema other)
        {
            foreach (var rune in other)
                Add(new Data(rune.RuneId, rune.Level));
        }

        /// <inheritdoc cref="CopyFrom(RuneSchema)"/>
        public void CopyFrom(IEnumerable<PacketRuneInfo> runes)
        {
            foreach (var rune in runes)
                Add(new Data(rune.IdRune, rune.Lv));
        }

        /// <summary>All runes of a card; those that the deck doesn't have are on level 0.</summary>
        public IEnumerable<IRuneModel> GetRuneModels(int cardId, TableFacade tableFacade) =>
            tableFacade
                .GetTable<TableRune>()
                .Where(row => row.id_card == cardId)
                .Select(row => new ProfileRuneModel(row.id_rune, FindLevel(row.id_rune), tableFacade));

        private int FindLevel(int runeId) => this.FirstOrDefault(rune => rune.RuneId == runeId)?.Level ?? 0;

        public sealed partial class Data
        {
            public Data() { }

            public Data(int runeId, int level) => (this.runeId, this.level) = (runeId, level);
        }
    }
}
