namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>A mine, a wall or an area on the road. The rules act with it.</summary>
public sealed class ObstacleLocalData
{
    public required int Sn { get; init; }
    public required int CreateTick { get; init; }
    public required int Pos { get; init; }

    /// <summary>How far it reaches to both sides.</summary>
    public required int SearchDistance { get; init; }
    public required int Damage { get; init; }
    public required ConstObstacle ConstObstacle { get; init; }
    public required TeamType AttackerTeam { get; init; }

    /// <summary>Chosen by whoever placed it, to find it again.</summary>
    public required int Ref { get; init; }
    public required int OwnerIdPlayer { get; init; }

    public ObstacleState State { get; set; }
    public int Hp { get; set; }

    /// <summary>When the periodic action falls next.</summary>
    public int LastUpdateTick { get; set; }

    public static ObstacleLocalData Create(int sn, ObstacleSyncData data) => throw new NotImplementedException();

    public ObstacleSyncData ToSyncData() => throw new NotImplementedException();

    public static long PosToSortKey(int pos) => (long)Math.Max(0, pos) << 32;

    /// <summary>Orders by the near edge of the reach, then by serial.</summary>
    public long GetSortKey() => PosToSortKey(Pos - SearchDistance) + Sn;

    /// <summary>Moves the periodic action on, once a step after the rules are done with the obstacle.</summary>
    public void DoPostUpdate(int currentTick) => throw new NotImplementedException();
}
