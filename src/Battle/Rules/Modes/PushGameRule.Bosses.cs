namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule.SpecialMob;
using Vorn.Tiel.Host.Utils;

/// <summary>Where the two bosses stand, and what their places earn.</summary>
public sealed partial class PushGameRule
{
    private const int IdBoss = 8001;
    private const int BossActiveTick = 4000;
    private const int ManaInterval = 1000;

    /// <summary>The first two mobs of every battle.</summary>
    private const int SnBoss1 = 1;
    private const int SnBoss2 = 2;

    private int lastManaDistributedTick;

    protected override void HostInitOnFirstUpdate()
    {
        base.HostInitOnFirstUpdate();
        GameData.GetSyncData().NextIdBoss = IdBoss;
        AddBoss(Player1);
        AddBoss(Player2);

        void AddBoss(PlayerData player)
        {
            if (CreateMobRecord(IdBoss, 1, BossActiveTick, MobCreateType.Rule) is not var (record, constMob))
                return;

            record.Pos = RoadDistance - ConstCommon.push_boss_start_pos;
            // His hit points have no end. What hurts by a share of them goes by those of the tables.
            record.MaxHp = ConstMobVital.GetData(GameMode, IdBoss, record.Wave, IdBand).Hp;
            AddMob(player, record, constMob, false, 0);
        }
    }

    private BossPush? FindBoss(PlayerData player, int snBoss) => FindMob(player.World, snBoss)?.GetSpecialLogic() as BossPush;

    private int GetBossPos(PlayerData player, int snBoss) => FindBoss(player, snBoss)?.MobData.Pos ?? 0;

    /// <summary>
    /// Both bosses have been driven back by now. Where they meet, each also goes forward by what the other is driven, so the
    /// harder driven one wins ground.
    /// </summary>
    private void UpdateBossPosition(BossPush boss1, BossPush boss2)
    {
        var (mob1, mob2) = (boss1.MobData, boss2.MobData);
        var (radius1, radius2) = (mob1.ConstMob.BodyRadius, mob2.ConstMob.BodyRadius);

        // The road seen from its two ends: a boss's distance to his player's tower is his place as the other player sees it.
        var (distance1, distance2) = (RoadDistance - mob1.Pos, RoadDistance - mob2.Pos);
        var touch = radius1 + radius2 + distance1 + distance2 - RoadDistance >= 1;
        boss1.IsPushing = touch;
        boss2.IsPushing = touch;
        if (!touch)
        {
            if (distance1 >= RoadDistance || distance2 >= RoadDistance)
                EndGame();
            return;
        }

        var (last1, last2) = (RoadDistance - mob1.LastPos, RoadDistance - mob2.LastPos);
        var (move1, move2) = (distance1 - last1, distance2 - last2);
        var gap = RoadDistance - radius1 - radius2 - last1 - last2;
        if (gap > 0)
        {
            // They meet on the way, each having gone his share of it.
            var way1 = (int)(gap * ((long)move1 * 10000 / (move1 + move2)) / 10000);
            var way2 = gap - way1;
            (last1, move1) = (last1 + way1, move1 - way1);
            (last2, move2) = (last2 + way2, move2 - way2);
        }

        var pos1 = RoadDistance - last1 - move1 + move2;
        var pos2 = RoadDistance - last2 - move2 + move1;
        var power = Math.Abs(boss1.Speed - boss2.Speed);
        if (ProcessWall(Player1, RoadDistance - last1, radius1, power, ref pos1))
            pos2 = radius1 + radius2 + RoadDistance - pos1;
        if (ProcessWall(Player2, RoadDistance - last2, radius2, power, ref pos2))
            pos1 = radius1 + radius2 + RoadDistance - pos2;

        mob1.SetPos(pos1);
        mob2.SetPos(pos2);
        if (pos1 >= RoadDistance || pos2 >= RoadDistance)
            EndGame();
    }

    /// <summary>A wall holds a boss back who is pushed towards his player's tower, until it is worn down.</summary>
    private static bool ProcessWall(PlayerData player, int mobLastPos, int mobRadius, int power, ref int mobPos)
    {
        var (low, high) = (Math.Min(mobLastPos, mobPos), Math.Max(mobLastPos, mobPos));
        foreach (var wall in player.World.Road.GetObstacleLocalDataEnumerable())
        {
            if (wall.ConstObstacle.ObstacleType != ObstacleType.Wall || wall.State is ObstacleState.Triggered or ObstacleState.Expired)
                continue;
            if (high + mobRadius < wall.Pos - wall.SearchDistance)
                return false;
            if (wall.Pos + wall.SearchDistance < low - mobRadius || mobPos < mobLastPos || mobLastPos >= wall.Pos)
                continue;

            mobPos = Math.Max(wall.Pos - mobRadius, mobLastPos);
            if (wall.ConstObstacle.Hp > 0)
                wall.Hp -= power;
            return true;
        }

        return false;
    }

    /// <summary>Every second both earn mana, and more the nearer the own boss is to the own tower.</summary>
    private void DistributeMana(int currentTick, BossPush boss1, BossPush boss2)
    {
        if (currentTick - lastManaDistributedTick < ManaInterval)
            return;

        lastManaDistributedTick = currentTick;
        Pay(Player1, boss1);
        Pay(Player2, boss2);

        void Pay(PlayerData player, BossPush boss) =>
            GainMana(
                player,
                GameRuleHelper.GetPushRuleDistributeMana(
                    boss.MobData.Pos,
                    RoadDistance,
                    ConstCommon.push_obtain_mana_bonus_zero,
                    ConstCommon.push_obtain_mana_per_sec,
                    ConstCommon.push_obtain_mana_bonus
                )
            );
    }
}
