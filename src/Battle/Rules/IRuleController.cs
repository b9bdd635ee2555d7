namespace Vorn.Tiel.Host.GameRule;

using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>What bosses may ask of the rule that brought them onto the road.</summary>
public interface IRuleController
{
    GameMode GameMode { get; }
    int IdBand { get; }
    int CurrentWave { get; }
    GameData GameData { get; }

    /// <summary>For decisions of the host alone.</summary>
    ManagedRandom GetHostRandom();

    PlayerData? GetOpPlayer(int idUser);

    MobData AddMob(PlayerData player, MobSyncData mobSyncData, ConstMob constMob, bool addIntervalDelay, long extraHP);

    /// <summary>Plans an event for an object of the model.</summary>
    void SetSchedule(int activeTick, int usn, ScheduleType scheduleType, IMessage message);

    /// <summary>Ticks that a projectile flies from a cell to a walking mob.</summary>
    int GetProjectileDurationTick(int cellIndex, int mobPos, int mobSpeed, int projSpeed, int projSpeedRateByDistance);

    /// <summary>Puts mobs around the place of another.</summary>
    void SpawnConsequenceSpawnMob(PlayerData player, MobData mob, int delay, int idSpawnMob, int posVar, int count);
}
