namespace Vorn.Tiel.Model;

using Vorn.CommonData.Enum;

public sealed class NpcBotTests : ModelTest
{
    private const string Opponent = """
        {"bot":{
            "user":{"id_user":7,"nick":"Pip","level":4},
            "season":{"crown":300},
            "preset":{"tower":21001,"d01":11001,"d01_lv":5,"d02":11002,"d02_lv":6,"d03":11003,"d04":11004,"d05":11005,"m02":3,"m04":0}}}
        """;

    [Fact]
    public void An_opponent_is_what_the_server_sends_and_stays_so_when_it_sends_nothing()
    {
        var bot = new NpcBot();
        Answer("battle/bot", extraData: Opponent);
        Assert.True(Run(bot.Generate(GameMode.pvp_random, 250)));
        Answer("battle/bot", code: -5);
        Assert.False(Run(bot.Generate(GameMode.pvp_random, 900)));

        Assert.Equal((7, "Pip", 4, 250), (bot.UserId, bot.nick, bot.level.Value, bot.Crown));
        Assert.Equal((21001, 1), (bot.towerId, bot.towerLevel));
        Assert.Equal([new(11001, 5), new(11002, 6), new(11003, 0), new(11004, 0), new(11005, 0)], bot.cardList);
        Assert.Equal([new(2, 3)], bot.masteries);
    }
}
