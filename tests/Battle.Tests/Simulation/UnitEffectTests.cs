namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

public class UnitEffectTests
{
    [Fact]
    public void Units_of_one_card_that_touch_by_an_edge_strengthen_each_other()
    {
        var idCard = FindCard(card => card.UnitBuffType == UnitBuffType.ConnectedGroupDmgBuff);
        var board = CreateBoard(idCard, 2, 5, 6, 7, 12, 14);

        var groups = board.GetUnitEnumerable().ToArray().GroupBy(unit => unit.ConnectedGroup).ToDictionary(group => group.Count());
        Assert.Equal([2, 5, 6, 7, 12], groups[5].Select(unit => unit.CellIndex));
        Assert.All(groups[5], unit => Assert.True(unit.HasSelfEnchant(BuffType.BuffDmgUp)));
        Assert.False(board.GetUnit(14)!.HasSelfEnchant(BuffType.BuffDmgUp));
    }

    [Fact]
    public void A_shield_is_spent_only_when_no_other_stops_the_debuff()
    {
        var unit = CreateBoard(11001, 7).GetUnit(7)!;
        unit.AddBuffState(BuffType.ShieldOnce, 0, 0);
        unit.AddBuffState(BuffType.ShieldImmune, 0, 1, 0, 0, false);

        Assert.False(Freeze());
        Assert.True(unit.HasBuffType(BuffType.ShieldOnce));

        unit.ClearBuff(1);
        Assert.False(Freeze());
        Assert.False(unit.HasBuffType(BuffType.ShieldOnce));

        Assert.True(Freeze());
        Assert.False(Freeze());

        bool Freeze() => unit.AddBuffState(BuffType.Freeze, 0, 4002, 0, 1000, false);
    }

    /// <summary>A drum, and honey that sticks to shots.</summary>
    [Theory]
    [InlineData(12011)]
    [InlineData(13031)]
    public void Of_equal_neighbours_the_better_one_helps_and_nobody_while_frozen(int idCard)
    {
        var board = new TestBoard((6, idCard, 3), (7, 11001, 1), (8, idCard, 1));
        var better = GetHelp();
        Freeze(6, 2000);
        var worse = GetHelp();
        Freeze(8, 1000);
        Assert.Equal((true, 0), (0 < worse && worse < better, GetHelp()));

        board.Run(2000);
        Assert.Equal(better, GetHelp());

        int GetHelp() => board[7].GetBuffValue(BuffType.BuffSpeedUp) + board[7].ProjEnchants.Sum(static card => card.EnchantProjValue);

        void Freeze(int cell, int duration)
        {
            board[cell].AddBuffState(BuffType.Freeze, 0, 4002, board.Tick, duration, true);
            board.Run(200);
        }
    }

    [Fact]
    public void Who_is_frozen_neither_aims_nor_brings_mana_nor_leaves_its_place()
    {
        var board = new TestBoard((5, 14032, 1), (9, 11006, 1));
        board.Run(1000);
        var (aim, mana) = (board[5].Token, board.Mana);
        foreach (var cell in new[] { 5, 9 })
            board[cell].AddBuffState(BuffType.Freeze, 0, 4002, board.Tick, 0, true);
        board.Run(10_000);

        Assert.Equal((aim, mana), (board[5].Token, board.Mana));
        Assert.False(GameRuleHelper.CanSwitch(board[5], board.Tick));
    }

    /// <summary>Fairies where a full row meets a full column, and mirrors with the same face in a column.</summary>
    [Theory]
    [InlineData(14011, 2, 5, 6, 7, 8, 9, 12)]
    [InlineData(15004, 2, 5, 7, 12)]
    public void Full_lines_keep_curses_off_and_only_there(int idCard, params int[] cells)
    {
        var board = CreateBoard(idCard, cells);

        Assert.Equal((false, true), (Curse(7), Curse(5)));

        bool Curse(int cell) => board.GetUnit(cell)!.AddBuffState(BuffType.DebuffSlow, 1, 0, 0, 1000, false);
    }

    [Fact]
    public void A_mirror_that_breaks_while_its_unit_gains_a_star_is_whole_again_after_it()
    {
        var board = new TestBoard((7, 14026, 2));
        board.Run(1000);
        board.Send(7, new ScheduleStarUpOnCell { StarCount = 1 });
        board.Run(200);
        board[7].AddBuffState(BuffType.DebuffSlow, 1, 0, board.Tick, 100, false);
        Assert.Equal((2, false), (board[7].Star, board[7].HasBuffType(BuffType.ShieldOnceEx)));

        board.Run(1500);
        Assert.Equal((3, true), (board[7].Star, board[7].HasBuffType(BuffType.ShieldOnceEx)));
    }

    [Fact]
    public void However_weak_a_unit_becomes_its_hits_do_some_damage()
    {
        var board = CreateBoard(11001, 7);
        var unit = board.GetUnit(7)!;
        board.AddBuff(unit.Star, 14057, BuffType.DebuffDmgDown, 12_000);
        board.DoBuffSummary();

        var damage = unit.GetCurrentAttackDamage(0, unit.ConstProj!);
        Assert.Equal((1, true), (damage, unit.GetCriticalDamage(damage, unit.ConstProj!, damage) >= 1));
    }

    [Fact]
    public void A_score_that_comes_before_its_generator_counts_once_the_rules_say_what_it_is_worth()
    {
        const BoardLogicBuffGeneratorType Kind = BoardLogicBuffGeneratorType.DmgUp;
        var board = new TestBoard((7, 11001, 1));
        board.Board.Scores.AddLogicBuffScore(Kind, 11001, true, 20);
        board.Run(100);
        Assert.Equal(0, GetBuff());

        board.Board.Scores.CreateLogicBuffGenerator(
            11001,
            new BoardLogicBuffParam
            {
                BuffGeneratorType = Kind,
                BuffTargetIsSameToIdCard = true,
                BuffScoreUnit = 10,
                BuffValue = 300,
            }
        );
        board.Run(100);
        Assert.Equal(600, GetBuff());

        int GetBuff() => board.Board.Scores.GetLogicBuffValue(BuffType.BuffDmgUp, 11001, 0, 0);
    }

    [Fact]
    public void Priestesses_that_merge_facing_opposite_ways_undo_what_they_gave_each_other()
    {
        const int priestess = 14037;
        var board = new TestBoard((0, priestess, 3), (1, priestess, 3), (3, priestess, 3), (4, priestess, 3));
        foreach (var (cell, way) in new[] { (0, Direction.Left), (1, Direction.Left), (3, Direction.Right), (4, Direction.Right) })
            board[cell].UniqueProperty = (int)way;
        board.Run(1000);
        Assert.NotEqual(0, GetBuffAfterMerge(0, 1));
        Assert.Equal(0, GetBuffAfterMerge(3, 4));

        int GetBuffAfterMerge(int source, int target)
        {
            board.Drag(source, target);
            board.Run(1000);
            return board.Board.Scores.GetLogicBuffValue(BuffType.BuffDmgUp, priestess, 0, 0);
        }
    }

    [Fact]
    public void Luck_is_lost_on_a_calm_tortoise()
    {
        var board = new TestBoard((7, 12004, 1), (8, 11001, 1));
        foreach (var cell in new[] { 7, 8 })
            board[cell].AddBuffState(BuffType.BuffCriticalRateUp, 5000, 0, board.Tick, 0, true);
        board.Run(200);

        Assert.Equal((0, true), (board[7].CriticalRate, board[8].CriticalRate >= 5000));
    }

    [Fact]
    public void The_moon_strengthens_the_units_at_its_corners_more_after_many_attacks()
    {
        var battle = CreateBattle((7, 15001), (1, 11001), (2, 11001));
        var (first, edge) = (GetBlessing(1), GetBlessing(2));
        battle.AddMob(100_000).AddBuffState(1, BuffType.Stun, 0, 0);
        battle.Step(60_000);

        Assert.Equal((0, 0), (edge, GetBlessing(2)));
        Assert.Equal((first > 0, first * 9 / 5), (true, GetBlessing(1)));

        int GetBlessing(int cell) => battle.Player.World.Board.GetUnit(cell)!.GetBuffValue(BuffType.BuffDmgUpStack);
    }

    [Fact]
    public void A_flame_that_grows_on_its_prey_begins_anew_after_a_frost()
    {
        var battle = CreateBattle((7, FindCard(static card => card.AttackType == AttackType.Inferno)));
        battle.AddMob(600_000).AddBuffState(1, BuffType.Stun, 0, 0);
        battle.Step(10_000);
        var unit = battle.Player.World.Board.GetUnit(7)!;
        Assert.NotEqual(0, unit.InfernoAttackDamage);

        unit.AddBuffState(BuffType.Freeze, 0, 4002, battle.Tick, 1000, true);
        Assert.Equal(0, unit.InfernoAttackDamage);
    }

    [Fact]
    public void Shots_of_a_unit_that_is_cursed_to_heal_do_monsters_good()
    {
        var battle = CreateBattle((7, 11001));
        battle.Player.World.Board.GetUnit(7)!.AddBuffState(BuffType.DebuffMobHeal, 500, 0);
        var mob = battle.AddMob(100_000);
        battle.Step(5000);

        Assert.True(mob.Hp > mob.GetMaxHp());
    }

    private static QuietBattle CreateBattle(params (int Cell, int IdCard)[] units)
    {
        var cards = units.Select(unit => unit.IdCard).Concat(new BattlePlan().Cards).Distinct().Take(5);
        return new QuietBattle(
            new BattlePlan { Cards = [.. cards] },
            state =>
            {
                foreach (var (cell, idCard) in units)
                    (state.Player01.World.Board.Cells[cell].IdCard, state.Player01.World.Board.Cells[cell].Star) = (idCard, 1);
            }
        );
    }

    private static int FindCard(System.Func<ConstCard, bool> match) =>
        Tables.Card.Select(row => row.id_card).First(id => ConstCard.GetData(RuleType.Single, id, 11) is { } card && match(card));

    private static BoardData CreateBoard(int idCard, params int[] cells)
    {
        var plan = new BattlePlan();
        var state = (plan with { Cards = [idCard, .. plan.Cards.Where(card => card != idCard).Take(4)] }).CreateState();
        foreach (var cell in cells)
        {
            state.Player01.World.Board.Cells[cell].IdCard = idCard;
            state.Player01.World.Board.Cells[cell].Star = 1;
            state.Player01.World.Board.Cells[cell].UniqueProperty = 1;
        }

        return new Host.Host(state).GetGameData().GetPlayer(1)!.World.Board;
    }
}
