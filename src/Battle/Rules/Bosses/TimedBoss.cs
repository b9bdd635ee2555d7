namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using System.Collections.Generic;
using Google.Protobuf;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// A boss whose skill comes with the clock, as a rule against the board of the player whose road it walks on. The host decides
/// what the skill does; the effect lands later, so that everybody sees the boss wind up first.
/// </summary>
/// <typeparam name="T">Its numbers.</typeparam>
public abstract class TimedBoss<T>(MobData mob, int tick) : BaseBoss<T>(mob, tick)
    where T : ConstMob.BossParam
{
    /// <summary>Scratch room for the cells that a skill picks.</summary>
    protected List<int> Cells { get; } = [];

    protected ConstMob.TimeControl Times => TimeControl!;

    /// <summary>How long the boss is busy with a skill.</summary>
    protected virtual int SkillDuration => Times.PreBossSkillDelay + Times.PostBossSkillDelay;

    /// <summary>When views show the shot.</summary>
    protected virtual int ShootDelay => 0;

    public override void Update(int currentTick)
    {
        Resume(SkillDuration, Times.Interval);
        if (Mob.IsHostMode() && Mob.MobState == MobState.Normal && currentTick >= NextSkillTick)
            DoSkill(currentTick);
        OnUpdate(currentTick, SkillDuration, Times.Interval, ShootDelay, false);
    }

    /// <summary>Plans the effect of the skill that begins at <see cref="BaseBoss{T}.NextSkillTick"/>. Only on the host.</summary>
    protected abstract void DoSkill(int currentTick);

    /// <summary>Picks units of the board into <see cref="Cells"/>.</summary>
    private protected UnitPicker PickUnits()
    {
        Cells.Clear();
        return new UnitPicker(Rule!.GetHostRandom(), Cells) { Board = Player!.World.Board };
    }

    protected void ScheduleBoard(int tick, IMessage message) =>
        Rule!.SetSchedule(tick, Player!.World.Board.Usn, ScheduleType.Board, message);

    protected void ScheduleUnit(int tick, int cellIndex, IMessage message) =>
        Rule!.SetSchedule(tick, Player!.World.Board.GetCells(cellIndex)!.Usn, ScheduleType.Unit, message);

    /// <summary>Ticks that a projectile flies to a cell.</summary>
    protected int GetFlightTick(int cellIndex, int projSpeed) => Rule!.GetProjectileDurationTick(cellIndex, Mob.Pos, 0, projSpeed, 0);
}
