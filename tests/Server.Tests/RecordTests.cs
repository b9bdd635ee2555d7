namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;

/// <summary>Players were written down before the server knew their records by name. They must stay as they are.</summary>
public sealed class RecordTests
{
    private const string Saved = """
        {
            "session": null,
            "last_call": null,
            "records": {
                "user": {"id_user": 7, "nick": "Eva", "gold": 100, "emote": "4;2"},
                "coin": {"gem": {"free": 30}},
                "card": {"p|11001": {"lv": 3, "cnt": 9}, "p|21001": {"lv": 1, "cnt": 0}},
                "vbox": {"unlock_slot": 2, "id_item_1": 5, "id_item_2": 6, "unlock_1": 1, "unlock_2": 0},
                "shop_counter": {"p|daily|70001|86400": {"product_cnt": 2}},
                "season_counter": {"event_burst:1": 4},
                "list_mail": {"@load": [{"id_mail": 1, "received": 0, "custom_title": "Hi"}, {"id_mail": 2, "received": 1}]}
            },
            "notes": {"last": {"id_mail": 2}, "gold_gifts": {"3": 1}}
        }
        """;

    private readonly Player player = Read(Saved);

    [Fact]
    public void Saved_players_read_as_they_were_written()
    {
        Assert.Equal((7, "Eva", 100, 30), (player.Id, player.Nick, player.User.Gold, player.Coin.Gem.Free));
        Assert.Equal([4, 2], player.User.Emoticons);
        Assert.Equal([(11001, 3), (21001, 1)], player.Cards.Keys.Select(id => (id, player.Cards[id].Level)));
        Assert.Equal(
            (5, true, 6, false),
            (player.VBox.Boxes[1].Id, player.VBox.Boxes[1].Unlocked, player.VBox.Boxes[2].Id, player.VBox.Boxes[2].Unlocked)
        );
        Assert.Equal((2, 4), (player.ShopCounters[("daily", 70001, 86400)].ProductCount, player.EventBursts[1]));
        Assert.Equal([("Hi", false), ("", true)], player.Mails.Select(mail => (mail.CustomTitle, mail.Received)));
        Assert.Equal((2, 1, 0), (player.Notes.LastMailId, player.Notes.GoldGifts[3], player.Notes.GoldGifts[4]));
        Assert.Equal((false, 0), (player.Cards[11002].Exists, player.Cards[11002].Level));
        Assert.True(player.Mend());
        Assert.False(player.IsChanged);
        Assert.Equal(VornJsonMapper.ToObject(Saved)!.ToJson(), player.ToJson().ToJson());
    }

    [Fact]
    public void What_is_written_is_kept_and_told()
    {
        player.Answer = new ApiAnswer();
        player.User.Gold -= 1;
        player.Cards[11002].Level = 1;
        player.VBox.Boxes[2].Unlocked = true;
        player.Mails[0].Received = true;
        player.Mails.Drop(player.Mails[1]);
        player.Mails.Put(new() { MailId = 3, CustomTitle = "Ho" });
        player.Mails.Put(new() { MailId = 3, Received = true });
        player.Notes.GoldGifts[4]++;

        Assert.Equal(
            """
            {"user":{"gold":99},"card":{"p|11002":{"lv":1}},"vbox":{"unlock_2":1},"list_mail":{
            "@update":[{"id_mail":1,"received":1,"custom_title":"Hi"},{"id_mail":3,"received":1}],
            "@delete":[{"id_mail":2}],
            "@insert":[{"id_mail":3,"custom_title":"Ho"}]}}
            """.ReplaceLineEndings(""),
            player.Answer.Data.ToJson()
        );
        var again = Read(player.ToJson().ToJson());
        Assert.Equal((99, 1, true, 1), (again.User.Gold, again.Cards[11002].Level, again.VBox.Boxes[2].Unlocked, again.Notes.GoldGifts[4]));
        Assert.Equal([(1, "Hi", true), (3, "Ho", true)], again.Mails.Select(mail => (mail.MailId, mail.CustomTitle, mail.Received)));
        Assert.True(player.IsChanged);
    }

    private static Player Read(string file) => Player.Read(7, VornJsonMapper.ToObject(file)!, Random.Shared);
}
