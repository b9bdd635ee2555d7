namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Looks at every step whether a player can do anything at all: summon, merge, make a card stronger, or use the tower's skill. Also notes for
/// how long nobody comes once the player's boss is gone.
/// </summary>
public sealed class IdleWatch(GameData battle, PlayerData player)
{
    private readonly List<(int ComeTick, int GoneTick, int QuietTick)> bosses = [];
    private int lastTick;

    /// <summary>Since when the player can do nothing; 0 while they can.</summary>
    private int idleSince;

    /// <summary>When the boss came who walks the player's road; 0 for none.</summary>
    private int bossSince;

    /// <summary>Whether nobody has come since the last boss.</summary>
    private bool isQuiet;

    /// <summary>How long the player could do nothing at most.</summary>
    public int LongestTick { get; private set; }

    /// <summary>When that began.</summary>
    public int LongestSince { get; private set; }

    /// <summary>When each boss came to the player's road and was gone, and how long the road was empty then.</summary>
    public IReadOnlyList<(int ComeTick, int GoneTick, int QuietTick)> Bosses => bosses;

    public void Look()
    {
        var tick = battle.SharedData.Tick;
        if (tick < lastTick + GameData.StepTick)
            return;

        lastTick = tick;
        FollowBoss(tick);

        // Who has lost the tower waits for it.
        if (!player.CanAction() || CanPay(tick) || CanMerge(tick))
            idleSince = 0;
        else if (idleSince == 0)
            idleSince = tick;
        else if (tick - idleSince > LongestTick)
            (LongestTick, LongestSince) = (tick - idleSince, idleSince);
    }

    private void FollowBoss(int tick)
    {
        var road = player.World.Road;
        isQuiet = isQuiet && !road.HasAliveMob();
        if (isQuiet)
            bosses[^1] = bosses[^1] with { QuietTick = tick - bosses[^1].GoneTick };

        if (road.HasAliveMob(static mob => mob.ConstMob.MobType != MobType.Boss))
        {
            bossSince = bossSince == 0 ? tick : bossSince;
        }
        else if (bossSince > 0)
        {
            bosses.Add((bossSince, tick, 0));
            (bossSince, isQuiet) = (0, !road.HasAliveMob());
        }
    }

    private bool CanPay(int tick)
    {
        var world = player.World;
        var units = CountUnits(world.Board);
        if (world.Mana >= world.SummonPrice && units < BoardData.CellCount)
            return true;

        // Where nobody stands, hardly any skill does something.
        var tower = world.Tower;
        if (units > 0 && world.Mana >= tower.NextTowerSkillCost && tick >= tower.SkillActiveTick && !tower.IsSilence(tick))
            return true;

        for (var i = DeckData.SlotIndexMin; i <= DeckData.SlotIndexMax; i++)
        {
            if (
                player.Deck.GetSlotByIndex(i) is { Power: < SlotData.MaxPower } slot
                && world.Mana >= ConstTableHelper.GetPowerUpCost(slot.Power + 1)
            )
                return true;
        }

        return false;
    }

    private static int CountUnits(BoardData board)
    {
        var count = 0;
        foreach (var unit in board.GetUnitEnumerable())
            count += unit.IsEmpty() ? 0 : 1;
        return count;
    }

    private bool CanMerge(int tick)
    {
        var units = player.World.Board.GetUnitEnumerable();
        foreach (var source in units)
        {
            if (source.ConstCard is not { ActionType: not CardActionType.None })
                continue;

            foreach (var target in units)
            {
                if (
                    source != target
                    && target.ConstCard != null
                    && source.Star == target.Star
                    && GameRuleHelper.CanCombine(source, target, tick)
                )
                    return true;
            }
        }

        return false;
    }
}
