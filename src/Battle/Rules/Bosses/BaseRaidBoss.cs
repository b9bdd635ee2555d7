namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>What rules and views read of a raid boss.</summary>
public interface IRaidBoss
{
    /// <summary>From 1 to 3, by the boss's hit points.</summary>
    int Phase { get; }

    /// <summary>When the latest change of phase is over; 0 before the first.</summary>
    int PhaseTick { get; }
    long Phase02Hp { get; }
    long Phase03Hp { get; }
}

/// <summary>A boss with several skills, whose phase follows its hit points. Both players fight it.</summary>
/// <typeparam name="T">Its numbers.</typeparam>
public abstract partial class BaseRaidBoss<T> : BaseBoss<T>, IRaidBoss
    where T : ConstMob.RaidBossParam
{
    protected BaseRaidBoss(MobData mob, int tick)
        : base(mob, tick)
    {
        Phase02Hp = mob.GetMaxHp() * ConstBoss.Phase02HpBp / 10000;
        Phase03Hp = mob.GetMaxHp() * ConstBoss.Phase03HpBp / 10000;
        Phase = Math.Max(1, (int)mob.ExtraData02);
        PhaseTick = (int)mob.ExtraData;
        (NextSkillTick, ActionCnt) = GetNextSkillTick(tick);
    }

    public int Phase { get; private set; }
    public int PhaseTick { get; private set; }
    public long Phase02Hp { get; }
    public long Phase03Hp { get; }

    /// <summary>The partner of <see cref="BaseBoss{T}.Player"/>, on the host.</summary>
    protected PlayerData? OpPlayer { get; private set; }

    public override void SetHostData(IRuleController rule, PlayerData player)
    {
        base.SetHostData(rule, player);
        OpPlayer = rule.GetOpPlayer(player.IdUser);
    }

    public sealed override void Update(int currentTick)
    {
        ResumeSkill(currentTick);
        var skill = GetCurrentSkill(currentTick);
        if (skill > 0 && Mob.MobState == MobState.Normal && currentTick >= NextSkillTick)
            DoSkill(skill);

        var phase =
            Mob.Hp > Phase02Hp ? 1
            : Mob.Hp > Phase03Hp ? 2
            : 3;
        if (phase != Phase)
            ChangePhase(phase, currentTick);
        if (skill > 0)
            OnUpdate(currentTick, GetDuration(skill), ConstBoss.GetInterval(Phase - 1), 0, false);
    }

    /// <summary>Which skill it is at; 0 for none.</summary>
    protected abstract int GetCurrentSkill(int currentTick);

    /// <summary>The effect of a skill that begins now.</summary>
    protected abstract void DoSkill(int currentSkill);

    private int GetDuration(int skill) => ConstBoss.PreBossSkillDelay(skill - 1) + ConstBoss.PostBossSkillDelay(skill - 1);

    private void ResumeSkill(int currentTick)
    {
        if (SkillEndTick != 0 || ActionCnt == 0)
            return;

        ActionCnt--;
        var latest = GetCurrentSkill(currentTick);
        ActionCnt++;
        if (latest > 0)
            Resume(GetDuration(latest), ConstBoss.GetInterval(Phase - 1));
    }

    private void ChangePhase(int phase, int currentTick)
    {
        // Phase 2 and 3 pay when they are reached, not a boss that was healed.
        var mana = phase switch
        {
            2 => ConstCommon.raid_phase_1_mana,
            3 => ConstCommon.raid_phase_2_mana,
            _ => 0,
        };
        Phase = phase;
        PhaseTick = currentTick + ConstBoss.PhaseDuration;
        Mob.ExtraData02 = Phase;
        Mob.ExtraData = PhaseTick;
        ActionCnt = 0;
        // It breaks off its skill: clients that join now couldn't know of that.
        SkillEndTick = currentTick;
        NextSkillTick = PhaseTick + ConstBoss.GetFirstSkillDelay(Phase - 1);
        Mob.AddBuffState(Mob.IdMob, BuffType.Immune, 0, ConstBoss.PhaseDuration + ConstCommon.raid_phase_end_delay);
        Mob.DoSpecialMobEvent(SpecialMobEvent.PhaseChanged, PhaseTick, Phase, mana);
    }

    /// <summary>Where a boss stands in its rhythm that lives on from a record.</summary>
    private (int Tick, int Count) GetNextSkillTick(int currentTick)
    {
        var beginTick = PhaseTick != 0 ? PhaseTick : Mob.ActiveTick;
        var firstDelay = ConstBoss.GetFirstSkillDelay(Phase - 1);
        var interval = ConstBoss.GetInterval(Phase - 1);
        var count = CountSkills(currentTick - beginTick, firstDelay, interval);
        return (beginTick + firstDelay + interval * count, count);
    }
}
