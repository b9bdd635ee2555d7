namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>A unit is dragged from one cell onto another.</summary>
public sealed class CardActionTests
{
    private const int Plain = 11001;
    private const int Source = 6;
    private const int Target = 8;

    [Fact]
    public void An_amber_heart_lets_a_unit_sleep_until_it_has_two_stars_more()
    {
        var board = new TestBoard((Source, 14068, 3), (Target, Plain, 3));
        board.Run(100);
        board.Drag(Source, Target);
        board.Run(5000);
        Assert.Equal((Plain, 3, false), (board[Target].IdCard, board[Target].Star, board[Target].IsActive()));

        board.Run(60_000);
        Assert.Equal((Plain, 5, true), (board[Target].IdCard, board[Target].Star, board[Target].IsActive()));
    }

    [Theory]
    [InlineData(Plain)]
    [InlineData(14056)] // acts before it leaves
    public void What_comes_of_a_purple_heart_is_strong_whatever_it_merged_with(int card)
    {
        var board = new TestBoard((Source, 14071, 2), (Target, card, 2));
        board.Run(100);
        board.Drag(Source, Target);
        board.Run(3000);
        Assert.True(board[Target].IsActive() && board[Target].HasBuffType(BuffType.BuffDmgUp));
    }

    [Fact]
    public void A_purple_heart_plans_nothing_for_a_unit_whose_only_star_was_given_away()
    {
        var givenAway = 0;
        for (var seed = 1; seed <= 50; seed++)
        {
            var plan = new BattlePlan
            {
                Mode = GameMode.pvp_random,
                Seed = seed,
                Cards = BattlePlan.FillDeck([14071, 14074]),
            };
            var battle = new QuietBattle(plan);
            foreach (var (cell, card) in new[] { (Source, 14071), (Target, 14074), (0, Plain) })
                battle.Rule.SummonCardByCard(battle.Player, cell, card, 1, battle.Tick + 300, 0);
            battle.Step(500);
            battle.Request(1, new RequestCardAction { Source = Source, Target = Target });
            givenAway += battle.Player.World.Board.GetCells(Target)!.HasNext() ? 0 : 1;
            Assert.DoesNotContain(battle.State.Schedules.Values, schedule => schedule.ScheduleTick < battle.Tick);
        }

        Assert.NotEqual(0, givenAway);
    }

    /// <param name="action">What the card of the dragged unit does.</param>
    /// <param name="sameCard">Whether both units are of that card, or the target of a plain one.</param>
    /// <param name="sourceStar">Stars of the dragged unit.</param>
    /// <param name="targetStar">Stars of the other.</param>
    /// <param name="source">What stands later where it came from: the (s)ource's card, the (t)arget's, or (a)ny, and its stars.</param>
    /// <param name="target">What stands where it went.</param>
    [Theory]
    [InlineData(CardActionType.Combine, true, 3, 3, "", "a4")]
    [InlineData(CardActionType.CombineMean, false, 3, 6, "", "a5")]
    [InlineData(CardActionType.CombineMean, false, 1, 1, "", "a1")]
    [InlineData(CardActionType.CombineKubaba, true, 2, 5, "", "s4")]
    [InlineData(CardActionType.CombineTamamo, false, 3, 6, "", "a4")]
    [InlineData(CardActionType.CombineStrigoy, false, 2, 5, "", "t3")]
    [InlineData(CardActionType.CombineStrigoy, false, 2, 2, "", "t2")]
    [InlineData(CardActionType.CombineStrigoy, false, 3, 1, "", "")]
    [InlineData(CardActionType.CombineStrigoy, true, 2, 5, "", "t3")]
    [InlineData(CardActionType.CombineBlueHeart, false, 3, 3, "", "t3")]
    [InlineData(CardActionType.CombineYellowHeart, false, 3, 3, "", "t3")]
    [InlineData(CardActionType.CombineGreenHeart, false, 3, 3, "", "t3")]
    [InlineData(CardActionType.CombineGreenHeart, true, 3, 3, "", "a4")]
    [InlineData(CardActionType.Copy, false, 3, 3, "t3", "t3")]
    [InlineData(CardActionType.Copy, true, 3, 3, "", "a4")]
    [InlineData(CardActionType.CombineRedHeart, false, 2, 5, "t2", "t5")]
    [InlineData(CardActionType.IncreaseStar, false, 6, 6, "", "t7")]
    [InlineData(CardActionType.IncreaseOwl, true, 3, 3, "", "t4")]
    [InlineData(CardActionType.Switch, false, 3, 3, "t3", "s3")]
    [InlineData(CardActionType.SwitchSemele, false, 3, 6, "t6", "s2")]
    [InlineData(CardActionType.SwitchSemele, false, 1, 6, "t6", "")]
    [InlineData(CardActionType.CombineYamiBuff, true, 2, 5, "s5", "s2")]
    [InlineData(CardActionType.CombineYamiBuff, true, 2, 2, "", "a3")]
    public void Dragging_a_unit_does_what_its_card_says(
        CardActionType action,
        bool sameCard,
        int sourceStar,
        int targetStar,
        string source,
        string target
    )
    {
        var idCard = FindCard(action);
        var board = new TestBoard((Source, idCard, sourceStar), (Target, sameCard ? idCard : Plain, targetStar));
        board.Run(100);
        board.Drag(Source, Target);
        Assert.Null(board.Refusal);
        board.Run(2500);

        Assert.Equal(source, Describe(Source, source));
        Assert.Equal(target, Describe(Target, target));

        string Describe(int cell, string expected)
        {
            var unit = board[cell];
            var who =
                expected.StartsWith('a') ? "a"
                : unit.IdCard == idCard && !expected.StartsWith('t') ? "s"
                : "t";
            return unit.IsEmpty() ? "" : $"{who}{unit.Star}";
        }
    }

    [Theory]
    [InlineData(CardActionType.Combine, false, 3, 3, -75012)]
    [InlineData(CardActionType.Combine, true, 3, 2, -75013)]
    [InlineData(CardActionType.Combine, true, 7, 7, -75014)]
    [InlineData(CardActionType.Copy, false, 3, 2, -75037)]
    [InlineData(CardActionType.IncreaseStar, false, 7, 7, -75079)]
    [InlineData(CardActionType.CombineGreenHeart, false, 7, 7, -75170)]
    [InlineData(CardActionType.CombineStrigoy, true, 7, 7, -75452)]
    [InlineData(CardActionType.CombineGeguteChamp, false, 3, 3, -75469)]
    public void What_does_not_fit_is_refused_and_changes_nothing(
        CardActionType action,
        bool sameCard,
        int sourceStar,
        int targetStar,
        int code
    )
    {
        var idCard = action == CardActionType.Combine ? 11002 : FindCard(action);
        var board = new TestBoard((Source, idCard, sourceStar), (Target, sameCard ? idCard : Plain, targetStar));
        board.Run(100);
        var before = board.Board.GetSyncData().Clone();
        board.Drag(Source, Target);
        Assert.Equal(code, board.Refusal);
        Assert.Equal(before, board.Board.GetSyncData());

        board.Drag(Source, Source);
        Assert.Equal(-75043, board.Refusal);
        board.Drag(Source, 0);
        Assert.Equal(-75034, board.Refusal);
        board.Drag(99, Source);
        Assert.Equal(-75010, board.Refusal);
    }

    [Fact]
    public void Nobody_is_shown_a_place_for_a_unit_that_the_host_then_refuses()
    {
        int[] stars = [1, 3, UnitData.MaxStar];
        foreach (var source in Tables.Card.Where(row => row.type == (int)CardType.Unit).Select(row => row.id_card).Where(HasOwnDrag))
        {
            foreach (var target in new[] { source, Plain, 14046 })
            foreach (var sourceStar in stars)
            foreach (var targetStar in stars)
            {
                var board = new TestBoard((Source, source, sourceStar), (Target, target, targetStar));
                board.Run(1000);
                var isShown = GameRule.Drag.Between(board[Source], board[Target]).Check(board[Source], board[Target]) == null;
                board.Drag(Source, Target);
                Assert.True(isShown == (board.Refusal == null), $"{source} {sourceStar} to {target} {targetStar}: {board.Refusal}");
            }
        }

        static bool HasOwnDrag(int idCard) => ConstCard.GetData(RuleType.Single, idCard, 11) is { ActionType: not CardActionType.Combine };
    }

    [Fact]
    public void Switched_units_stay_who_they_are_and_keep_what_lasts_on_them()
    {
        var board = new TestBoard((Source, FindCard(CardActionType.Switch), 3), (Target, Plain, 3));
        board.Run(1000);
        board[Source].AddBuffState(BuffType.BuffDmgUp, 1000, 0, board.Tick, 60_000, true);
        board[Target].DoAwake(board.Tick, board.Tick, board.Tick + 60_000, true);
        var (first, second) = (board[Source].InstanceId, board[Target].InstanceId);
        board.Drag(Source, Target);
        board.Run(1000);

        Assert.Equal((second, first), (board[Source].InstanceId, board[Target].InstanceId));
        Assert.True(board[Target].HasBuffType(BuffType.BuffDmgUp) && !board[Source].HasBuffType(BuffType.BuffDmgUp));
        Assert.True(board[Source].IsAwaken(board.Tick) && !board[Target].IsAwaken(board.Tick));
        Assert.Equal((int)UnitStateReasonArg2.Awaken, board[Source].StateReasonArg2);
    }

    [Fact]
    public void The_joker_trades_places_for_a_star_and_merges_only_with_its_equal()
    {
        var gegute = FindCard(CardActionType.CombineGeguteChamp);
        var board = new TestBoard(
            21002,
            state =>
            {
                state.Player01.World.Mana = 10_000;
                foreach (var slot in state.Player01.Deck.Slots.Values)
                    slot.Power = SlotData.MaxPower;
            },
            (Source, gegute, 4),
            (Target, gegute, 2),
            (9, gegute, 2),
            (10, gegute, 2)
        );
        board.Run(1000);
        board.Request(new RequestCardSkill { IdCard = gegute, TargetCellIndex = Source });
        board.Run(1000);
        Assert.Equal((5, 4), (board[Source].UniqueProperty, board[Source].Star));

        board.Drag(Source, Target);
        board.Run(1000);
        Assert.Equal((5, 3, 2), (board[Target].UniqueProperty, board[Target].Star, board[Source].Star));

        board.Drag(Source, 9);
        board.Run(1000);
        Assert.Equal((0, 3), (board[Source].Star, board[9].Star));

        // Another joker is its equal only with as many stars.
        board[10].UniqueProperty = board[Target].UniqueProperty;
        board.Drag(Target, 10);
        board.Run(1000);
        Assert.Equal((2, 2), (board[Target].Star, board[10].Star));
        board.Drag(Target, 10);
        board.Run(1000);
        Assert.Equal((0, 3), (board[Target].Star, board[10].Star));
    }

    [Fact]
    public void What_counts_have_drunk_from_two_units_stays_with_the_one_that_they_merge_into()
    {
        var count = FindCard(CardActionType.CombineStrigoy);
        var board = new TestBoard((0, count, 1), (1, Plain, 3), (3, count, 1), (4, Plain, 3));
        board.Run(1000);
        foreach (var (source, target) in new[] { (0, 1), (3, 4), (1, 4) })
        {
            board.Drag(source, target);
            board.Run(1000);
        }

        Assert.Equal((3, 2), (board[4].Star, board[4].StrigoyStarCnt));
    }

    [Fact]
    public void Hearts_leave_their_buff_and_a_copy_may_be_weaker_or_better()
    {
        var (blue, yellow) = (FindCard(CardActionType.CombineBlueHeart), FindCard(CardActionType.CombineYellowHeart));
        var copier = FindCard(CardActionType.Copy);
        var board = new TestBoard(
            21002,
            state => state.Player01.CardRunes[copier] = new RuneSyncData { Runes = { [(int)RuneBuffKey.rune_sp_copy_star_up] = 10_000 } },
            (0, blue, 3),
            (1, yellow, 3),
            (2, copier, 3),
            (3, Plain, 3)
        );
        board.Run(1000);
        foreach (var source in new[] { 0, 1, 2 })
        {
            board.Drag(source, 3);
            board.Run(1000);
        }

        Assert.True(board[3].HasBuffType(BuffType.BuffSpeedUp) && board[3].HasBuffType(BuffType.BuffCriticalRateUp));
        Assert.Equal((Plain, 4), (board[2].IdCard, board[2].Star));
        Assert.Equal(ConstCard.GetData(RuleType.Single, copier, 11)!.ActionTypeArg > 0, board[2].HasBuffType(BuffType.DebuffDmgDown));
    }

    [Fact]
    public void However_lucky_a_copy_is_it_has_no_eighth_star()
    {
        var copier = FindCard(CardActionType.Copy);
        var board = new TestBoard(
            21002,
            state => state.Player01.CardRunes[copier] = new RuneSyncData { Runes = { [(int)RuneBuffKey.rune_sp_copy_star_up] = 10_000 } },
            (Source, copier, UnitData.MaxStar),
            (Target, Plain, UnitData.MaxStar)
        );
        board.Run(1000);
        board.Drag(Source, Target);
        board.Run(1000);
        Assert.Equal((Plain, UnitData.MaxStar), (board[Source].IdCard, board[Source].Star));
    }

    [Fact]
    public void Who_plays_from_far_away_waits_less_for_the_units_to_leave()
    {
        var board = new TestBoard((Source, Plain, 3), (Target, Plain, 3));
        board.Run(1000);
        board.Player.NetworkDelay = 250;
        board.Drag(Source, Target);
        Assert.Equal((board.Tick + 200, board.Tick + 500), (board[Target].ExpireTick, board[Target].NextActiveTick));
    }

    private static int FindCard(CardActionType action) =>
        Tables.Card.Select(row => row.id_card).First(id => ConstCard.GetData(RuleType.Single, id, 11)?.ActionType == action);
}
