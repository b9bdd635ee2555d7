namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>A boss with a star that changes, and that ends up in a unit of the player: the two combine by force.</summary>
/// <typeparam name="T">Its numbers.</typeparam>
public abstract class PurpleHeartBoss<T>(MobData mob, int tick) : TimedBoss<T>(mob, tick)
    where T : ConstMob.PurpleHeartBossParam
{
    public delegate void ChangeStarDelegate(int star);

    public event ChangeStarDelegate? OnChangeStar;

    /// <summary>A client that joins late finds the star in the record.</summary>
    public int Star { get; protected set; } = (int)mob.ExtraData;

    /// <summary>It keeps walking.</summary>
    public sealed override bool StopOnSkillUse => false;

    public sealed override void HandleSchedule(ScheduleLocalData schedule)
    {
        if (schedule.EventObj is not SchedulePurpleHeartKingChangeStar change)
            return;

        Star = change.Star;
        Mob.ExtraData = Star;
        OnChangeStar?.Invoke(Star);
    }

    /// <summary>Draws the next star, which everybody sees a little after a tick.</summary>
    protected int SelectStar(int tick)
    {
        var index = GameRuleHelper.GetWeightRandom(Rule!.GetHostRandom(), ConstBoss.StarWeight);
        var star = index < 0 ? Star : index + 1;
        Rule.SetSchedule(
            tick + ConstBoss.StarChangeTime,
            Mob.Usn,
            ScheduleType.Mob,
            new SchedulePurpleHeartKingChangeStar { SnMob = Mob.SnMob, Star = star }
        );
        return star;
    }

    /// <summary>Throws a card with the boss's star at a cell.</summary>
    /// <param name="cellIndex">The cell.</param>
    /// <param name="shotTick">When it leaves the boss.</param>
    /// <param name="retry">Whether it may wait for a unit that is just changing.</param>
    protected void ThrowAt(int cellIndex, int shotTick, bool retry) =>
        ScheduleBoard(
            shotTick + ConstBoss.ProjTime,
            new SchedulePurpleHeartKingCombine
            {
                SnMob = Mob.SnMob,
                CellIndex = cellIndex,
                SrcIdCard = ConstBoss.SummonUnit,
                SrcStar = Star,
                ShotTick = shotTick,
                RetryBan = retry ? 0 : 1,
            }
        );
}
