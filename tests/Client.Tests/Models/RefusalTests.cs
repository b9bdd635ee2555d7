namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using System.Threading.Tasks;

public sealed class RefusalTests : ModelTest
{
    [Theory]
    [InlineData("cards for onyx")]
    [InlineData("the best clans")]
    [InlineData("the clans' race")]
    public void Whoever_is_refused_several_times_for_one_tap_is_told_once(string wish)
    {
        foreach (var path in new[] { "card/exchangeToOnyx", "clan/ranking/chart", "clan/racetrack/rank" })
            Answer(path, code: -10401);
        using var exchanger = new CardExchanger();
        using var clans = new ClanRankModel();
        using var race = new RaceTrackClanRankingModel(Time);
        Func<Task> ask = wish switch
        {
            "cards for onyx" => () => exchanger.RequestExchangeToOnyx(11001),
            "the best clans" => clans.RequestRank,
            _ => race.RequestRank,
        };

        var task = ask();
        RunUntil(() => task.IsCompleted);

        Assert.True(Asked.Count() > 2);
        Assert.Equal(["code -10401"], Told);
    }
}
