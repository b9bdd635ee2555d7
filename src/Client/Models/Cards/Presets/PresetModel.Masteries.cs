namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;

public sealed partial class PresetModel
{
    /// <inheritdoc cref="IMasteryAccessor"/>
    public sealed class MasteryInfo : IMasteryAccessor
    {
        private readonly List<Mastery> masteries;
        private readonly ReactiveProperty<int> totalPoint = new();
        private readonly DirtyFlag dirtyFlag;

        /// <param name="dirtyFlag">Set by every change but the server's.</param>
        public MasteryInfo(TableFacade tableFacade, DirtyFlag dirtyFlag)
        {
            this.dirtyFlag = dirtyFlag;
            masteries = [.. tableFacade.GetTable<TableMastery>().OrderBy(static row => row.slot).Select(static row => new Mastery(row))];
        }

        public ReadOnlyReactiveProperty<int> TotalPoint => totalPoint;

        public int GetPrevSumPointForLine(int line) => global::TableExtension.MaxMasteryPointsForLine.Take(line - 1).Sum();

        public Mastery? GetMastery(int masteryId) => masteries.Find(mastery => mastery.Id == masteryId);

        IMastery? IMasteryAccessor.GetMastery(int masteryId) => GetMastery(masteryId);

        public IReadOnlyList<IMastery> GetMasteries() => masteries;

        public IEnumerable<Mastery> GetMasteries(int line) => masteries.Where(mastery => mastery.TcMastery.line == line);

        /// <summary>Takes a value of the server, whose list begins with 0.</summary>
        /// <returns>Whether it was another one.</returns>
        public bool UpdateMasteryPoint(int index, int point)
        {
            if (GetMastery(index + 1) is not { } mastery)
            {
                Log.Error($"-76131|PresetModel.Mastery.UpdateMasteryPoint - invalid index({index}), point({point})");
                return false;
            }

            if (mastery.Point.Value == point)
                return false;

            mastery.Point.Value = point;
            UpdateTotalPoint();
            return true;
        }

        public void SetMasteries(IEnumerable<IMastery> infos, int userMasteryPoint) =>
            SetMasteries(infos.Select(static mastery => (mastery.Id, mastery.Point.CurrentValue)), userMasteryPoint);

        public void SetMasteries(IEnumerable<(int Id, int Point)> infos, int userMasteryPoint)
        {
            // They may be these very masteries.
            var wanted = infos.ToArray();
            foreach (var mastery in masteries)
                mastery.Point.Value = 0;

            foreach (var mastery in masteries.OrderBy(static mastery => mastery.TcMastery.line))
            {
                var point = wanted.FirstOrDefault(info => info.Id == mastery.Id).Point;
                mastery.Point.Value = int.Min(point, userMasteryPoint);
                userMasteryPoint -= mastery.Point.Value;
                if (mastery.Point.Value < point)
                    break;
            }

            UpdateTotalPoint();
            dirtyFlag.SetDirty();
        }

        public void ClearPoint() => SetMasteries(Enumerable.Empty<IMastery>(), 0);

        public EIncreasePointResult IncreasePoint(int masteryId, int leftPoint)
        {
            if (GetMastery(masteryId) is not { } mastery)
            {
                Log.Error($"-76132|PresetModel.Mastery.IncreasePoint - invalid masteryId({masteryId})");
                return EIncreasePointResult.Undefined;
            }

            var line = mastery.TcMastery.line;
            if (masteries.Where(other => other.TcMastery.line < line).Sum(static other => other.Point.Value) < GetPrevSumPointForLine(line))
                return EIncreasePointResult.NotYetPrevLineComplete;
            if (mastery.Point.Value >= mastery.MaxPoint)
                return EIncreasePointResult.OverMaxPoint;

            var isFree = leftPoint > 0 && GetMasteries(line).Sum(static other => other.Point.Value) < mastery.MaxPoint;
            if (!isFree)
            {
                if (GetMasteries(line).FirstOrDefault(other => other != mastery && other.Point.Value > 0) is not { } giver)
                    return EIncreasePointResult.InsufficientPoint;

                giver.Point.Value--;
            }

            mastery.Point.Value++;
            UpdateTotalPoint();
            dirtyFlag.SetDirty();
            return EIncreasePointResult.Success;
        }

        public void UpdateTotalPoint() => totalPoint.Value = masteries.Sum(static mastery => mastery.Point.Value);

        /// <inheritdoc cref="IMastery"/>
        public sealed class Mastery(tc_mastery row) : IMastery
        {
            public tc_mastery TcMastery => row;

            public int Id => row.slot;

            public ReactiveProperty<int> Point { get; } = new();

            ReadOnlyReactiveProperty<int> IMastery.Point => Point;

            public int MaxPoint { get; } =
                row.line == global::TableExtension.MaxMasteryInfiniteLine
                    ? int.MaxValue
                    : global::TableExtension.MaxMasteryPointsForLine.ElementAtOrDefault(row.line - 1);
        }
    }
}
