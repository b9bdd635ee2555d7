namespace Vorn.Tiel.Balance;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Looks once a second whether a player can do anything at all: summon, merge, make a card stronger, or use the tower's skill.</summary>
internal sealed class IdleWatch(GameData battle)
{
    private const int Interval = 1000;

    /// <summary>Since when each player can do nothing; 0 for one who can.</summary>
    private readonly int[] idleSince = new int[battle.GetPlayerEnumerable().Length];

    /// <summary>How long a player could do nothing at most.</summary>
    public int LongestTick { get; private set; }

    public void Look()
    {
        var tick = battle.SharedData.Tick;
        if (tick % Interval != 0)
            return;

        var players = battle.GetPlayerEnumerable();
        for (var i = 0; i < players.Length; i++)
        {
            // Who has lost the tower waits for it.
            if (!players[i].CanAction() || CanPay(players[i], tick) || CanMerge(players[i], tick))
                idleSince[i] = 0;
            else if (idleSince[i] == 0)
                idleSince[i] = tick;
            else
                LongestTick = Math.Max(LongestTick, tick - idleSince[i]);
        }
    }

    private static bool CanPay(PlayerData player, int tick)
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

    private static bool CanMerge(PlayerData player, int tick)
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
