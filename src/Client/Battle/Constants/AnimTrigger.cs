namespace Vorn.Tiel.HostRender;

using Vorn.Tiel.Platform;

/// <summary>What the models of units, mobs, towers, camera and background can be told to play.</summary>
public static class AnimTrigger
{
    public static readonly int Idle = Animator.Hash("Idle");
    public static readonly int Move = Animator.Hash("Move");
    public static readonly int Attack01 = Animator.Hash("Attack_01");
    public static readonly int Attack02 = Animator.Hash("Attack_02");
    public static readonly int Attack01End = Animator.Hash("Attack_01_End");
    public static readonly int Die = Animator.Hash("Die");
    public static readonly int Hit = Animator.Hash("Hit");
    public static readonly int Spawn = Animator.Hash("Spawn");
    public static readonly int Emerge = Animator.Hash("Emerge");
    public static readonly int Push = Animator.Hash("Move_02");
    public static readonly int ExpireAction = Animator.Hash("Expire_Action");
    public static readonly int Combine = Animator.Hash("Combine");
    public static readonly int CombineAction = Animator.Hash("Combine_Action");
    public static readonly int CombineGuiltyne = Animator.Hash("Combine_Guiltyne");
    public static readonly int Beam = Animator.Hash("Attack_Beam");
    public static readonly int Connected = Animator.Hash("Connected");
    public static readonly int Job01 = Animator.Hash("Job_01");
    public static readonly int Win = Animator.Hash("Win");
    public static readonly int Lose = Animator.Hash("Lose");
    public static readonly int Awake = Animator.Hash("Awake");
    public static readonly int AttackAwake = Animator.Hash("Attack_Awake");
    public static readonly int Awaken = Animator.Hash("Awaken");
    public static readonly int CardSkill = Animator.Hash("Skill_01");
    public static readonly int SpawnOpponent = Animator.Hash("Spawn_Opponent");
    public static readonly int Consumed = Animator.Hash("Absorb");
    public static readonly int Summon = Animator.Hash("Summon");
    public static readonly int SummonReady = Animator.Hash("Summon_Ready");
    public static readonly int Skill = Animator.Hash("Skill");
    public static readonly int Skill01 = Animator.Hash("Skill_01");
    public static readonly int Skill02 = Animator.Hash("Skill_02");
    public static readonly int PhaseTrans = Animator.Hash("Phase_Trans");
    public static readonly int CameraShakeLarge = Animator.Hash("Large");
    public static readonly int CameraShakeNormal = Animator.Hash("Normal");
    public static readonly int CameraShakeSmall = Animator.Hash("Small");
    public static readonly int Enter = Animator.Hash("Enter");
    public static readonly int BeforeEnter = Animator.Hash("Before_Enter");
    public static readonly int End = Animator.Hash("End");
    public static readonly int Glow = Animator.Hash("Glow");
    public static readonly int Off = Animator.Hash("Off");
}

/// <summary>Parameters of the same models.</summary>
public static class AnimFlag
{
    /// <summary>Whether a mob arrives as bosses do.</summary>
    public static readonly int Boss = Animator.Hash("Boss");

    /// <summary>Set once a mob's arrival has played.</summary>
    public static readonly int SpawnComplete = Animator.Hash("SpawnComplete");
}
