namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;

public sealed class PresetTests : ModelTest
{
    private const int Deck = 1;
    private readonly PresetModel model;
    private readonly List<string> heard = [];

    public PresetTests()
    {
        model = new PresetModel(Records, Tables, new UserInfo(Records, Tables));
        var early = model.GetCardInfo(11005); // before anybody knows of the player's cards
        model.OnUpdateDeck.Subscribe(_ => heard.Add("deck"));
        model.OnAddCard.Subscribe(card => heard.Add($"card {card.Id}"));
        Tell(
            """
            {"user":{"id_user":7,"level":13,"id_preset":1},
            "card":{"p|11001":{"lv":1,"cnt":5},"p|11002":{"lv":2,"cnt":0},"p|11095":{"lv":1,"cnt":0}},
            "preset":{"p|1":{"tower":21001,"d01":11001,"d02":11002,"d03":11003,"d04":11004,"d05":11005,"m01":2},
                      "p|2":{"tower":21003,"d01":11001,"d02":11002,"d03":11003,"d04":11004,"d05":11005}},
            "rune":{}}
            """
        );
        Assert.True(model.IsInitialized.CurrentValue);
        Assert.Equal(1, early.Level.Value);
        Assert.Equal(["deck", "deck"], heard); // what is in them, and which is chosen
        heard.Clear();
    }

    private string Units => string.Join(' ', model.GetCardIdPreset(Deck)!.UnitCardIds);

    public override void Dispose()
    {
        model.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_card_that_is_in_the_deck_changes_places_and_the_server_hears_only_of_differences()
    {
        model.RequestChangeDeckUnit(Deck, 1, 11004);
        model.RequestChangeDeckUnit(Deck, 0, 12001);
        Assert.Equal("12001 11004 11003 11002 11005", Units);
        Assert.True(model.IsCardInDeck(12001) && !model.IsCardInDeck(11001));
        model.GetMasteryAccessor(Deck)!.IncreasePoint(1, 10);
        Run(model.RequestSync());
        Assert.Equal(
            ["""preset/sync {"preset_sync":{"id_preset":1,"preset":{"p|1":{"d01":12001,"d02":11004,"d04":11002,"m01":3}}}}"""],
            Asked
        );
        Assert.Equal(["deck", "deck"], heard);

        model.RequestChangePresetId(2);
        Run(model.RequestSync());
        Assert.Contains("\"id_preset\":2", Asked.Last());
        var count = Asked.Count();
        Run(model.RequestSync());
        Assert.Equal(count, Asked.Count());
    }

    [Fact]
    public void A_refused_deck_gives_way_to_the_servers_and_later_changes_are_told()
    {
        Answer("preset/sync", code: -1);
        model.RequestChangeDeckTower(Deck, 21003);
        model.RequestChangePresetId(2);
        Run(model.RequestSync());
        Assert.Equal((21001, Deck), (model.GetCardIdPreset(Deck)!.TowerCardId, model.SelectDeckId.CurrentValue));

        Answer("preset/sync");
        Run(model.RequestSync());
        Assert.Single(Asked);
        model.RequestChangeDeckUnit(Deck, 0, 12001);
        Run(model.RequestSync());
        Assert.EndsWith("""{"id_preset":1,"preset":{"p|1":{"d01":12001}}}}""", Asked.Last());
    }

    [Fact]
    public void Whatever_changes_while_the_server_answers_is_told_next()
    {
        model.RequestChangeDeckTower(Deck, 21003);
        Answer("preset/sync", """{"preset":{"p|1":{"tower":21003}}}""");
        var sync = model.RequestSync();
        model.RequestChangePresetId(2); // while the answer is on its way
        Run(sync);
        Run(model.RequestSync());
        Assert.Equal([1, 2], Asked.Select(static call => call.Contains("\"id_preset\":2") ? 2 : 1));

        model.RequestChangeDeckTower(Deck, 21001);
        Tell("""{"preset":{"p|1":{"d01":11009}}}"""); // from another device
        Run(model.RequestSync());
        Assert.Equal(2, Asked.Count());
        Assert.Equal(21003, model.GetCardIdPreset(Deck)!.TowerCardId);
    }

    [Fact]
    public void A_card_stays_the_same_object_when_the_player_gets_it()
    {
        Assert.Equal([11001, 11002], model.OwnedCardInfos.Select(static card => card.Id)); // the third one isn't for players
        var card = model.GetCardInfo(14002);
        Assert.Equal(9, card.Level.Value);
        Assert.False(model.IsOwnedCard(14002) || model.HasMaxLevelHighGradeCard.CurrentValue);

        Tell("""{"card":{"p|14002":{"lv":15,"cnt":3}},"rune":{"p|3197":{"id_card":14002,"lv":1,"cnt":0}}}""");
        Assert.Same(card, model.OwnedCardInfos.Last());
        Assert.True(model.IsNewCard(14002) && card.IsActiveSpecialRune.Value && model.HasMaxLevelHighGradeCard.CurrentValue);
        Assert.Equal(["card 14002"], heard);

        Tell("""{"card":{"p|14002":{"lv":15,"cnt":4}}}""");
        Assert.Equal(4, card.Count.Value);
        Assert.False(model.IsNewCard(14002));
    }

    [Fact]
    public void A_card_shows_its_special_rune_also_when_the_rune_came_first()
    {
        Tell("""{"rune":{"p|3197":{"id_card":14002,"lv":0,"cnt":1}}}""");
        Tell("""{"card":{"p|14002":{"lv":9,"cnt":1}}}""");
        Tell("""{"rune":{"p|3197":{"lv":1,"cnt":0}}}""");
        Assert.True(model.GetCardInfo(14002).IsActiveSpecialRune.Value);
    }

    [Fact]
    public void Points_fill_line_after_line_and_move_within_a_full_one()
    {
        var masteries = model.GetMasteryAccessor(Deck)!;
        int[] firstLine = [.. Line(1)];
        int[] secondLine = [.. Line(2)];
        Assert.Equal(EIncreasePointResult.NotYetPrevLineComplete, masteries.IncreasePoint(secondLine[0], 10));
        Assert.Equal(EIncreasePointResult.Success, masteries.IncreasePoint(firstLine[0], 10));
        Assert.Equal(EIncreasePointResult.OverMaxPoint, masteries.IncreasePoint(firstLine[0], 10));
        Assert.Equal(EIncreasePointResult.Success, masteries.IncreasePoint(firstLine[1], 10)); // from the first one
        Assert.Equal(EIncreasePointResult.InsufficientPoint, masteries.IncreasePoint(secondLine[0], 0));
        Assert.Equal(EIncreasePointResult.Success, masteries.IncreasePoint(secondLine[0], 1));
        Assert.Equal("2 1 0 1 0", Points());

        // Twelve points for one who has reached level 13.
        model.RequestChangeMasteries(Deck, [.. masteries.GetMasteries()]);
        masteries.SetMasteries(
            Enumerable
                .Range(1, 9)
                .Select(line =>
                    (
                        Line(line).First(),
                        line == 9 ? 4
                        : line % 2 == 1 ? 3
                        : 1
                    )
                ),
            12
        );
        Assert.Equal(12, masteries.TotalPoint.CurrentValue);
        Assert.Equal(
            [3, 1, 3, 1, 3, 1, 0, 0, 0],
            Enumerable.Range(1, 9).Select(line => masteries.GetMastery(Line(line).First())!.Point.CurrentValue)
        );

        IEnumerable<int> Line(int line) => masteries.GetMasteries().Where(m => m.TcMastery.line == line).Select(static m => m.Id);
        string Points() => string.Join(' ', masteries.GetMasteries().Take(5).Select(static m => m.Point.CurrentValue));
    }

    private void Run(Task task) => RunUntil(() => task.IsCompleted);
}
