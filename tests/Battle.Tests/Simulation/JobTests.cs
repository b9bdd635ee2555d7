namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Linq;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

public class JobTests
{
    [Fact]
    public void A_mana_job_pays_its_rune_once_for_every_star()
    {
        const int IdCard = 11006;
        var plain = CreateBattle(IdCard, 1);
        var withRune = CreateBattle(IdCard, 1, (RuneBuffKey.rune_sp_interval_mana_add, 7));
        var before = plain.Player.World.Mana;

        var paid = new[] { 1, 2, 3, 4 }.Select(_ =>
        {
            plain.Step(5000);
            withRune.Step(5000);
            return withRune.Player.World.Mana - plain.Player.World.Mana;
        });

        Assert.Equal([7, 14, 14, 14], paid);
        Assert.True(plain.Player.World.Mana > before);
    }

    [Theory]
    [InlineData(1, 4)]
    [InlineData(15, 0)]
    public void A_unit_may_summon_so_many_others_and_counts_only_those_that_found_room(int units, int successes)
    {
        var battle = CreateBattle(14062, units);
        battle.Step(120_000);

        var board = battle.Player.World.Board;
        Assert.Equal(successes, board.GetUnit(0)!.SuccessJobCount);
        Assert.True(board.GetUnitEnumerable().ToArray().Count(unit => unit.IdCard != 0) >= units + successes);
    }

    [Fact]
    public void However_fast_a_well_is_clients_ahead_of_the_host_hear_of_each_wish_before_the_next()
    {
        var battle = CreateBattle(14062, 1, (RuneBuffKey.rune_interval_down, 9999));
        var well = battle.Player.World.Board.GetUnit(0)!;
        var wishes = new int[5];
        while (well.SuccessJobCount < 4 && battle.Tick < 60_000)
        {
            battle.Step();
            wishes[well.SuccessJobCount] = battle.Tick;
        }

        Assert.Equal([500, 500, 500], new[] { 1, 2, 3 }.Select(wish => wishes[wish] - wishes[wish - 1]));
    }

    [Fact]
    public void A_well_that_changes_places_saves_its_wish()
    {
        var board = new TestBoard((6, 12016, 2), (7, 14062, 2));
        board.Run(board[7].GetNextJobTick(0) - 200 - board.Tick);
        board.Drag(6, 7);
        board.Run(2000);

        Assert.Equal((14062, 0), (board[6].IdCard, board[6].SuccessJobCount));
        Assert.Equal(2, board.Board.GetUnitEnumerable().ToArray().Count(static unit => !unit.IsEmpty()));
    }

    private static QuietBattle CreateBattle(int idCard, int units, params (RuneBuffKey Key, int Value)[] runes) =>
        new(
            new BattlePlan { Cards = [idCard, 11007, 11008, 11009, 13015] },
            state =>
            {
                var player = state.Player01;
                for (var i = 0; i < units; i++)
                    (player.World.Board.Cells[i].IdCard, player.World.Board.Cells[i].Star) = (idCard, 2);
                player.CardRunes[idCard] = new RuneSyncData();
                foreach (var (key, value) in runes)
                    player.CardRunes[idCard].Runes.Add((int)key, value);
            }
        );
}
