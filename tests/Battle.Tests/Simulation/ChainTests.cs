namespace Vorn.Tiel.Host.Tests.Simulation;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Lockstep;

public class ChainTests
{
    private const int Fire = 14019;
    private const int Monk = 14017;

    [Theory]
    [InlineData(2, Direction.Down)]
    [InlineData(12, Direction.Up)]
    public void A_fire_beside_a_line_of_fires_takes_nothing_from_the_monk_whom_the_line_feeds(int cell, Direction direction)
    {
        var battle = new QuietBattle(new BattlePlan { Cards = [Monk, Fire, SideBySide.Blank, 11099, 11019] });
        Place(8, Monk, 1, 0);
        Place(7, Fire, 1, Direction.Right);
        Place(6, Fire, 2, Direction.Right);
        Place(5, Fire, 2, Direction.Right);
        battle.Step(500);
        var monk = battle.Player.World.Board.GetUnit(8)!;
        var fed = monk.ChainBuffValue;

        Place(cell, Fire, 1, direction);
        battle.Step(500);
        Assert.Equal(fed, monk.ChainBuffValue);

        void Place(int at, int card, int star, Direction looks)
        {
            battle.Rule.SummonCardByCard(battle.Player, at, card, star, battle.Tick + 100, 0);
            battle.Player.World.Board.GetCells(at)!.GetSyncData().NextUniqueProperty = (int)looks;
        }
    }
}
