namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Players pay for each level of a rune. One that its card has no use for would take their gold for nothing.</summary>
[Collection(nameof(HostLogger))]
public sealed class OrdinaryRuneTests : IDisposable
{
    private const int FirstTower = 20000;
    private const int SpecialSlot = 4;
    private const int Friend = 11001;

    /// <summary>Far more than any rune gives, so that chance hardly hides what it does.</summary>
    private const int Strong = 9000;

    /// <summary>Some battles have no critical hit.</summary>
    private const int Tries = 10;

    public OrdinaryRuneTests() => HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });

    [Fact]
    public void Every_ordinary_rune_does_something_for_its_card()
    {
        var useless = Tables
            .Rune.Where(static rune => rune.type != SpecialSlot)
            .AsParallel()
            .Where(static rune =>
                Enumerable.Range(1, Tries).All(seed => Play(rune.id_card, rune.buff_key, seed) == Play(rune.id_card, null, seed))
            )
            .Select(static rune => $"{rune.id_card} {rune.buff_key}");

        Assert.Empty(useless);
    }

    public void Dispose() => HostLogger.SetLogger(null, null);

    /// <summary>Two units of the card fight beside friends, then merge; or a tower stands there. Tells what a duel comes to.</summary>
    private static string Play(int card, string? rune, int seed)
    {
        var isTower = card >= FirstTower;
        var plan = new BattlePlan
        {
            Mode = GameMode.pvp_random,
            Seed = seed,
            Cards = BattlePlan.FillDeck(isTower ? [] : [card]),
            Tower = isTower ? card : ConstCommon.blank_id_tower,
        };
        var battle = new QuietBattle(plan, state => AddRune(state.Player01, card, rune));
        battle.AddMobs(0, 100_000, 200_000, 300_000, 310_000, 500_000);
        battle.AddMob(300_000, player: battle.Opponent);
        if (!isTower)
        {
            foreach (var cell in new[] { 0, 1, 5, 6, 13, 14 })
                battle.Rule.SummonCardByCard(battle.Player, cell, cell is 0 or 14 ? card : Friend, 5, battle.Tick + GameData.StepTick, 0);
            battle.Step(16_000);
            battle.Request(1, new RequestCardAction { Source = 14, Target = 0 });
            battle.Step(1_000);
        }

        return $"{Tell(battle.Player)} / {Tell(battle.Opponent)}";
    }

    private static void AddRune(PlayerSyncData player, int card, string? rune)
    {
        if (rune == null)
            return;

        var runes = new RuneSyncData();
        runes.Runes.Add((int)System.Enum.Parse<RuneBuffKey>(rune), Strong);
        player.CardRunes.Add(card, runes);
    }

    private static string Tell(PlayerData player)
    {
        var world = player.World;
        var mobs = world.Road.GetMobDataEnumerable().ToArray().Select(static mob => mob.Hp);
        var units = world
            .Board.GetUnitEnumerable()
            .ToArray()
            .Select(static unit => $"{unit.IdCard}*{unit.Star}:{unit.GrowUpTime}:{unit.SuccessJobCount}");
        return $"{world.Mana} {world.Tower.NextTowerSkillCost} {world.Tower.CoolTime} {string.Join(' ', mobs)} {string.Join(' ', units)}";
    }
}
