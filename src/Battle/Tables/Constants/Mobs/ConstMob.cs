namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;

/// <summary>All that a battle knows of a mob in one game mode, wave and band. Built once on first request, then shared.</summary>
public sealed partial class ConstMob
{
    private const int PushBoss = 8001;

    private static readonly ConstCache<long, ConstMob> CacheTable = new();

    public required int IdMob { get; init; }
    public required int Wave { get; init; }
    public required int IdBand { get; init; }
    public required MobType MobType { get; init; }
    public required int MinIdBand { get; init; }
    public required int MaxIdBand { get; init; }
    public required int AtkDamage { get; init; }
    public required int AtkHitTime { get; init; }
    public required int Speed { get; init; }
    public required long Hp { get; init; }
    public required int Mana { get; init; }

    /// <summary>Timings and numbers of a boss's skill; none for a mob without one.</summary>
    public BossParam? Boss { get; init; }

    public string RidIcon { get; init; } = "";

    /// <summary>Whether it crosses over to the opponent when it dies.</summary>
    public bool Transfer { get; init; }

    /// <summary>Buffs that never reach it; none is immune to nothing.</summary>
    public List<BuffType>? ImmuneBuffTypes { get; init; }

    /// <summary>Whether nothing changes its speed.</summary>
    public bool FixedMoveSpeed { get; init; }

    public int BodyRadius { get; init; }
    public int Score { get; init; }

    /// <summary>What it leaves when it dies.</summary>
    public int SpawnMobId { get; init; }

    public int SpawnMobCnt { get; init; }

    public static long ToKey(int idMob, int wave, int idBand, GameMode gameMode) =>
        ((long)idMob << 48) + ((long)wave << 32) + (idBand << 16) + (byte)gameMode;

    /// <exception cref="NotFoundTableDataException">There is no such mob.</exception>
    public static ConstMob GetData(GameMode gameMode, int idMob, int wave, int idBand)
    {
        var key = ToKey(idMob, wave, idBand, gameMode);
        return CacheTable.TryGetValue(key, out var cached) ? cached : CacheTable.GetOrAdd(key, Create(gameMode, idMob, wave, idBand));
    }

    private static ConstMob Create(GameMode gameMode, int idMob, int wave, int idBand)
    {
        var row = Tables.Mob[idMob];
        var vital = ConstMobVital.GetData(gameMode, idMob, wave, idBand);
        var mobType = (MobType)row.type;
        return new()
        {
            IdMob = idMob,
            Wave = wave,
            IdBand = idBand,
            MobType = mobType,
            MinIdBand = row.id_band_min,
            MaxIdBand = row.id_band_max,
            AtkDamage = row.atk,
            AtkHitTime = row.atk_hit,
            Speed = row.spd,
            Hp = idMob == PushBoss && mobType != MobType.RaidBoss ? int.MaxValue : vital.Hp,
            Mana = vital.Mana,
            Boss = mobType == MobType.RaidBoss ? CreateRaidBossParam(idMob) : CreateBossParam(idMob),
            RidIcon = row.rid_icon,
            Transfer = row.transfer != 0,
            FixedMoveSpeed = Array.IndexOf(ConstCommon.array_move_immune_mob_id, idMob) >= 0,
            BodyRadius = row.body_radius,
            Score = row.score,
            SpawnMobId = row.spawn_mob_id,
            SpawnMobCnt = row.spawn_mob_cnt,
        };
    }
}
