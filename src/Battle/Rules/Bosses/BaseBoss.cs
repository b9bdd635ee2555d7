namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>A boss that uses its skill in a rhythm and mostly stands still meanwhile.</summary>
/// <typeparam name="T">Its numbers.</typeparam>
public abstract class BaseBoss<T> : ISpecialMob
    where T : ConstMob.BossParam
{
    /// <param name="mob">The mob, still being built.</param>
    /// <param name="tick">Up to when it has lived; a boss that a client builds anew goes on where it was.</param>
    protected BaseBoss(MobData mob, int tick)
    {
        Mob = mob;
        ConstBoss = (T)mob.ConstMob.Boss!;
        TimeControl = ConstBoss.TimeControl;
        if (TimeControl == null)
            return;

        ActionCnt = CountSkills(tick - mob.ActiveTick, TimeControl.FirstSkillDelay, TimeControl.Interval);
        NextSkillTick = mob.ActiveTick + TimeControl.FirstSkillDelay + ActionCnt * TimeControl.Interval;
    }

    public virtual bool StopOnSkillUse => true;
    public virtual bool IsImmortal => false;

    protected MobData Mob { get; }
    protected T ConstBoss { get; }
    protected ConstMob.TimeControl? TimeControl { get; }

    /// <summary>Only on the host, like <see cref="Player"/>.</summary>
    protected IRuleController? Rule { get; private set; }

    /// <summary>Whose road the boss walks on.</summary>
    protected PlayerData? Player { get; private set; }

    protected int NextSkillTick { get; set; }
    protected int SkillEndTick { get; set; }

    /// <summary>Skills used so far.</summary>
    protected int ActionCnt { get; set; }

    public abstract void Update(int currentTick);

    public virtual long GetOverrideHeal(long heal) => heal;

    public virtual void SetHostData(IRuleController rule, PlayerData player)
    {
        Rule = rule;
        Player = player;
    }

    public virtual void HandleSchedule(ScheduleLocalData schedule) { }

    public virtual bool CanMove(int currentTick) => currentTick >= SkillEndTick || !StopOnSkillUse;

    public virtual void OnDie(int currentTick) { }

    public virtual bool GetRenderPos(int currentTick, out int pos)
    {
        pos = 0;
        return false;
    }

    /// <summary>Skills that began before an age.</summary>
    protected static int CountSkills(int age, int firstDelay, int interval) =>
        firstDelay < age && interval > 0 ? (age - firstDelay + interval - 1) / interval : 0;

    /// <summary>A boss that a client builds anew may be in the middle of a skill.</summary>
    /// <param name="duration">How long its latest skill takes.</param>
    /// <param name="updateTick">From that skill to the next.</param>
    protected void Resume(int duration, int updateTick)
    {
        if (SkillEndTick == 0 && ActionCnt > 0)
            SkillEndTick = NextSkillTick - updateTick + duration;
    }

    /// <summary>Begins the skill when it is time; its effect is up to the boss.</summary>
    /// <param name="currentTick">The current tick.</param>
    /// <param name="duration">How long the skill takes.</param>
    /// <param name="updateTick">From this skill to the next.</param>
    /// <param name="shootDelay">When it takes effect, for views.</param>
    /// <param name="noSkill">Begin none now.</param>
    protected void OnUpdate(int currentTick, int duration, int updateTick, int shootDelay, bool noSkill)
    {
        if (!noSkill && Mob.MobState == MobState.Normal && currentTick >= NextSkillTick)
        {
            var beginTick = NextSkillTick;
            NextSkillTick = beginTick + updateTick;
            SkillEndTick = beginTick + duration;
            ActionCnt++;
            Mob.SkillStart(beginTick, SkillEndTick, beginTick + shootDelay);
        }

        if (currentTick < SkillEndTick && StopOnSkillUse)
            Mob.Speed = 0;
    }
}
