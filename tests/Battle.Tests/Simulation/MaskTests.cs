namespace Vorn.Tiel.Host.Tests.Simulation;

using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>The mask of a tower lies on the unit of cell 6. All have two stars but the one on cell 1.</summary>
public sealed class MaskTests
{
    private const int Plain = 11001;
    private const int Other = 11002;
    private const int SpiralStar = 13017;

    private readonly TestBoard board = new(24009, null, (1, Other, 3), (6, Plain, 2), (7, Other, 2), (8, Other, 2), (12, SpiralStar, 2));
    private readonly KeikaMaskData mask;

    public MaskTests()
    {
        mask = board.Player.World.Tower.GetKeikaMask(1)!;
        board.Rule.Masks.ProcessKeikaMaskOnSummonCard(board.Player, board[6]);
        board.Run(500);
    }

    [Fact]
    public void A_mask_rises_as_it_goes_to_an_equal_neighbour_who_has_not_worn_it()
    {
        Assert.Equal((6, 1), (mask.BindCellIndex, mask.Level));
        Assert.Equal((6, 1), HandOn(6, 1)); // has other stars
        Assert.Equal((6, 1), HandOn(6, 8)); // is no neighbour
        Assert.Equal((7, 2), HandOn(6, 7));
        Assert.Equal((7, 2), HandOn(7, 6)); // has worn it
        Assert.Equal((8, 3), HandOn(7, 8));
    }

    [Fact]
    public void A_mask_waits_for_what_its_unit_turns_into_and_leaves_a_dying_one()
    {
        board.Send(new ScheduleUnitTransform { CellIndex = 6, IdCard = 11003 });
        board.Run(2000);
        Assert.Equal((11003, 6), (board[6].IdCard, mask.BindCellIndex));

        board.Send(6, new ScheduleSniperQueenKillUnit());
        board.Run(2000);
        Assert.Contains(mask.BindCellIndex, new[] { 1, 7, 8, 12 });
    }

    [Fact]
    public void Who_wears_a_mask_neither_moves_nor_gains_stars_from_others()
    {
        Assert.False(GameRuleHelper.CanSwitch(board[6], board.Tick));
        board.Drag(12, 6);
        Assert.Equal((-75080, 2), (board.Refusal, board[6].Star));
    }

    [Fact]
    public void A_mask_at_its_highest_level_brings_the_tower_another_one()
    {
        var tower = board.Player.World.Tower;
        foreach (var (source, target) in new[] { (6, 7), (7, 8), (8, 12) })
            HandOn(source, target);
        Assert.Equal((4, 1), (mask.Level, tower.KeikaMaskCount));

        board.Rule.SummonCardByCard(board.Player, 13, Plain, 2, board.Tick + 300, 0);
        board.Run(500);
        HandOn(12, 13);
        board.Run(500);
        Assert.Equal((5, 2), (mask.Level, tower.KeikaMaskCount));
    }

    private (int Cell, int Level) HandOn(int source, int target)
    {
        Assert.True(board.Rule.Masks.TryInterceptCardAction(board.Player, board[source], board[target]));
        board.Run(500);
        return (mask.BindCellIndex, mask.Level);
    }
}
