namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Walks like any mob, and freezes units when it dies. No shield stops that.</summary>
public sealed class BossHourGrassFreeze(MobData mob, int tick) : BaseBoss<ConstMob.HourGrassFreezeBossParam>(mob, tick)
{
    private const int MinDelay = 300;

    private readonly List<int> targetList = [];

    public override void Update(int currentTick) { }

    public override void OnDie(int currentTick)
    {
        if (!Mob.IsHostMode())
            return;

        GameRuleHelper.GetTargetUnit(Player!, ConstBoss.TargetSelectType, ConstBoss.TargetCount, Rule!.GetHostRandom(), targetList);
        foreach (var cell in targetList)
        {
            Rule.SetSchedule(
                currentTick + Math.Max(MinDelay, ConstBoss.FreezeDelay),
                Player!.World.Board.GetCells(cell)!.Usn,
                ScheduleType.Unit,
                new ScheduleSetUnitBuff
                {
                    CellIndex = cell,
                    BuffType = (int)BuffType.Freeze,
                    BuffDuration = ConstBoss.FreezeDuration,
                    IgnoreShield = 1,
                    SrcIdCard = Mob.IdMob,
                }
            );
        }
    }
}
