namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using System.Runtime.InteropServices;

/// <summary>Units of one card that touch.</summary>
public sealed partial class BoardSummary
{
    /// <summary>By group; the first entry stands for no group.</summary>
    private readonly List<int> connectedCnt = [0];
    private readonly Dictionary<int, ConnectedGroupInfo> connectedGroupInfos = [];

    /// <summary>The groups of cards that attack as one.</summary>
    public Dictionary<int, ConnectedGroupInfo>.ValueCollection ConnectedGroupInfos => connectedGroupInfos.Values;

    public int GetConnectedCnt(int groupId) => connectedCnt[groupId];

    /// <summary>The cell of the unit that attacks for its group; -1 for groups in which all attack.</summary>
    public int GetGroupRepresentCellIndex(int groupId) =>
        connectedGroupInfos.TryGetValue(groupId, out var info) ? info.RepresentCellIndex : BoardData.NoCell;

    public int GetGroupStarCnt(int groupId) => connectedGroupInfos.TryGetValue(groupId, out var info) ? info.StarCnt : 0;

    internal int GetNewConnectedGroupId()
    {
        connectedCnt.Add(0);
        return connectedCnt.Count - 1;
    }

    internal void IncreaseConnectedCnt(int groupId) => connectedCnt[groupId]++;

    internal void UnionConnectedGroup(int group1, int group2)
    {
        connectedCnt[group1] += connectedCnt[group2];
        connectedCnt[group2] = 0;
    }

    /// <summary>Counts a unit in. The one with most stars stands for the group, of equal ones the one that attacked most.</summary>
    internal void UpdateUnitConnectedGroupInfo(int groupId, UnitData unit)
    {
        ref var info = ref CollectionsMarshal.GetValueRefOrAddDefault(connectedGroupInfos, groupId, out var known);
        if (!known)
            info = new ConnectedGroupInfo(groupId);
        info.Add(unit);
    }

    private void ClearGroups()
    {
        connectedCnt.RemoveRange(1, connectedCnt.Count - 1);
        connectedGroupInfos.Clear();
    }
}

/// <summary>One group of connected units.</summary>
public struct ConnectedGroupInfo(int groupId)
{
    public int GroupId { get; } = groupId;
    public int MaxSnAttack { get; private set; } = -1;
    public int MaxStar { get; private set; }
    public int RepresentCellIndex { get; private set; } = BoardData.NoCell;
    public int StarCnt { get; private set; }

    internal void Add(UnitData unit)
    {
        if (unit.Star > MaxStar || unit.Star == MaxStar && unit.SnAttack > MaxSnAttack)
        {
            MaxStar = unit.Star;
            MaxSnAttack = unit.SnAttack;
            RepresentCellIndex = unit.CellIndex;
        }

        StarCnt += unit.Star;
    }
}
