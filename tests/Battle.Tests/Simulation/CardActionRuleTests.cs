namespace Vorn.Tiel.Host.Tests.Simulation;

using Vorn.Tiel.Host.Utils;

/// <summary>Which units an action may touch, and when.</summary>
public sealed class CardActionRuleTests
{
    private const int StarGiver = 14035;

    [Theory]
    [InlineData(11001, 3, 11001, 3, true)]
    [InlineData(11001, 3, 11002, 3, false)]
    [InlineData(11001, 7, 11001, 7, false)]
    [InlineData(StarGiver, 7, StarGiver, 6, true)]
    [InlineData(StarGiver, 7, StarGiver, 7, true)]
    [InlineData(11001, 7, StarGiver, 7, false)]
    public void Units_merge_within_their_group_and_at_full_stars_only_into_a_giver(int src, int srcStar, int tgt, int tgtStar, bool can)
    {
        var board = new TestBoard((6, src, srcStar), (7, tgt, tgtStar));
        board.Run(100);
        Assert.Equal(can, GameRuleHelper.CanCombine(board[6], board[7], board.Tick));
    }

    /// <param name="nextActive">When the planned change comes, or came, from now.</param>
    /// <param name="inactive">When the unit stops to be active, from now; none if it does not.</param>
    /// <param name="canChange">Whether anything may change it.</param>
    /// <param name="canCopy">Whether it may be copied, which is stricter.</param>
    [Theory]
    [InlineData(-100, 200, true, true)]
    [InlineData(-99, 299, false, false)]
    [InlineData(50, 300, true, true)]
    [InlineData(50, null, true, false)]
    public void A_unit_close_to_its_change_is_left_alone(int nextActive, int? inactive, bool canChange, bool canCopy)
    {
        var board = new TestBoard((7, 11001, 3));
        board.Run(1000);
        var record = board[7].BeginChange();
        record.NextActiveTick = board.Tick + nextActive;
        record.InactiveTick = inactive == null ? 0 : board.Tick + inactive.Value;

        Assert.Equal(canChange, GameRuleHelper.CanKillUnit(board[7], board.Tick));
        Assert.Equal(canCopy, GameRuleHelper.CanCopy(board[7], board.Tick));
    }
}
