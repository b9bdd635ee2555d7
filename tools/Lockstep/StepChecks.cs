namespace Vorn.Tiel.Host.Lockstep;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;

/// <summary>What must hold after every step of a host, whoever plays.</summary>
internal sealed class StepChecks
{
    /// <summary>Ticks that a mob stays on the road after its end.</summary>
    private const int MaxMobRestTick = 10_100;

    private readonly Host host;
    private readonly List<string> breaches;
    private readonly HashSet<long> instanceIds = [];
    private readonly Dictionary<int, int> useCounts = [];
    private int tick;
    private int wave;
    private int ends;

    public StepChecks(Host host, List<string> breaches)
    {
        this.host = host;
        this.breaches = breaches;
        wave = host.GetGameData().Wave;
        host.OnEndGame += _ => ends++;
    }

    public void Check()
    {
        var data = host.GetGameData();
        if (host.LastLogicTick != tick + GameData.StepTick)
            Report($"The tick went from {tick} to {host.LastLogicTick}");
        tick = host.LastLogicTick;
        if (data.Wave != wave && data.Wave != wave + 1)
            Report($"The wave went from {wave} to {data.Wave}");
        wave = data.Wave;
        if (ends != (host.Result == null ? 0 : 1))
            Report($"The battle ended {ends} times");
        foreach (var (serial, schedule) in data.GetSyncData().Schedules)
        {
            if (schedule.ScheduleTick < tick && host.Result == null)
                Report($"Schedule {serial} of tick {schedule.ScheduleTick} was left over");
        }

        instanceIds.Clear();
        foreach (var player in data.GetPlayerEnumerable())
            Check(player);
    }

    private void Check(PlayerData player)
    {
        var world = player.World;
        if (world.Mana < 0)
            Report($"Player {player.IdUser} has {world.Mana} mana");
        if (world.GetUsables().Length > world.MaxUsableCount)
            Report($"Player {player.IdUser} has {world.GetUsables().Length} items");
        for (var i = DeckData.SlotIndexMin; i <= DeckData.SlotIndexMax; i++)
        {
            if (player.Deck.GetSlotByIndex(i) is not { Power: >= 1 and <= SlotData.MaxPower })
                Report($"Slot {i} of player {player.IdUser} has no power");
        }

        var units = world.Board.GetUnitEnumerable();
        if (units.Length != BoardData.CellCount)
            Report($"The board has {units.Length} cells");
        foreach (var unit in units)
            Check(player, unit);
        foreach (var mob in world.Road.GetMobDataEnumerable())
            Check(mob);

        CheckUseCount(player.GetSyncData().Usn, player.Random.UseCount);
        CheckUseCount(world.Board.Usn, world.Board.Random.UseCount);
        CheckUseCount(world.Road.Usn, world.Road.Random.UseCount);
    }

    private void Check(PlayerData player, UnitData unit)
    {
        if (unit.Star is < 0 or > UnitData.MaxStar || unit.Star == 0 != (unit.IdCard == 0))
            Report($"Cell {unit.CellIndex} of player {player.IdUser} holds card {unit.IdCard} at star {unit.Star}");
        if (unit.IdCard == 0)
            return;

        if (!player.Deck.IsValidCard(unit.IdCard))
            Report($"Card {unit.IdCard} is not of player {player.IdUser}'s deck");
        if (!instanceIds.Add(unit.InstanceId))
            Report($"Unit {unit.InstanceId} stands on cell {unit.CellIndex} of player {player.IdUser} and on another");
    }

    private void Check(MobData mob)
    {
        var length = host.GetGameData().RoadDistance;
        if ((mob.Pos < 0 || mob.Pos > length) && host.Result == null)
            Report($"Mob {mob.SnMob} ({mob.IdMob}) is at {mob.Pos} of {length}");
        if (mob.MobState > MobState.Reversed)
            Report($"Mob {mob.SnMob} is in state {(int)mob.MobState}");
        if (mob.ExpireTick >= 1 && tick > mob.ExpireTick + MaxMobRestTick)
            Report($"Mob {mob.SnMob} ended at {mob.ExpireTick} and is still there");
    }

    private void CheckUseCount(int usn, int count)
    {
        if (useCounts.GetValueOrDefault(usn) > count)
            Report($"Generator {usn} went back to {count} draws");
        useCounts[usn] = count;
    }

    private void Report(string breach) => breaches.Add($"{tick}: {breach}");
}
