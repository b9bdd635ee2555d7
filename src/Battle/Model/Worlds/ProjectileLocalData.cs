namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>An attack between its shot and its hit.</summary>
public sealed class ProjectileLocalData
{
    private int buffValue;

    /// <summary>Cards whose projectile enchants ride on the attack.</summary>
    public List<ConstCard> EnchantList { get; } = [];

    public int Sn { get; set; }

    /// <summary>Where it was fired.</summary>
    public int CellIndex { get; set; }

    /// <summary>It comes from the other player's side.</summary>
    public bool FromOpponent { get; set; }

    /// <summary>A mob's serial, a road position or a cell, by the projectile's target type.</summary>
    public int Target { get; set; }

    public int ShotTick { get; set; }
    public int HitTick { get; set; }

    /// <summary>From when the coming hit is shown.</summary>
    public int ForeNoticeTick { get; set; }

    public required ConstProjectile ConstProj { get; set; }
    public int Damage { get; set; }
    public DamageResultType DamageResultType { get; set; }

    /// <summary>The damage before the target changed it.</summary>
    public int DamageRaw { get; set; }
    public int CriticalRate { get; set; }
    public int CriticalDmg { get; set; }
    public int AddDmg { get; set; }
    public TeamType AttackerTeam { get; set; }
    public int SnRef { get; set; }

    /// <summary>Length of a chain, or whatever the shooter's rule needs at the hit.</summary>
    public int Param { get; set; }

    /// <summary>It already bounced off a shield.</summary>
    public bool Ricochet { get; set; }

    /// <summary>It was thrown at a place, whoever stands there. What was thrown at a unit flies on if that one can't take it any more.</summary>
    public bool AtPlace { get; set; }

    public BuffType RuneBuffType { get; set; }
    public int RuneBuffDamageRate { get; set; }
    public int RuneBuffDuration { get; set; }
    public int RuneDamageUpOver50 { get; set; }
    public int RuneSpBossDmgUp { get; set; }
    public int DebuffMobHeal { get; set; }

    /// <summary>Stored only where it differs from the projectile's own.</summary>
    public int BuffValue
    {
        get => buffValue != 0 ? buffValue : ConstProj.BuffValue;
        set => buffValue = value == ConstProj.BuffValue ? 0 : value;
    }

    public static ProjectileLocalData Create(int sn, ProjectileSyncData data)
    {
        var projectile = new ProjectileLocalData
        {
            Sn = sn,
            CellIndex = data.CellIndex,
            FromOpponent = data.FromOpponent != 0,
            Target = data.Target,
            ShotTick = data.ShotTick,
            HitTick = data.HitTick,
            ConstProj = GetConstants(data.ConstProjKey),
            Damage = data.Damage,
            DamageResultType = (DamageResultType)data.DamageResultType,
            DamageRaw = data.DamageRaw,
            CriticalRate = data.CriticalRate,
            CriticalDmg = data.CriticalDmg,
            BuffValue = data.BuffValue,
            AddDmg = data.AddDmg,
            AttackerTeam = (TeamType)data.AttackerTeam,
            SnRef = data.SnRef,
            Ricochet = data.Ricochet == 1,
            RuneBuffType = (BuffType)data.RuneBuffType,
            RuneBuffDamageRate = data.RuneBuffDamageRate,
            RuneBuffDuration = data.RuneBuffDurationTick,
            RuneDamageUpOver50 = data.RuneDamageUpOver50,
            RuneSpBossDmgUp = data.RuneSpBossDmgUp,
            Param = data.Param,
            DebuffMobHeal = data.DebuffMobHeal,
        };
        foreach (var key in data.EnchantKeyList)
        {
            if (ConstCard.GetData(key) is { } card)
                projectile.EnchantList.Add(card);
        }

        return projectile;
    }

    /// <summary>What the host throws. An old one may be filled anew.</summary>
    public static ProjectileLocalData Create(int sn, HostProjSyncData data, ProjectileLocalData? old = null)
    {
        var constants = GetConstants(data.ConstProjKey);
        var projectile = old ?? new ProjectileLocalData { ConstProj = constants };
        projectile.Sn = sn;
        projectile.CellIndex = data.CellIndex;
        projectile.FromOpponent = data.FromOpponent != 0;
        projectile.Target = data.Target;
        projectile.ShotTick = data.ShotTick;
        projectile.HitTick = data.HitTick;
        projectile.ForeNoticeTick = data.ForeNoticeTick;
        projectile.ConstProj = constants;
        projectile.AttackerTeam = (TeamType)data.AttackerTeam;
        projectile.Ricochet = data.Ricochet == 1;
        projectile.AtPlace = data.AtPlace == 1;
        projectile.Param = data.Param;
        projectile.DebuffMobHeal = data.DebuffMobHeal;
        projectile.Damage = constants.DamageAreaType == DamageAreaType.InstallObstacle ? constants.Damage : 0;
        return projectile;
    }

    public ProjectileSyncData ToSyncData()
    {
        var data = new ProjectileSyncData
        {
            CellIndex = CellIndex,
            Target = Target,
            ShotTick = ShotTick,
            HitTick = HitTick,
            ConstProjKey = ConstProj.Key(),
            Damage = Damage,
            DamageResultType = (int)DamageResultType,
            DamageRaw = DamageRaw,
            CriticalRate = CriticalRate,
            CriticalDmg = CriticalDmg,
            BuffValue = BuffValue,
            AddDmg = AddDmg,
            AttackerTeam = (int)AttackerTeam,
            SnRef = SnRef,
            Ricochet = Ricochet ? 1 : 0,
            RuneBuffType = (int)RuneBuffType,
            RuneBuffDamageRate = RuneBuffDamageRate,
            RuneBuffDurationTick = RuneBuffDuration,
            RuneDamageUpOver50 = RuneDamageUpOver50,
            RuneSpBossDmgUp = RuneSpBossDmgUp,
            Param = Param,
            DebuffMobHeal = DebuffMobHeal,
        };
        foreach (var card in EnchantList)
            data.EnchantKeyList.Add(card.Key());
        return data;
    }

    /// <summary>The lowest key of a tick.</summary>
    public static long TimeToSortKey(int tick) => (long)tick << 32;

    /// <summary>Orders by hit, then by serial.</summary>
    public long GetSortKey() => TimeToSortKey(HitTick) + Sn;

    private static ConstProjectile GetConstants(long key) =>
        ConstProjectile.GetData(key) ?? throw new HostException($"Projectile without constants ({key})", -75076);
}
