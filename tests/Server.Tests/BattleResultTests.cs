namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>What battles bring, and what they cost.</summary>
public sealed class BattleResultTests : ServerTest
{
    private int battles;

    [Fact]
    public void Battles_bring_boxes_while_there_is_room_and_gold_while_there_are_tickets()
    {
        var (one, other) = (new Member(this, "one"), new Member(this, "other"));
        var (winner, _) = Play(GameMode.pvp_random, one, other, 5);
        winner.Change(static player => Assert.All(Enumerable.Range(1, 4), slot => Assert.NotEqual(0, player.VBox.Boxes[slot].Id)));

        one.Change(static player => (player.FindTicket("inf")!.Ticket, player.FindTicket("inf")!.Bought) = (1, 1));
        Play(GameMode.inf_random, one, other);
        var gold = GetGold();
        Assert.NotEqual(1000, gold);
        Play(GameMode.inf_random, one, other);
        Assert.Equal((gold, ENoReward.NoTicket), (GetGold(), GetReason(one)));
        one.Change(static player => Assert.Equal((0, 0), (player.FindTicket("inf")!.Ticket, player.FindTicket("inf")!.Bought)));

        int GetGold() => Server.Do(() => Server.GetPlayer(one.Id).User.Gold);
    }

    [Theory]
    [InlineData(50, 50 + 45, 50)] // beginners lose none
    [InlineData(1000, 1000 + 30, 1000 - 15)]
    [InlineData(3600, 3600 + 30, 3600 - 15)] // out of the league
    public void A_duel_brings_the_winner_crowns_and_costs_the_loser_half_as_many(int before, int won, int lost)
    {
        var (one, other) = (new Member(this, "one"), new Member(this, "other"));
        foreach (var member in (Member[])[one, other])
            member.Change(player => player.ThisSeason.Crown = player.ThisSeason.CrownHighest = before);
        var (winner, loser) = Play(GameMode.pvp_random, one, other);
        winner.Change(player => Assert.Equal((won, GetBand(won)), (player.Crown, player.ThisSeason.BandId)));
        loser.Change(player => Assert.Equal((lost, GetBand(lost)), (player.Crown, player.ThisSeason.BandId)));

        int GetBand(int crown) => Server.Content.Map.band.Last(band => band.crown <= crown).id_band;
    }

    [Fact]
    public void Against_somebody_better_there_is_more_to_win_and_less_to_lose()
    {
        var (one, other) = (new Member(this, "one"), new Member(this, "other"));
        one.Change(static player => player.ThisSeason.Crown = player.ThisSeason.CrownHighest = 1000);
        other.Change(static player => player.ThisSeason.Crown = player.ThisSeason.CrownHighest = 1400);
        var (winner, _) = Play(GameMode.pvp_random, one, other);
        var (first, second) = winner == one ? (1000 + 45, 1400 - 22) : (1000 - 7, 1400 + 15);
        one.Change(player => Assert.Equal(first, player.Crown));
        other.Change(player => Assert.Equal(second, player.Crown));
    }

    [Fact]
    public void An_offer_and_a_race_that_begin_during_a_battle_are_told_with_its_result()
    {
        var (one, other) = (new Member(this, "one"), new Member(this, "other"));
        one.Change(static player => player.ThisSeason.Crown = player.ThisSeason.CrownHighest = 1000);
        one.Do("user/getInfo");
        for (var day = 0; day < 4; day++)
            Clock.Advance(Calendar.Day * 1000);
        Play(GameMode.pvp_random, one, other);
        one.Do("battle/result", $$"""{"id_battle":{{battles}}}""");
        Assert.Contains(one.Records.Get<RMShopPopup>(), offer => offer.ExpireTime.CurrentValue > Server.GetTime());
        one.Change(player => Assert.Equal(player.RaceMission.MissionId, one.Records.Get<RMShortTermRaceMission>().MissionId.CurrentValue));
    }

    [Fact]
    public void The_record_of_races_is_the_best_one_and_not_what_a_week_has_brought()
    {
        var (one, other) = (new Member(this, "one"), new Member(this, "other"));
        Play(GameMode.racetrack_random, one, other, 2);
        one.Change(static player => Assert.Equal((true, player.RaceTrack.Score / 2), (player.RaceTrack.Score > 0, player.Best.RaceScore)));
    }

    [Fact]
    public void A_challenge_that_is_won_after_the_end_of_its_season_pays_by_mail()
    {
        var (one, other) = (new Member(this, "one"), new Member(this, "other"));
        foreach (var member in (Member[])[one, other])
            member.Change(static player => player.Challenges[(2, 1, player.Season)].Wins = 0); // the next season begins with it
        var (winner, loser) = Play(GameMode.challenge_lock_card_02, one, other, days: 28);
        Assert.Equal(Server.Content.Map.challenge_reward[(2, 1, 1)].cnt, CountGold(winner) - CountGold(loser));

        int CountGold(Member member) =>
            Server.Do(() =>
                Server
                    .GetPlayer(member.Id)
                    .Mails.SelectMany(static letter => VornJsonMapper.ToObject(letter.MetaItem)!.Items)
                    .Sum(static item => item!.GetInt("id_item") == Item.Gold ? item!.GetInt("cnt") : 0)
            );
    }

    [Fact]
    public void Whoever_was_invited_counts_once_they_have_played()
    {
        var (host, guest) = (new Member(this, "host"), new Member(this, "guest"));
        guest.Change(static player => player.Lessons.Clear());
        Assert.Equal(0, guest.Do("invite/setHost", $$"""{"host_tag":"{{host.Id:X8}}"}""").GetInt("code"));
        host.Change(static player => Assert.Empty(player.Invited));
        Play(GameMode.inf_random, guest, host, 2);
        host.Change(player => Assert.Equal(guest.Id, Assert.Single(player.Invited).EntryUserId));
    }

    [Theory]
    [InlineData(GameMode.pvp_random, 10_000, 0)]
    [InlineData(GameMode.pvp_random, 31_000, 30)]
    [InlineData(GameMode.pvp_friend, 10_000, 0)]
    public void A_duel_that_is_given_up_at_once_only_costs_whoever_does_so(GameMode mode, int tick, int crowns)
    {
        var (one, other, host) = (new Member(this, "one"), new Member(this, "other"), new Member(this, "host"));
        foreach (var member in (Member[])[one, other])
            member.Change(player =>
            {
                player.ThisSeason.Crown = player.ThisSeason.CrownHighest = 1000;
                player.User.HostUserId = host.Id;
            });
        var before = GetGold();
        var (first, second) = Server.Do(() => Server.PrepareBattle(mode, one.Id, other.Id));
        var battle = HostedBattle.Create(++battles, mode, first, second, Clock, new Random(1));
        battle.Host.Process(tick);
        battle.Host.PushRequest(new RequestMessage(other.Id, tick, 0, HostMsgType.RequestSurrender, new RequestSurrender()));
        battle.Host.Process(tick + 100);
        Assert.True(Server.Do(() => new BattleResults(Server, battle).Record()));

        one.Change(player =>
        {
            Assert.Equal((1000 + crowns, crowns > 0), (player.Crown, player.Notes.Done.PvpWin > 0));
            Assert.Equal(crowns > 0, player.VBox.Boxes[1].Id != 0);
        });
        Assert.Equal(crowns > 0, GetGold() > before);
        other.Change(player => Assert.Equal(mode == GameMode.pvp_random ? 985 : 1000, player.Crown));
        host.Change(player => Assert.Equal(crowns > 0 ? 2 : 0, player.Invited.Count));
        Assert.Equal(crowns > 0 || mode == GameMode.pvp_friend ? ENoReward.None : ENoReward.GivenUpAtOnce, GetReason(one));

        int GetGold() => Server.Do(() => Server.GetPlayer(one.Id).User.Gold);
    }

    [Fact]
    public void Whoever_comes_from_earlier_days_goes_on_against_the_same_rivals()
    {
        var one = new Member(this, "one");
        one.Change(static player =>
        {
            for (var place = 1; place <= DeckRecord.UnitCount; place++)
                player.Cards[player.Decks[1].Units[place]].Level = 9;
            player.Notes.OpponentLead = -5;
        });
        _ = new Member(this, "one"); // they come again
        Assert.Equal(
            9 - 1 - 5,
            Server.Do(() => Server.PrepareBattle(GameMode.pvp_random, one.Id, null)).Second.Deck.Slots.Min(static card => card.Lv)
        );
    }

    /// <summary>Why the last battle has brought nothing, as the client hears it.</summary>
    private ENoReward GetReason(Member member) =>
        (ENoReward)member.Do("battle/result", $$"""{"id_battle":{{battles}}}""")["extra_data"]!.GetInt("no_reward");

    private (Member Winner, Member Loser) Play(GameMode mode, Member one, Member other, int times = 1, int days = 0)
    {
        var (first, second) = Server.Do(() => Server.PrepareBattle(mode, one.Id, other.Id));
        var battle = HostedBattle.Create(++battles, mode, first, second, Clock, new Random(1));
        HostBattle.Play(battle.Host, _ => "AlphaD", 1);
        for (; days > 0; days--)
            Clock.Advance(Calendar.Day * 1000);
        for (var i = 0; i < times; i++)
            Assert.True(Server.Do(() => new BattleResults(Server, battle).Record()));
        return battle.Host.Result!.WinnerIdUser == one.Id ? (one, other) : (other, one);
    }
}
