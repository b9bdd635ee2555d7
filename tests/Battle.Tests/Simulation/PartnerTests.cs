namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Deeds;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Where players help each other, the other one is no rival.</summary>
[Collection(nameof(HostLogger))]
public sealed class PartnerTests : IDisposable
{
    private const int ShieldSister = 14034;

    /// <summary>What nobody wishes a partner, in words of the vocabulary.</summary>
    private static readonly string[] Curses =
    [
        "units cursed",
        "units changed",
        "less damage",
        "less critical chance",
        "less mana",
        "tower silent",
        "tower's price",
        "monsters' speed",
        "monsters' toughness",
        "road's toughness",
        "health gained",
    ];

    /// <summary>The same, if it isn't made good: a unit that gains a star leaves and comes back.</summary>
    private static readonly string[] Losses = ["less units", "less stars"];

    public PartnerTests() => HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });

    public void Dispose() => HostLogger.SetLogger(null, null);

    [Fact]
    public void No_card_harms_ones_partner()
    {
        string[] harms = [.. DeedFile.All.AsParallel().AsOrdered().SelectMany(FindHarms)];
        Assert.True(harms.Length == 0, string.Join('\n', harms));
    }

    /// <summary>In the race both share a road, and its monsters belong to one of them.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_maid_slows_the_monsters_of_a_race_whoever_merges_her(int idUser)
    {
        const int maid = 14033;
        var battle = new QuietBattle(
            new BattlePlan { Mode = GameMode.racetrack_random, Cards = [maid, SideBySide.Blank, 11099, 11019, 12014] }
        );
        foreach (var cell in new[] { 0, 1 })
            battle.Rule.SummonCardByCard(idUser == 1 ? battle.Player : battle.Opponent, cell, maid, 1, battle.Tick + 300, 0);
        battle.Step(1000);
        var mob = battle.AddMob(500_000);
        battle.Step(500);
        battle.Request(idUser, new RequestCardAction { Source = 0, Target = 1 });
        var slowed = false;
        for (var i = 0; i < 30; i++, slowed |= mob.HasBuffType(BuffType.DebuffSlow))
            battle.Step();
        Assert.True(slowed);
    }

    [Fact]
    public void What_cards_promise_ones_partner_comes()
    {
        string[] broken =
        [
            .. from file in DeedFile.All.AsParallel().AsOrdered()
            from told in file.Deeds
            where told.Comes.ContainsKey(DeedFile.Partner)
            let measure = told.Comes[DeedFile.Partner]
            let measured = new Measure(measure).Take(told.Deed, new Trial(11, 2, 0, told.Mode))
            where measured.Value <= 0
            select $"{file.CardId} {file.Name}: no {measure} ({told.Deed})",
        ];
        Assert.True(broken.Length == 0, string.Join('\n', broken));
    }

    [Fact]
    public void A_mirror_throws_nothing_at_ones_partner()
    {
        var sides = new SideBySide(GameMode.inf_random);
        var battle = sides.Battle;
        var unit = battle.Player.World.Board.GetCells(7)!;
        unit.ClearBuffState();
        unit.AddBuffState(BuffType.ShieldReflectImmune, 0, 14026, battle.Tick, 0, true);
        sides.Watch();
        battle.Rule.SetSchedule(battle.Tick + 300, unit.Usn, ScheduleType.Unit, new ScheduleSniperQueenReduceStar());
        battle.Step(5000);

        Assert.Equal("", sides.GetChanges());
    }

    [Fact]
    public void A_rune_that_kills_the_rivals_units_spares_ones_partner()
    {
        var sides = new SideBySide(
            GameMode.inf_random,
            card: ShieldSister,
            prepare: static state =>
                state.Player01.CardRunes[ShieldSister] = new RuneSyncData { Runes = { [(int)RuneBuffKey.rune_sp_headshot] = 10000 } }
        );
        var battle = sides.Battle;
        battle.Rule.SummonCardByCard(battle.Player, 0, ShieldSister, 1, battle.Tick + 300, 0);
        battle.Rule.SummonCardByCard(battle.Player, 1, ShieldSister, 1, battle.Tick + 300, 0);
        battle.Step(1000);
        sides.Watch();
        battle.Request(1, new RequestCardAction { Source = 0, Target = 1 });
        battle.Step(5000);

        Assert.DoesNotContain("op ", sides.GetChanges());
        Assert.Contains("own ShieldOnce +1", sides.GetChanges());
    }

    private static IEnumerable<string> FindHarms(DeedFile file) =>
        from told in file.Deeds
        let text = told.Deed.ToString()
        where !text.Contains("rival drag") && !text.Contains("rival mob") // what the other one and bosses do has its own price
        from harm in FindHarms(new DeedRun(told.Deed, new Trial(11, 3, told.IsSpecial ? 3 : 0, GameMode.inf_random), 1))
        select $"{file.CardId} {file.Name}: {harm} ({told.Deed})";

    private static HashSet<string> FindHarms(DeedRun run)
    {
        HashSet<string> harms = [];
        run.Play(() =>
        {
            harms.ExceptWith(Losses);
            harms.UnionWith(Curses.Concat(Losses).Where(harm => IsTrue(harm, run.Rival)));
        });
        return harms;
    }

    private static bool IsTrue(string harm, DeedSide side)
    {
        var isLess = harm.StartsWith("less ", StringComparison.Ordinal);
        var change = Vocabulary.Words[isLess ? harm[5..] : harm](side, side.Cells).Value;
        return (isLess ? -change : change) >= 1;
    }
}
