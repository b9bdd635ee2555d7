namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Table;

/// <summary>Decks that modes keep apart from the player's own.</summary>
public sealed class DeckSettingTests : ModelTest
{
    private readonly SeasonScheduleModel season;

    public DeckSettingTests()
    {
        season = new SeasonScheduleModel(Records, Tables, Time);
        Tell($$"""{"season":{"p|999":{} },"season_schedule":{"season":999,"start_dateline":{{Now}},"next_dateline":{{Now + 1000}} } }""");
    }

    public override void Dispose()
    {
        season.Dispose();
        base.Dispose();
    }

    [Fact]
    public void The_deck_for_training_is_remembered_with_its_levels()
    {
        var cache = new TrainingDeckServerCacheData();
        using (var first = new TrainingDeckSettingPresenterModel(Tables, cache, season))
        {
            Assert.Equal((9, 0, 0), (first.DefaultLevel.CurrentValue, first.NormalRuneLevel, first.SelectTowerId));
            Assert.DoesNotContain(first.AllCards, static card => card.IsActiveSpecialRune.Value);
            first.RequestModifyDefaultLevel(1);
            first.RequestModifySpecialRuneLevel(2);
            Assert.Contains(first.AllCards, static card => card.IsActiveSpecialRune.Value);
            var champion = first.AllCards.First(card => Tables.GetCardGrade(card.Id) == ECardGrade.Champion);
            Assert.InRange(champion.Level.Value, 2, 15); // where its grade begins
            Assert.All(first.GetRunes(champion), static rune => Assert.InRange(rune.Level.Value, 0, 2));
            first.MasteryAccessor.IncreasePoint(1, 16);
            first.OnResult.OnNext(new(ECardSettingResult.Select, 7, [1, 2, 3, 4, 5], first.MasteryAccessor, 0, 2));
        }

        using var next = new TrainingDeckSettingPresenterModel(Tables, cache, season);
        Assert.Equal((1, 2, 7), (next.DefaultLevel.CurrentValue, next.SpecialRuneLevel, next.SelectTowerId));
        Assert.Equal([1, 2, 3, 4, 5], next.SelectUnitIds);
        Assert.Equal(1, next.MasteryAccessor.TotalPoint.CurrentValue);
    }

    [Fact]
    public void A_drawn_deck_is_whole_keeps_what_is_fixed_and_has_one_champion_at_most()
    {
        using var challenges = new ChallengeModel(Records, Cache, Tables, new UserInfo(Records, Tables), season, Time);
        var cards = Tables.GetTable<TableCard>();
        foreach (var info in challenges.ChallengeInfos)
        {
            var lending = Create(challenges, info.Id);
            var draft = new DeckDraft(lending, cards);
            var kept = lending.AllCards.FirstOrDefault(card => draft.IsFixed(card) && card.IsUnit(cards));
            if (kept != null)
                draft.PutUnit(kept, 2);
            for (var seed = 0; seed < 20 && lending.AllCards.Count > 0; seed++)
            {
                draft.Draw(new RandomEngine(seed));
                Assert.True(draft.IsComplete);
                Assert.Equal(5, draft.Units.Distinct().Count());
                Assert.InRange(draft.Units.Count(card => card!.IsChampion(cards)), 0, 1);
                Assert.Equal(kept != null, draft.IsFixed(draft.Units[2]));
            }
        }
    }

    [Theory]
    [InlineData(15003, 2, false)] // takes the other champion's place
    [InlineData(15003, 4, true)]
    [InlineData(15001, 4, false)] // only changes places
    [InlineData(14014, 4, false)]
    public void A_second_champion_finds_no_place(int cardId, int place, bool isRefused)
    {
        CardInfo?[] deck = [new(11001, 1, 0, false), null, new(15001, 9, 0, false), new(12009, 3, 0, false), new(13018, 5, 0, false)];
        Assert.Equal(isRefused, deck.HasOtherChampion(new CardInfo(cardId, 9, 0, false), place, Tables.GetTable<TableCard>()));
    }

    [Fact]
    public void A_challenge_lends_a_card_and_keeps_others_out()
    {
        using var challenges = new ChallengeModel(Records, Cache, Tables, new UserInfo(Records, Tables), season, Time);
        var lending = Create(challenges, 1);
        var lent = lending.AllCards.Single(card => card.Id == lending.ImmutableCardIds.First());
        Assert.Equal((13, true), (lent.Level.Value, lending.AllCards.Count > 10));
        Assert.All(lending.GetRunes(lent), static rune => Assert.Contains(rune.Level.Value, (int[])[0, 5, 8]));
        Assert.Throws<NotSupportedException>(() => lending.RequestModifyDefaultLevel(3));
    }

    private ICardSettingPresenterModel Create(ChallengeModel challenges, int id) =>
        new ChallengeDeckSettingPresenterModelFactory(
            Tables,
            new PresetModel(Records, Tables, new UserInfo(Records, Tables)),
            season
        ).Create(challenges.ChallengeInfos.First(info => info.Id == id));
}
