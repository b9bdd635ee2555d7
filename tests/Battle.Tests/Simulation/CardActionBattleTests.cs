namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Utils;

/// <summary>Battles in which everything that may be dragged onto another unit is.</summary>
[Collection(nameof(HostLogger))]
public sealed class CardActionBattleTests
{
    /// <summary>With this one everything happens in the first round, until somebody changes the order of draws.</summary>
    private const int FirstSeed = 3;
    private const int MaxRounds = 6;

    private readonly HashSet<System.Enum> seen = [];

    [Fact]
    public void Clients_that_run_ahead_foresee_whatever_a_combination_sets_off()
    {
        using var log = new BattleLog();
        var cards = Tables
            .Card.Where(row => row.type == (int)CardType.Unit && IsSpecial(ConstCard.GetData(RuleType.Pvp, row.id_card, 11)!))
            .Select(row => row.id_card)
            .ToArray();
        for (var seed = FirstSeed; seed < FirstSeed + MaxRounds && FindMissing().Any(); seed++)
        {
            for (var first = 0; first < cards.Length; first += 10)
                Play(GameMode.pvp_random, seed, GetDeck(first), GetDeck(first + 5));
            // Between partners, these help.
            int[] helpers = [14003, 13023, 14056, 13022, 14029];
            Play(GameMode.inf_random, seed, helpers, helpers);
        }

        Assert.Empty(FindMissing());
        Assert.Empty(log.Faults);

        int[] GetDeck(int index) => [.. Enumerable.Range(index, 5).Select(i => cards[i % cards.Length])];
    }

    /// <summary>Bosses are always in reach there, so that the time of every attack counts.</summary>
    [Theory]
    [InlineData(15)]
    [InlineData(27)]
    [InlineData(52)]
    public void Clients_foresee_the_attacks_of_units_that_the_host_changes_as_they_become_slower_or_faster(int seed) =>
        Play(GameMode.push_random, seed, [14018, 14019, 14029, 14030, 14031], [14033, 14034, 14035, 14036, 14037]);

    private static bool IsSpecial(ConstCard card) =>
        card.ActionType != CardActionType.Combine
        || card.CombineActionType != CombineActionType.None
        || card.SrcCombineActionType != SrcCombineActionType.None;

    private void Play(GameMode mode, int seed, int[] deck, int[] opDeck)
    {
        var plan = new BattlePlan
        {
            Mode = mode,
            Seed = seed,
            Cards = deck,
            OpCards = opDeck,
        };
        var battle = new LockstepBattle(plan.CreateState(), 200);
        battle.Play(40_000, new CardDragger(battle, seed, seen).Act);
        Assert.Empty(battle.Breaches);
    }

    private IEnumerable<System.Enum> FindMissing() =>
        System
            .Enum.GetValues<CardActionType>()
            .Cast<System.Enum>()
            .Concat(System.Enum.GetValues<CombineActionType>().Cast<System.Enum>())
            .Concat(System.Enum.GetValues<SrcCombineActionType>().Cast<System.Enum>())
            .Where(value => Convert.ToInt32(value) != 0 && !seen.Contains(value));
}
