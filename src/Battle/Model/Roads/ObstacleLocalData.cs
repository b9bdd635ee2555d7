namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>A mine, a wall or an area on the road. The rules act with it.</summary>
public sealed class ObstacleLocalData
{
    public int Sn { get; set; }
    public int CreateTick { get; set; }
    public int Pos { get; set; }

    /// <summary>How far it reaches to both sides.</summary>
    public int SearchDistance { get; set; }
    public int Damage { get; set; }
    public required ConstObstacle ConstObstacle { get; set; }
    public TeamType AttackerTeam { get; set; }

    /// <summary>Chosen by whoever placed it, to find it again.</summary>
    public int Ref { get; set; }
    public int OwnerIdPlayer { get; set; }

    public ObstacleState State { get; set; }
    public int Hp { get; set; }

    /// <summary>When the periodic action falls next.</summary>
    public int LastUpdateTick { get; set; }

    public static ObstacleLocalData Create(int sn, ObstacleSyncData data) =>
        new()
        {
            Sn = sn,
            CreateTick = data.CreateTick,
            Pos = data.Pos,
            SearchDistance = data.SearchDistance,
            Damage = data.Damage,
            ConstObstacle =
                ConstObstacle.GetData(data.ConstObstacleKey)
                ?? throw new HostException($"Obstacle without constants ({data.ConstObstacleKey})", -75076),
            AttackerTeam = (TeamType)data.AttackerTeam,
            Ref = data.Ref,
            OwnerIdPlayer = data.OwnerIdPlayer,
            State = (ObstacleState)data.State,
            Hp = data.Hp,
            LastUpdateTick = data.LastUpdateTick,
        };

    public ObstacleSyncData ToSyncData() =>
        new()
        {
            // Walls that stand from the start belong to no card.
            ConstObstacleKey = ConstObstacle.Key() is not 0 and var key ? key : ConstObstacle.IdObstacle,
            Pos = Pos,
            Damage = Damage,
            SearchDistance = SearchDistance,
            CreateTick = CreateTick,
            State = (int)State,
            LastUpdateTick = LastUpdateTick,
            AttackerTeam = (int)AttackerTeam,
            Ref = Ref,
            OwnerIdPlayer = OwnerIdPlayer,
            Hp = Hp,
        };

    public static long PosToSortKey(int pos) => (long)Math.Max(0, pos) << 32;

    /// <summary>Orders by the near edge of the reach, then by serial.</summary>
    public long GetSortKey() => PosToSortKey(Pos - SearchDistance) + Sn;

    /// <summary>Moves the periodic action on, once a step after the rules are done with the obstacle.</summary>
    public void DoPostUpdate(int currentTick)
    {
        if (ConstObstacle.UpdateTick >= 1 && LastUpdateTick <= currentTick)
            LastUpdateTick = LastUpdateTick == 0 ? currentTick : LastUpdateTick + ConstObstacle.UpdateTick;
    }
}
