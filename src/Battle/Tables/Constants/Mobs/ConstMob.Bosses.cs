namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

public sealed partial class ConstMob
{
    /// <summary>When a boss uses its skill, and how long the parts of the skill take, ticks.</summary>
    public sealed class TimeControl
    {
        public int Interval { get; init; }
        public int FirstSkillDelay { get; init; }

        /// <summary>Wind-up.</summary>
        public int PreBossSkillDelay { get; init; }

        /// <summary>Time until the effect.</summary>
        public int SkillDelay { get; init; }

        /// <summary>Recovery.</summary>
        public int PostBossSkillDelay { get; init; }
    }

    /// <summary>Timings and numbers of one kind of boss.</summary>
    public abstract class BossParam
    {
        /// <summary>None for a boss that acts on something else than time.</summary>
        public TimeControl? TimeControl { get; init; }

        public int IdProj { get; init; }
    }

    public sealed class RedStarBossParam : BossParam
    {
        public int SpawnActive { get; init; }

        /// <summary>Begin of the part of the road before the boss where mobs appear, percent.</summary>
        public int SpawnAreaBegin { get; init; }

        public int SpawnAreaEnd { get; init; }

        /// <summary>Mobs of the first summon, of the second and so on, from the start again after the last.</summary>
        public required IReadOnlyList<int[]> Pattern { get; init; }
    }

    public sealed class FreezerBossParam : BossParam
    {
        public int FreezeDuration { get; init; }
    }

    public sealed class MadClownBossParam : BossParam
    {
        public int TransformUnitDelay { get; init; }
    }

    /// <summary>Numbers of the bosses that throw their star at a unit.</summary>
    public abstract class PurpleHeartBossParam : BossParam
    {
        public int StarChangeTime { get; init; }

        /// <summary>Weights of star 1, 2 and so on.</summary>
        public required int[] StarWeight { get; init; }

        public int SummonUnit { get; init; }
        public int ProjTime { get; init; }
    }

    public sealed class PurpleHeartKingBossParam : PurpleHeartBossParam;

    public sealed class PurpleHeartQueenBossParam : PurpleHeartBossParam
    {
        public int IdSpawnMob { get; init; }
        public int SpawnMobCount { get; init; }
        public int SpawnMobTick { get; init; }
        public int SpawnMobPosVar { get; init; }
    }

    public sealed class JanusCubeBossParam : BossParam
    {
        public int TransformUnitDelay { get; init; }
        public int SummonUnit { get; init; }
    }

    public sealed class SniperQueenBossParam : BossParam
    {
        /// <summary>Basis points.</summary>
        public int HeadShotChance { get; init; }

        public int ProjSpd { get; init; }
        public int HeadShotProjSpd { get; init; }
        public int HeadShotProjId { get; init; }
    }

    public sealed class BurningSphereBossParam : BossParam
    {
        public int ProjSpd { get; init; }
        public int StarDownDelay { get; init; }
        public int TargetCount { get; init; }
    }

    public sealed class HourGrassFreezeBossParam : BossParam
    {
        public int TargetCount { get; init; }
        public int FreezeDelay { get; init; }
        public int FreezeDuration { get; init; }
        public TargetSelectType TargetSelectType { get; init; }
    }

    public sealed class DestroyerBossParam : BossParam
    {
        public int AddDistancePerDash { get; init; }
        public int DashDistance { get; init; }
        public int DashStunDuration { get; init; }
    }

    public sealed class BossPushParam : BossParam
    {
        public required PushDpsToSpeed[] DpsToSpeeds { get; init; }

        /// <summary>Where the speed curve ends.</summary>
        public long MaxDps { get; init; }

        public int MaxSpd { get; init; }

        /// <summary>Damage measure beyond the curve for one more speed.</summary>
        public int ReqDpsFor1Spd { get; init; }

        /// <summary>Largest gain of speed in one update.</summary>
        public int SpdIncLimit { get; init; }
    }

    /// <summary>A raid boss has timings by phase and by skill. Both are counted from 0 here.</summary>
    public abstract class RaidBossParam : BossParam
    {
        public required IReadOnlyList<TimeControl> TimeControls { get; init; }
        public required IReadOnlyList<TimeControl> SkillTimeControls { get; init; }

        /// <summary>Share of hit points at which the second phase begins, basis points.</summary>
        public int Phase02HpBp { get; init; }

        public int Phase03HpBp { get; init; }

        /// <summary>Length of a change of phase.</summary>
        public int PhaseDuration { get; init; }

        public int GetInterval(int phaseIndex) => TimeControls[phaseIndex].Interval;

        public int GetFirstSkillDelay(int phaseIndex) => TimeControls[phaseIndex].FirstSkillDelay;

        public int PreBossSkillDelay(int skillIndex) => SkillTimeControls[skillIndex].PreBossSkillDelay;

        public int SkillDelay(int skillIndex) => SkillTimeControls[skillIndex].SkillDelay;

        public int PostBossSkillDelay(int skillIndex) => SkillTimeControls[skillIndex].PostBossSkillDelay;
    }

    public sealed class LokiBossParam : RaidBossParam
    {
        public int TransformUnitDelay { get; init; }
        public int SummonUnit { get; init; }
    }

    public sealed class OlgaBossParam : RaidBossParam
    {
        public int BuffDuration { get; init; }
    }
}
