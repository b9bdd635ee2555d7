namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>What lies on the road, ordered by where its reach begins.</summary>
public sealed partial class RoadData
{
    private readonly FastSortedList<long, ObstacleLocalData> localObstacles = new();
    private readonly Stack<ObstacleLocalData> spentObstacles = new();
    private int lastSnObstacle;

    public delegate void ObstacleDelegate(ObstacleLocalData obstacle);

    public event ObstacleDelegate? OnObstacleNew;

    /// <summary>Before the obstacle counts as triggered.</summary>
    public event ObstacleDelegate? OnObstacleTrigger;

    /// <summary>Before the obstacle leaves the road.</summary>
    public event ObstacleDelegate? OnObstacleExpire;

    public ReadOnlySpan<ObstacleLocalData> GetObstacleLocalDataEnumerable() => localObstacles.Values;

    public int ObstacleCount => localObstacles.Count;

    /// <summary>By place. Unlike the list of all, it need not be copied when an obstacle comes or goes.</summary>
    public ObstacleLocalData GetObstacleAt(int index) => localObstacles.ValueAt(index);

    public int GetNextSnObstacle() => ++lastSnObstacle;

    public void AddObstacle(
        int sn,
        int pos,
        int searchDistance,
        int damage,
        ConstObstacle constObstacle,
        int currentTick,
        TeamType attackerTeam,
        int hp,
        int @ref,
        int ownerIdPlayer
    )
    {
        var obstacle = spentObstacles.TryPop(out var spent) ? spent : new ObstacleLocalData { ConstObstacle = constObstacle };
        obstacle.Sn = sn;
        obstacle.CreateTick = currentTick;
        obstacle.Pos = pos;
        obstacle.SearchDistance = searchDistance;
        obstacle.Damage = damage;
        obstacle.ConstObstacle = constObstacle;
        obstacle.AttackerTeam = attackerTeam;
        obstacle.Ref = @ref;
        obstacle.OwnerIdPlayer = ownerIdPlayer;
        obstacle.State = ObstacleState.None;
        obstacle.Hp = hp;
        obstacle.LastUpdateTick = 0;
        localObstacles.Add(obstacle.GetSortKey(), obstacle);
        OnObstacleNew?.Invoke(obstacle);
    }

    public void RemoveObstacle(ObstacleLocalData obstacle)
    {
        OnObstacleExpire?.Invoke(obstacle);
        localObstacles.Remove(obstacle.GetSortKey());
        // Where views were told of it, they may keep it.
        if (OnObstacleNew == null)
            spentObstacles.Push(obstacle);
    }

    /// <summary>Removes the first obstacle placed under this reference.</summary>
    public void RemoveObstacle(int @ref)
    {
        foreach (var obstacle in localObstacles.Values)
        {
            if (obstacle.Ref != @ref)
                continue;

            obstacle.State = ObstacleState.Expired;
            RemoveObstacle(obstacle);
            return;
        }
    }

    /// <summary>A mob touches the obstacle; some kinds don't set it off.</summary>
    public void OnTrigger(ObstacleLocalData obstacle, MobType mobType)
    {
        if (!GameRuleHelper.Filter(obstacle.ConstObstacle.TriggerFilter, mobType))
            return;

        OnObstacleTrigger?.Invoke(obstacle);
        obstacle.State = ObstacleState.Triggered;
    }

    /// <summary>How far a mob comes that breaks through the walls that it can set off.</summary>
    private int FindDashEnd(MobData mob, int targetPos)
    {
        foreach (var obstacle in localObstacles.Values)
        {
            if (obstacle is not { State: ObstacleState.Installed, ConstObstacle: { ObstacleType: ObstacleType.Wall } wall })
                continue;

            var nearEdge = obstacle.Pos - wall.SearchDistance;
            if (targetPos <= nearEdge || obstacle.Pos + wall.SearchDistance < mob.Pos)
                continue;

            OnTrigger(obstacle, mob.ConstMob.MobType);
            if (obstacle.State != ObstacleState.Triggered)
                targetPos = Math.Min(nearEdge, targetPos);
        }

        return targetPos;
    }

    private void LoadObstacles()
    {
        lastSnObstacle = data.LastSnObstacle;
        foreach (var (sn, record) in data.Obstacles)
        {
            var obstacle = ObstacleLocalData.Create(sn, record);
            localObstacles.Add(obstacle.GetSortKey(), obstacle);
        }
    }

    private void SaveObstacles(RoadSyncData syncData)
    {
        syncData.LastSnObstacle = lastSnObstacle;
        syncData.Obstacles.Clear();
        foreach (var obstacle in localObstacles.Values)
            syncData.Obstacles.Add(obstacle.Sn, obstacle.ToSyncData());
    }
}
