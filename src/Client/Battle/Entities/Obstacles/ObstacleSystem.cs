namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using global::System.Threading.Tasks;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Shows walls, mines and poisoned ground on both roads, from their setting up to their end.</summary>
public class ObstacleSystem(ObstacleFactory factory) : IHRSystem, IDisposable
{
    /// <summary>In metres. Where nobody sets them off, mines would grow to a heap that hides the road.</summary>
    private const float BetweenMines = 0.4f;

    /// <summary>Those that are being made and still wanted.</summary>
    private readonly FactionCollection<HashSet<int>> createList = new();
    private readonly FactionCollection<Dictionary<int, ObstacleEntity>> obstacles = new();

    /// <summary>Those whose end is being shown, and until when.</summary>
    private readonly List<(ObstacleEntity Obstacle, double End)> leaving = [];
    private int connection;

    /// <param name="restore">Whether it was just placed; otherwise it stood there already.</param>
    public void Create(int sn, ObstacleLocalData localData, FactionType faction, bool restore)
    {
        createList.Get(faction).Add(sn);
        Make(sn, localData, faction, restore).FireAndForget();
    }

    /// <summary>A mob has stepped on it.</summary>
    public void OnTrigger(int sn, FactionType faction) => obstacles.Get(faction).GetValueOrDefault(sn)?.OnTrigger();

    public void Expired(int sn, FactionType faction)
    {
        createList.Get(faction).Remove(sn);
        var side = obstacles.Get(faction);
        if (!side.Remove(sn, out var obstacle))
            return;

        Leave(obstacle);
        if (!obstacle.IsMine || obstacle.IsHidden)
            return;

        foreach (var other in side.Values)
            if (other.IsHidden && IsNear(other, obstacle))
                other.IsHidden = IsTaken(side, other);
    }

    public void OnTick(int tick)
    {
        foreach (var side in obstacles)
        foreach (var obstacle in side.Values)
            obstacle.Tick(tick);

        for (var i = leaving.Count - 1; i >= 0; i--)
            if (Stage.Current.Time.Now >= leaving[i].End)
            {
                leaving[i].Obstacle.End();
                leaving.RemoveAt(i);
            }
    }

    public void OnDisconnect()
    {
        connection++;
        foreach (var side in createList)
            side.Clear();
        foreach (var side in obstacles)
        {
            foreach (var obstacle in side.Values)
                obstacle.End();
            side.Clear();
        }

        foreach (var (obstacle, _) in leaving)
            obstacle.End();
        leaving.Clear();
    }

    public void Dispose() => factory.Dispose();

    /// <summary>One that is over before it was made shows its end at once; one of a battle that is gone shows nothing.</summary>
    private async Task Make(int sn, ObstacleLocalData localData, FactionType faction, bool restore)
    {
        var before = connection;
        if (await factory.CreateObstacle(localData, faction) is not { } obstacle)
            return;

        if (before != connection)
        {
            obstacle.End();
            return;
        }

        obstacle.Setup(faction, localData.ConstObstacle.IdObstacle, restore);
        obstacle.Begin();
        obstacle.IsHidden = obstacle.IsMine && IsTaken(obstacles.Get(faction), obstacle);
        if (createList.Get(faction).Remove(sn))
            obstacles.Get(faction).Add(sn, obstacle);
        else
            Leave(obstacle);
    }

    /// <summary>Whether a mine that can be seen lies where this one is.</summary>
    private static bool IsTaken(Dictionary<int, ObstacleEntity> side, ObstacleEntity mine)
    {
        foreach (var other in side.Values)
            if (other.IsMine && !other.IsHidden && IsNear(other, mine))
                return true;
        return false;
    }

    private static bool IsNear(ObstacleEntity one, ObstacleEntity other) =>
        HrUtility.DistanceToMeter(Math.Abs(one.RoadPos - other.RoadPos)) < BetweenMines;

    private void Leave(ObstacleEntity obstacle)
    {
        obstacle.Expired();
        leaving.Add((obstacle, Stage.Current.Time.Now + obstacle.DelayOnEnd));
    }
}
