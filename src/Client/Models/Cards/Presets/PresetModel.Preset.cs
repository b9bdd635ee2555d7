namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

public sealed partial class PresetModel
{
    /// <summary>One deck: a tower, five units, and the masteries that go with them.</summary>
    /// <param name="masteryDirty">Set when the player changes a mastery.</param>
    public sealed class Preset(int presetId, TableFacade tableFacade, DirtyFlag masteryDirty) : ICardIdPresetInfo
    {
        private readonly List<int> unitIds = [];

        public int PresetId => presetId;

        public MasteryInfo MasteryInfo { get; } = new(tableFacade, masteryDirty);

        public int TowerId { get; private set; }

        public IReadOnlyList<int> UnitIds => unitIds;

        public int TowerCardId => TowerId;

        public IReadOnlyList<int> UnitCardIds => unitIds;

        /// <returns>Whether it was another one.</returns>
        public bool UpdateTowerId(int towerId)
        {
            var hasChanged = TowerId != towerId;
            TowerId = towerId;
            return hasChanged;
        }

        /// <returns>Whether they were others, or stood elsewhere.</returns>
        public bool UpdateUnitIds(IEnumerable<int> ids)
        {
            int[] units = [.. ids];
            if (unitIds.SequenceEqual(units))
                return false;

            unitIds.Clear();
            unitIds.AddRange(units);
            return true;
        }

        /// <returns>Whether any of them was different.</returns>
        public bool UpdateMasteryPoint(IReadOnlyList<int> points)
        {
            if (points.Count != global::TableExtension.MaxMasteryCount)
            {
                Log.Error($"-76133|PresetModel.Preset.UpdateMasteryPoint - invalid MasteryPoints count {points.Count}");
                return false;
            }

            var hasChanged = false;
            for (var i = 0; i < points.Count; i++)
                hasChanged |= MasteryInfo.UpdateMasteryPoint(i, points[i]);
            return hasChanged;
        }

        /// <summary>Puts a card into a place; a card that is in the deck already changes places with the one there.</summary>
        public void PutUnit(int index, int cardId)
        {
            var current = unitIds.IndexOf(cardId);
            if (current >= 0)
                unitIds[current] = unitIds[index];
            unitIds[index] = cardId;
        }

        /// <summary>What the server doesn't know of the deck yet; nothing for a deck that it doesn't have.</summary>
        public PresetSync.Preset CompareTo(RMPreset.DeckResponseSchema? held)
        {
            var changes = new PresetSync.Preset();
            if (held is null)
                return changes;

            changes.AddValueIfDiff("tower", TowerId, held.GetTowerId());
            foreach (var (index, (local, remote)) in unitIds.Zip(held.GetDeckUnitIds()).Index())
                changes.AddValueIfDiff(PresetSync.Preset.IndexToKeyName("d", index + 1), local, remote);
            foreach (var (id, remote) in held.Masteries.GetMasteryIdAndPoints())
                if (MasteryInfo.GetMastery(id) is { } mastery)
                    changes.AddValueIfDiff(PresetSync.Preset.IndexToKeyName("m", id), mastery.Point.CurrentValue, remote);
            return changes;
        }
    }
}
