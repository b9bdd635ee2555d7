namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Two players, each with five harmless units of three stars that bear a debuff, and a mob that lost almost half its life. Tells
/// what happens to the first player ("own") and to the other one ("op").
/// </summary>
internal sealed class SideBySide
{
    /// <summary>A card that does nothing.</summary>
    public const int Blank = 11095;

    private SortedDictionary<string, int> before;

    /// <param name="mode">Where they play.</param>
    /// <param name="tower">Their tower.</param>
    /// <param name="card">The first card of their decks. The others never attack.</param>
    /// <param name="seed">Of the battle.</param>
    /// <param name="prepare">Changes the state from which the battle starts.</param>
    public SideBySide(GameMode mode, int tower = 21002, int card = 11096, int seed = 1, Action<GameSyncData>? prepare = null)
    {
        var plan = new BattlePlan
        {
            Mode = mode,
            Tower = tower,
            Cards = [card, Blank, 11099, 11019, 12014],
            Seed = seed,
        };
        Battle = new QuietBattle(plan, prepare);
        Battle.Step(5000);
        foreach (var player in Players)
        {
            player.World.Tower.GetSyncData().Hp--;
            player.World.Tower.GetSyncData().NextTowerSkillCost = player == Battle.Player ? 0 : 100;
            for (var cell = 5; cell < 10; cell++)
                Battle.Rule.SummonCardByCard(player, cell, Blank, 3, Battle.Tick + 300, 0);
        }

        Battle.Step(500);
        foreach (var player in Players)
        {
            for (var cell = 5; cell < 10; cell++)
                player.World.Board.GetCells(cell)!.AddBuffState(BuffType.DebuffDmgDown, 1000, 0, Battle.Tick, 0, true);

            var mob = GameRuleHelper.CreateMobSyncData(Battle.Rule.GameMode, 1001, 1, 1, Battle.Tick, MobCreateType.Rule)!.Value;
            mob.Record.MaxHp = 10_000;
            Battle.Rule.AddMob(player, mob.Record, mob.ConstMob, false, 0).DoDamage(4500, false, TeamType.None, Blank);
        }

        Battle.Step();
        before = Observe();
    }

    public QuietBattle Battle { get; }

    private PlayerData[] Players => [Battle.Player, Battle.Opponent];

    /// <summary>From now on.</summary>
    public void Watch() => before = Observe();

    public string GetChanges()
    {
        var after = Observe();
        return string.Join(
            ", ",
            before
                .Keys.Union(after.Keys)
                .Select(fact => (fact, change: after.GetValueOrDefault(fact) - before.GetValueOrDefault(fact)))
                .Where(entry => entry.change != 0)
                .Select(entry => $"{entry.fact} {entry.change:+#;-#}")
        );
    }

    private SortedDictionary<string, int> Observe()
    {
        var facts = new SortedDictionary<string, int>();
        foreach (var (name, player) in new[] { ("own", Battle.Player), ("op", Battle.Opponent) })
        {
            var world = player.World;
            foreach (var unit in world.Board.GetUnitEnumerable())
            {
                if (unit.IdCard != 0)
                {
                    Count("units", 1);
                    Count($"of {unit.IdCard}", 1);
                    Count("stars", unit.Star);
                }

                foreach (var state in unit.GetStateEnumerable())
                    Count($"{state.BuffType}", 1);
                Count("floors", unit.FloorBuffStateOwnerIdCard == 0 ? 0 : 1);
                Count(
                    "floor buffs",
                    unit.Floor.GetFloorBuffStackCount(BuffType.BuffDmgUp) + unit.Floor.GetFloorBuffStackCount(BuffType.BuffSpeedUpEx)
                );
            }

            foreach (var mob in world.Road.GetMobDataEnumerable())
            {
                Count("mobs", 1);
                Count("mob hp", (int)(mob.Hp / 1000));
                for (var type = BuffType.None + 1; type <= (BuffType)60; type++)
                    Count($"mob {type}", mob.HasBuffType(type) ? 1 : 0);
            }

            Count("lives", world.Tower.Hp);
            Count("mana", world.Mana);
            Count("immune", world.Tower.ImmuneTick > Battle.Tick ? 1 : 0);
            Count("silent", world.Tower.IsSilence(Battle.Tick) ? 1 : 0);
            if (player == Battle.Opponent)
                Count("skill cost", world.Tower.NextTowerSkillCost);

            void Count(string fact, int value) => facts[$"{name} {fact}"] = facts.GetValueOrDefault($"{name} {fact}") + value;
        }

        return facts;
    }
}
