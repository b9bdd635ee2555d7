namespace Vorn.Tiel.Server;

using System.Threading.Tasks;

public sealed class MatchTests : ServerTest
{
    [Fact]
    public void Two_players_are_matched_and_play_each_other_to_the_end()
    {
        var (one, other) = (Enter("one"), Enter("other"));
        var (first, second) = (one.Match(), other.Match());
        var (host, otherHost) = (Run(first), Run(second));
        Assert.Equal(host.BattleId, otherHost.BattleId);

        Run(Task.WhenAll(one.Play(host), other.Play(otherHost, endurance: 40_000)), 120);
        Assert.Equal((one.Id, one.Id), (GetWinner(one), GetWinner(other)));

        static int GetWinner(Visitor player) => player.Game.ExtGameData!.GetSyncData().Winner;
    }
}
