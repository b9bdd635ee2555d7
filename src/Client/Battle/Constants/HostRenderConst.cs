namespace Vorn.Tiel.HostRender;

using global::System.Numerics;

/// <summary>Numbers that the battle's views share.</summary>
public static partial class HostRenderConst
{
    /// <summary>Units of a road's length in a metre.</summary>
    public const int DistancePerMeter = 200000;

    /// <summary>How long a predicted value may stand against a host that says nothing new.</summary>
    public const int SyncValueTick = 1000;

    /// <summary>In seconds.</summary>
    public const float MobSpawnDuration = 0.5f;

    /// <summary>In metres a second.</summary>
    public const float BossConsumeProjSpeed = 4;

    public const float UnitProjectileMinTick = 100;

    /// <summary>A projectile that is still there so long after its creation or its hit has lost its way.</summary>
    public const int ProjectileExpireTick = 4000;

    public const int ProjectileIdModifyMana = 1024;
    public const int ProjectileIdKeikaMaskChangeIndex = 1060;
    public const int AriaCombineProjectileId = 1065;
    public const int MadClownSkillForecastVFXTick = 100;
    public const int ReflectionProjForeNoticeTick = 2300;

    /// <summary>A second, unless the quality settings say otherwise.</summary>
    public const int DefaultMaxProjCountPerUnit = 10;

    /// <summary>A second, unless the quality settings say otherwise.</summary>
    public const int DefaultMaxDmgTxtCountPerMob = 20;

    /// <summary>At one time, unless the quality settings say otherwise.</summary>
    public const int DefaultMaxProjCount = 300;

    public const int CardSkillDelay = 500;
    public const int ScheduleAddBoardLogicBuffScoreVfxCardId = 15003;
    public const int MaxBossCountDownSec = 5;

    /// <summary>Ticks that a unit takes to turn.</summary>
    public const int RotateInterpolationTick = 100;

    public static readonly Vector3 DispellGainManaPresenterOffset = Vector3.UnitY;
}
