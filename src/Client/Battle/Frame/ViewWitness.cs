namespace Vorn.Tiel.HostRender.System;

using global::System.Collections.Generic;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>
/// Compares what is shown of a battle with the battle's model, frame by frame. Views may be late: they wait for a shot to arrive or a
/// body to fall. What still differs after that has parted for good.
/// </summary>
public sealed class ViewWitness(HRMain main, MobSystem mobSystem)
{
    private const double Patience = 3;

    /// <summary>A third of a cell.</summary>
    private const int PositionTolerance = 70000;

    /// <summary>Since when something differs. Told once.</summary>
    private readonly Dictionary<(string What, FactionType Side, int Number), double> parted = [];
    private readonly List<string> faults = [];

    /// <summary>What has parted so far, one sentence each.</summary>
    public IReadOnlyList<string> Faults => faults;

    public void Look()
    {
        var tick = main.TickValue.CurrentValue;
        foreach (var player in main.players)
            if (player is { IsConnected: true, Data: { } data })
                Look(player, data, tick);

        foreach (var mob in mobSystem.GetMobEntities)
            if (mob.Data is { } data)
                Compare("the mob that is shown, in the model", mob.Faction, mob.MobSn, true, data.Upper.GetMobs(mob.MobSn) == data);
    }

    private void Look(PlayerEntity player, PlayerData data, int tick)
    {
        var (side, world, shown) = (player.Faction, data.World, player.WorldEntity);
        Compare("mana", side, 0, world.Mana, shown.Mana.Value);
        Compare("price of a summon", side, 0, world.SummonPrice, shown.SummonCost.Value);
        Compare("hearts", side, 0, world.Tower.Hp, shown.TowerEntity?.Hp.CurrentValue ?? 0);
        for (var i = 0; i < BoardData.CellCount; i++)
        {
            var unit = world.Board.GetUnit(i);
            var isEmpty = unit is null || UnitData.IsEmpty(unit.GetSyncData(), tick);
            var view = shown.BoardEntity.FindCell(i)?.UnitEntity;
            Compare("card on a cell", side, i, isEmpty ? 0 : unit!.IdCard, view?.Id ?? 0);
            if (!isEmpty && view != null)
                Compare("stars on a cell", side, i, unit!.Star, view.Star);
        }

        foreach (var mob in world.Road.GetMobDataEnumerable())
        {
            if (mob.Hp <= 0 || mob.ActiveTick > tick || !mob.IsValidFireTarget())
                continue;

            var view = mobSystem.Find(mob.SnMob);
            Compare("whether a mob is shown", side, mob.SnMob, true, view?.Object.IsActive == true);
            if (view is null)
                continue;

            Compare("hit points of a mob", side, mob.SnMob, mob.Hp, view.Hp);
            Compare("place of a mob", side, mob.SnMob, true, global::System.Math.Abs(mob.Pos - view.Position) < PositionTolerance);
        }
    }

    private void Compare<T>(string what, FactionType side, int number, T model, T shown)
        where T : notnull
    {
        var key = (what, side, number);
        if (EqualityComparer<T>.Default.Equals(model, shown))
        {
            parted.Remove(key);
            return;
        }

        var now = Stage.Current.Time.Now;
        if (!parted.TryAdd(key, now) && now - parted[key] > Patience)
        {
            faults.Add($"{what} {number} of {side}: {shown} is shown, the model has {model} (tick {main.TickValue.CurrentValue})");
            parted[key] = double.MaxValue;
        }
    }
}
