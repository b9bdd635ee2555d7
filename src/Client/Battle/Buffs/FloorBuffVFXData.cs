namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Platform;

/// <summary>What is counted to choose among the looks of a floor buff.</summary>
public enum ConditionType
{
    /// <summary>It always looks the same.</summary>
    None = 0,

    /// <summary>Neighbouring cells with the buff.</summary>
    ConnectionCnt = 1,

    /// <summary>How often it lies on the cell.</summary>
    StackCnt = 2,

    FloorBuffOnBoardCnt = 3,
}

/// <summary>One look of a buff that lies on a cell, whoever stands there.</summary>
public sealed class FloorBuffVFXData : VFXData
{
    public BuffType buffType;
    public int cardId;
    public Condition cond;

    public override bool UseId => false;

    public int ToKey() => StateLocalData.ToBuffKey(buffType, cardId);

    /// <summary>
    /// For the count <see cref="param"/>, or up to <see cref="param02"/> if that is more. The first that fits is taken, so that looks in
    /// rising order stand for ranges.
    /// </summary>
    /// <param name="isDefault">Whether it also stands for the counts that no other fits.</param>
    public readonly record struct Condition(ConditionType conditionType, int param, int param02 = 0, bool isDefault = false)
    {
        public bool CheckParam(int count) => count == param || (param < param02 && count <= param02);
    }
}

/// <summary>All looks of floor buffs.</summary>
public sealed class FloorBuffVFXDataContainer : Component
{
    public List<FloorBuffVFXData> FloorBuffVFXDataList { get; init; } = [];

    /// <summary>By buff and card.</summary>
    public Dictionary<int, Group> Groups { get; } = [];

    protected override void OnWake()
    {
        foreach (var data in FloorBuffVFXDataList)
        {
            if (!Groups.TryGetValue(data.ToKey(), out var group))
                Groups.Add(data.ToKey(), group = new Group());
            group.Add(data);
        }
    }

    /// <summary>The looks of one buff of one card.</summary>
    public sealed class Group
    {
        private readonly List<FloorBuffVFXData> dataList = [];
        private FloorBuffVFXData? defaultData;

        public IReadOnlyList<FloorBuffVFXData> DataList => dataList;

        /// <summary>None where there is nothing to count.</summary>
        public FloorBuffVFXData? GetData(int connectionCnt, int stackCnt, int floorBuffOnBoardCnt)
        {
            if (Count(dataList[0]) == 0)
                return null;

            foreach (var data in dataList)
                if (data.cond.conditionType != ConditionType.None && data.cond.CheckParam(Count(data)))
                    return data;

            return defaultData ?? dataList[0];

            int Count(FloorBuffVFXData data) =>
                data.cond.conditionType switch
                {
                    ConditionType.ConnectionCnt => connectionCnt,
                    ConditionType.StackCnt => stackCnt,
                    ConditionType.FloorBuffOnBoardCnt => floorBuffOnBoardCnt,
                    _ => -1,
                };
        }

        internal void Add(FloorBuffVFXData data)
        {
            dataList.Add(data);
            if (data.cond.isDefault)
                defaultData = data;
        }
    }
}
