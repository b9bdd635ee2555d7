namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Lockstep;

/// <summary>Battles in which everything that may be dragged onto another unit is.</summary>
public sealed class CardActionBattleTests
{
    [Fact]
    public void Clients_that_run_ahead_foresee_whatever_a_combination_sets_off()
    {
        var coverage = new Coverage();
        using var log = new BattleLog();
        var cards = Tables
            .Card.Where(row => row.type == (int)CardType.Unit && IsSpecial(ConstCard.GetData(RuleType.Pvp, row.id_card, 11)!))
            .Select(row => row.id_card)
            .ToArray();
        for (var first = 0; first < cards.Length; first += 10)
            Play(GameMode.pvp_random, GetDeck(first), GetDeck(first + 5));
        // Against a partner, these help.
        Play(GameMode.inf_random, [14003, 13023, 14056, 13022, 14029], [14003, 13023, 14056, 13022, 14029]);

        Assert.Empty(log.Faults);
        Assert.Empty(coverage.FindMissing<CardActionType>());
        Assert.Equal([CombineActionType.MobBuff], coverage.FindMissing<CombineActionType>());
        Assert.Empty(coverage.FindMissing<SrcCombineActionType>());

        int[] GetDeck(int index) => [.. Enumerable.Range(index, 5).Select(i => cards[i % cards.Length])];

        void Play(GameMode mode, IReadOnlyList<int> deck, IReadOnlyList<int> opDeck)
        {
            var plan = new BattlePlan
            {
                Mode = mode,
                Seed = 1,
                Cards = deck,
                OpCards = opDeck,
            };
            var battle = new LockstepBattle(plan.CreateState(), 200);
            coverage.Watch(battle);
            var dragger = new CardDragger(plan.Seed);
            battle.Play(60_000, () => dragger.Act(battle));
            Assert.Empty(battle.Breaches);
        }
    }

    private static bool IsSpecial(ConstCard card) =>
        card.ActionType != CardActionType.Combine
        || card.CombineActionType != CombineActionType.None
        || card.SrcCombineActionType != SrcCombineActionType.None;
}
