namespace Vorn.Tiel.Host.GameRule;

using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Items of the race track. The reverse item hands the road to the partner, with all that is on it and still to come.</summary>
public sealed partial class RacetrackGameRule
{
    private const int ReverseDelay = 500;

    /// <summary>From the reverse to the first mob on the partner's road, and from one mob to the next.</summary>
    private const int FirstReversedMobDelay = 1000;
    private const int ReversedMobInterval = 500;

    /// <summary>How long no wave begins after a reverse, besides the time that its mobs take.</summary>
    private const int WaveLockDelay = 2000;

    private readonly List<MobData> reversedMobs = [];

    /// <summary>On the host: mobs that had not come when the road was reversed.</summary>
    private readonly List<int> reversedMobIds = [];

    /// <summary>On the host: up to this tick no wave begins.</summary>
    private int waveLockTick;

    protected override UsableResult UseItem(PlayerData player, UsableData usable, int arg1, int arg2)
    {
        var constUsable = usable.ConstUsable!;
        switch (constUsable.UsableType)
        {
            case UsableType.Reverse:
                return ReverseRoad();
            // What makes mobs harder makes them worth more.
            case UsableType.MobFast:
            case UsableType.MobHeal:
            case UsableType.MobHealOverTime:
            case UsableType.FreezeAll:
                ItemBuffOrDebuffAllMob(player, BuffType.BuffMobScoreBp, constUsable.MobScoreBp, 0);
                break;
        }

        return base.UseItem(player, usable, arg1, arg2);
    }

    protected override void OnRoadSchedule(int idUser, HostMsgType type, IMessage message)
    {
        if (message is ScheduleRacetrackReverseRoad reverse)
            OnReverseRoad(GetPlayer(idUser)!, GetOpPlayer(idUser)!, reverse.ReverseTick);
        else
            base.OnRoadSchedule(idUser, type, message);
    }

    private static void LockUsable(PlayerData player, UsableData usable)
    {
        if (usable.ConstUsable is { } constUsable)
            player.World.SetUsableLockTick(constUsable);
    }

    private UsableResult ReverseRoad()
    {
        if (IsReverseLocked(Player1) || IsReverseLocked(Player2))
            return UsableResult.FailedReverse;

        var road = GetPlayer(RoadOwnerPlayerId())!.World.Road;
        var tick = CurrentTick + ReverseDelay;
        GameData.PushSchedule(tick, road.Usn, ScheduleType.Road, new ScheduleRacetrackReverseRoad { ReverseTick = tick });

        waveLockTick = CurrentTick + WaveLockDelay;
        reversedMobIds.Clear();
        foreach (var record in road.GetMobsNotActivated(tick))
            reversedMobIds.Add(record.IdMob);
        road.RemoveMobsNotActivated(tick);
        return UsableResult.Success;
    }

    private bool IsReverseLocked(PlayerData player) => player.World.GetUsableTypeLockTick(UsableType.Reverse) >= CurrentTick;

    /// <summary>The mobs begin anew on the partner's road, the rearmost first, and those that were still to come follow.</summary>
    private void OnReverseRoad(PlayerData player, PlayerData partner, int tick)
    {
        reversedMobs.Clear();
        foreach (var mob in player.World.Road.GetMobDataEnumerable())
        {
            if (mob.MobState == MobState.Normal && mob.ActiveTick < tick)
                reversedMobs.Add(mob);
        }

        reversedMobs.Sort(static (a, b) => a.Pos != b.Pos ? a.Pos.CompareTo(b.Pos) : a.SnMob.CompareTo(b.SnMob));
        var activeTick = tick + FirstReversedMobDelay;
        foreach (var mob in reversedMobs)
        {
            mob.Reversed();
            if (HostMode && CreateReversed(mob.IdMob) is var (record, _))
                AddMobHp(partner, record, mob.Hp, mob.MaxHp);
            activeTick += ReversedMobInterval;
        }

        TurnObstacles(player.World.Road, partner.World.Road);
        if (!HostMode)
            return;

        foreach (var idMob in reversedMobIds)
        {
            if (CreateReversed(idMob) is var (record, constMob))
                AddMob(partner, record, constMob, false, 0);
            activeTick += ReversedMobInterval;
        }

        waveLockTick = activeTick - FirstReversedMobDelay + WaveLockDelay;
        var state = GameData.GetSyncData();
        state.RoadOwnerPlayerId = partner.IdUser;
        state.RoadOwnerChangeTick = tick + ReverseDelay;

        (MobSyncData, ConstMob)? CreateReversed(int idMob) => CreateMobRecord(idMob, CurrentWave, activeTick, MobCreateType.ReverseRoad);
    }

    /// <summary>The same places, seen from the other end.</summary>
    private void TurnObstacles(RoadData road, RoadData partnerRoad)
    {
        foreach (var obstacle in road.GetObstacleLocalDataEnumerable())
        {
            partnerRoad.AddObstacle(
                partnerRoad.GetNextSnObstacle(),
                RoadDistance - obstacle.Pos,
                obstacle.SearchDistance,
                obstacle.Damage,
                obstacle.ConstObstacle,
                CurrentTick,
                obstacle.AttackerTeam,
                obstacle.Hp,
                obstacle.Ref,
                obstacle.OwnerIdPlayer
            );
            obstacle.State = ObstacleState.Expired;
            road.RemoveObstacle(obstacle);
        }
    }
}
