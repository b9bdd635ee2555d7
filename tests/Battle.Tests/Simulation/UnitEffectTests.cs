namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;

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
        }

        return new Host.Host(state).GetGameData().GetPlayer(1)!.World.Board;
    }
}
