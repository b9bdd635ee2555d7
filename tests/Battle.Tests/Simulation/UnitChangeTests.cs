namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Linq;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

public sealed class UnitChangeTests
{
    private const int Plain = 11001;
    private const int Other = 11002;

    /// <summary>An event that hits the unit on cell 7, its card and stars before, and what stands there a second later.</summary>
    public static readonly TheoryData<string, IMessage, int, int, bool> Events = new()
    {
        {
            "two stars more stop at seven",
            new ScheduleStarUpOnCell { StarCount = 2 },
            6,
            7,
            true
        },
        { "a star less", new ScheduleSniperQueenReduceStar(), 3, 2, true },
        { "the last star kills", new ScheduleSniperQueenReduceStar(), 1, 0, false },
        { "death", new ScheduleSniperQueenKillUnit(), 7, 0, false },
        {
            "stars that wander here",
            new ScheduleStarChangeTargetInstance { IncStarCnt = 3 },
            2,
            5,
            true
        },
        {
            "stars that wander away",
            new ScheduleStarChangeTargetInstance { IncStarCnt = -2 },
            5,
            3,
            true
        },
    };

    [Theory]
    [MemberData(nameof(Events))]
    public void A_unit_keeps_its_card_and_itself_through_a_change_of_stars(string what, IMessage message, int star, int later, bool lives)
    {
        var board = new TestBoard((7, Plain, star));
        var instanceId = board[7].InstanceId;
        board.Send(7, message);
        board.Run(1000);

        Assert.True((lives ? Plain : 0, later, lives ? instanceId : 0) == (board[7].IdCard, board[7].Star, board[7].InstanceId), what);
    }

    [Theory]
    [InlineData(7, 3, 4, 4)]
    [InlineData(7, 1, 2, 2)]
    [InlineData(8, 1, 5, 5)]
    public void A_card_thrown_at_a_cell_combines_to_the_average_star_or_comes_itself(int cell, int star, int thrownStar, int later)
    {
        var board = new TestBoard((7, Plain, star));
        board.Send(
            new SchedulePurpleHeartKingCombine
            {
                CellIndex = cell,
                SrcIdCard = Other,
                SrcStar = thrownStar,
            }
        );
        board.Run(1000);

        Assert.Equal(later, board[cell].Star);
        Assert.True(cell == 7 || board[cell].IdCard == Other);
    }

    [Theory]
    [InlineData(GrowUpType.Normal, 1, 2)]
    [InlineData(GrowUpType.RandomGrowOrDecay, 7, 6)]
    [InlineData(GrowUpType.RandomSameStar, 3, 3)]
    [InlineData(GrowUpType.GrowSameCard, 5, 6)]
    public void A_growing_unit_turns_into_what_its_card_says(GrowUpType type, int star, int grownStar)
    {
        var idCard = FindCard(card => card.SummonActionType == SummonActionType.GrowUpUnit && card.GrowUpType == type);
        var board = new TestBoard((7, idCard, star));
        board.Run(board[7].GrowUpTime + 500);

        Assert.Equal(grownStar, board[7].Star);
        Assert.Equal(UnitStateReason.GrowUp, (UnitStateReason)board[7].GetSyncData().StateReason);
        if (type is GrowUpType.GrowSameCard or GrowUpType.RandomSameStar)
            Assert.Equal(type == GrowUpType.GrowSameCard, board[7].IdCard == idCard);
    }

    [Fact]
    public void A_slowed_unit_grows_up_faster()
    {
        const int larva = 13009;
        var board = new TestBoard((5, larva, 1), (9, larva, 1));
        board[9].AddBuffState(BuffType.DebuffSlow, 5000, 0, board.Tick, 0, true);
        var growth = board[5].GrowUpTime;
        board.Run(6000);

        Assert.Equal((growth - 6000, growth - 9000), (board[5].GrowUpTime, board[9].GrowUpTime));
    }

    [Fact]
    public void Whose_rune_gives_it_stars_keeps_what_it_has_grown()
    {
        const int clock = 12012;
        var board = new TestBoard(
            21002,
            state => state.Player01.CardRunes[clock] = new RuneSyncData { Runes = { [(int)RuneBuffKey.rune_sp_star_up_time] = 5000 } },
            (7, clock, 1)
        );
        board.Run(4000);
        var grown = board[7].DamageByTime;
        board.Run(4000);

        Assert.Equal((2, true), (board[7].Star, board[7].DamageByTime > grown));
    }

    [Fact]
    public void A_stone_is_born_again_as_often_as_it_may_and_ends_as_a_worthless_card()
    {
        var idCard = FindCard(card => card.GrowUpType == GrowUpType.SameStarStone);
        var board = new TestBoard((7, idCard, 3));
        var births = 0;
        for (; board[7].IdCard == idCard; births++)
            board.Run(board[7].GrowUpTime + 500);

        Assert.Equal(ConstCard.GetData(RuleType.Single, idCard, 11)!.GrowUpArg + 1, births);
        Assert.Equal((ConstCommon.janus_cube_summon_unit, 3), (board[7].IdCard, board[7].Star));
    }

    [Fact]
    public void Where_units_lose_stars_with_time_another_card_follows()
    {
        var board = new TestBoard(21002, state => state.StarDownOverTime = 5000, (7, Plain, 2));
        board.Run(6000);
        Assert.NotEqual(Plain, board[7].IdCard);
        Assert.Equal(1, board[7].Star);

        board.Run(6000);
        Assert.True(board[7].IsEmpty());
    }

    [Fact]
    public void A_bomb_on_a_unit_ticks_on_through_its_growth()
    {
        var idCard = FindCard(card => card.GrowUpType == GrowUpType.GrowSameCard);
        var growth = ConstLookup.Card(RuleType.Pvp, idCard, ConstCard.DefaultLv)!.PrepareTime;
        var board = new TestBoard(21002, state => state.DeathOverTime = growth + 6000, (7, idCard, 1));
        board[7].BeginChange().NextDeathOverTimeTick = board.Tick + 300;
        board.Run(growth + 5000);
        Assert.Equal((idCard, 2), (board[7].IdCard, board[7].Star));

        board.Run(2000);
        Assert.True(board[7].IsEmpty());
    }

    [Fact]
    public void Mana_comes_with_lost_stars_and_burns_only_in_a_merge_with_another_card()
    {
        var producer = FindCard(card => card.ExpireActionType == ExpireActionType.IncreaseMana);
        var board = new TestBoard((6, producer, 2), (7, producer, 2), (8, Plain, 3));
        var perStar = board[7].UnitConstCard!.ExpireActions[0].ExpireActionProduceMana;
        foreach (var cell in new[] { 6, 8 })
            board[cell].AddBuffState(BuffType.DebuffManaBurn, 5, 0, board.Tick, 0, true);

        Assert.Equal(4 * perStar, Gain(() => board.Rule.UnitExpireActionOnCombine(board.Player, board[6], board[7], board.Tick)));
        Assert.Equal(2 * perStar - 15, Gain(() => board.Rule.UnitExpireActionOnCombine(board.Player, board[7], board[8], board.Tick)));
        Assert.Equal(perStar - 5, Gain(() => board.Rule.UnitExpireActionOnDecreaseStar(board.Player, board[6], board.Tick, 1)));

        board.Player.World.GetSyncData().Mana = 3;
        Assert.Equal(-3, Gain(() => board.Rule.UnitExpireActionOnDecreaseStar(board.Player, board[8], board.Tick, 1)));

        int Gain(Action act)
        {
            var mana = board.Mana;
            act();
            return board.Mana - mana;
        }
    }

    /// <summary>As raid bosses strike.</summary>
    [Theory]
    [InlineData(ScheduleTransformType.Row, 1, 1, new[] { 5, 6, 7, 8, 9 })]
    [InlineData(ScheduleTransformType.Column, 1, 2, new[] { 1, 2, 6, 7, 11, 12 })]
    public void A_blow_at_rows_or_columns_hits_all_who_stand_there_and_nobody_else(ScheduleTransformType lines, int min, int max, int[] hit)
    {
        var board = new TestBoard([.. Enumerable.Range(0, BoardData.CellCount).Select(static cell => (cell, Plain, 3))]);
        board.Send(
            new ScheduleSetUnitBuffOnBoard
            {
                TargetType = (int)lines,
                Min = min,
                Max = max,
                BuffType = (int)BuffType.Freeze,
                BuffDuration = 5000,
            }
        );
        board.Run(200);

        Assert.Equal(hit, Enumerable.Range(0, BoardData.CellCount).Where(cell => board[cell].HasBuffType(BuffType.Freeze)));
    }

    [Fact]
    public void Who_is_turned_into_another_card_pays_its_debt()
    {
        var board = new TestBoard(21002, static state => state.Player01.World.Mana = 100, (7, Plain, 3));
        board[7].AddBuffState(BuffType.DebuffManaBurn, 5, 0, board.Tick, 0, true);
        var mana = board.Mana;
        board.Send(new ScheduleUnitTransform { CellIndex = 7, IdCard = Other });
        board.Run(1000);

        Assert.Equal((Other, mana - 3 * 5), (board[7].IdCard, board.Mana));
    }

    private static int FindCard(Func<ConstCard, bool> match) =>
        Tables.Card.Select(row => row.id_card).First(id => ConstCard.GetData(RuleType.Single, id, 11) is { } card && match(card));
}
