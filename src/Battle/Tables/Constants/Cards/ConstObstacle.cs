namespace Vorn.Tiel.Host.ConstTable;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;

/// <summary>Something that lies on the road: a mine, a wall or an area that changes whoever crosses it.</summary>
public sealed partial class ConstObstacle : IAccessConstCard
{
    public int IdCard { get; init; }
    public int Lv { get; init; }
    public int Star { get; init; }
    public int Power { get; init; }
    public RuleType RuleType { get; init; }
    public ProjAttackNum AttackNum { get; init; }

    public ObstacleType ObstacleType { get; set; }
    public int IdObstacle { get; set; }
    public int Hp { get; set; }

    /// <summary>Stands for so many ticks and acts every so many.</summary>
    public int DurationTick { get; set; }
    public int UpdateTick { get; set; }

    /// <summary>Reach on the road, in its length units.</summary>
    public int SearchDistance { get; set; }
    public MobFilter TriggerFilter { get; set; }
    public int TriggerDamageRate { get; set; }
    public int DamageArea { get; set; }

    public int InstallOffset { get; set; }
    public int InstallMaxOffset { get; set; }

    public BuffType BuffType { get; set; }
    public int BuffDurationTick { get; set; }
    public bool DamageOnBuff { get; set; }

    /// <summary>The rune of the owner that strengthens it.</summary>
    public RuneBuffKey CheckRuneBuffKey { get; set; }

    public ObstaclePushType PushType { get; set; }
    public MobFilter PushMobFilter { get; set; }
    public int PushDistance { get; set; }
    public int PushArea { get; set; }
    public int PushDuration { get; set; }
}
