namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>What the chat and the answers of the server tell of a clan, in whatever order they come.</summary>
public sealed class ClanTests : ModelTest
{
    private const string Info = "clan/getEgoClanInfo";

    [Fact]
    public void An_answer_that_is_older_than_the_news_of_the_chat_is_asked_for_again()
    {
        using var clan = new UserClanModel(Records);
        Answer(Info, """{"list_clan_member":{"@load":[{"id_user":1}]}}""");
        Assert.True(Run(clan.RequestEgoClanInfo(true)));
        Assert.Single(Asked, static call => call.StartsWith(Info, System.StringComparison.Ordinal));

        var request = clan.RequestEgoClanInfo(true);
        Tell("""{"list_clan_member":{"@insert":[{"id_user":2}]}}""");
        Assert.True(Run(request));
        Assert.Equal(3, Asked.Count(static call => call.StartsWith(Info, System.StringComparison.Ordinal)));
    }

    [Fact]
    public void A_clan_that_was_founded_after_the_first_search_is_found_by_the_next()
    {
        const string search = "clan/searchClan";
        using var clan = new UserClanModel(Records);
        using var model = new ClanSearchModel(clan);
        Assert.Empty(Run(model.RequestSearch("Moon"))!);

        Answer(search, extraData: """{"nklist_clan":[{"id_clan":7}]}""");
        Assert.Single(Run(model.RequestSearch("Moon"))!);
        Assert.Single(Run(model.RequestSearch("Moon"))!);
        Assert.Equal(2, Asked.Count(static call => call.StartsWith(search, System.StringComparison.Ordinal)));
    }

    [Fact]
    public void A_record_of_a_member_brings_gems_once_in_each_season()
    {
        Tell(
            $$"""
            {
                "user":{"id_user":1,"id_clan":9},"season":{"p|7":{} },
                "season_schedule":{"season":7,"start_dateline":{{Now}},"next_dateline":{{Now + 999_999}}},"list_crown_record":{"@load":[]}
            }
            """
        );
        using var clan = new UserClanModel(Records);
        using var season = new SeasonScheduleModel(Records, Tables, Time);
        using var user = new UserInfo(Records, Tables);
        using var ranks = new RankModel(Records, Tables, season);
        using var model = new ClanRewardModel(Tables, Records, ranks, season, clan, user);
        Insert(7, 7000, 9, Now);
        Insert(7, 6000, 9, Now - 60);
        Insert(7, 8000, 8, Now);
        Insert(7, 9000, 9, Now - 604_800);
        Assert.Equal([6000, 7000], Offered());

        Answer(
            "clan/crownRecord/reward",
            """{"diff":{"coin":{"gem":{"free":100}}},"season":{"p|7":{"meta_reward":{"crown_record_reward":[6000]}}}}"""
        );
        Assert.Equal(100, Run(model.RequestGetCrownRecordReward(6000)));
        Assert.Equal([7000], Offered());

        Tell("""{"season":{"p|8":{} },"season_schedule":{"season":8},"list_crown_record":{"@load":[]}}""");
        Assert.Empty(Offered());
        Insert(8, 6000, 9, Now);
        Assert.Equal([6000], Offered());

        void Insert(int of, int crown, int clanId, int time) =>
            Tell(
                $$"""{"list_crown_record":{"@insert":[{"season":{{of}},"crown":{{crown}},"id_user":5,"nick":"Eva","id_clan":{{clanId}},"update_time_u":{{time}} }]} }"""
            );

        IEnumerable<int> Offered()
        {
            Step();
            Step();
            return model.ClanRewardInfos.Select(static info => info.Crown);
        }
    }

    [Fact]
    public void Messages_let_go_of_requests_that_are_taken_back()
    {
        using var binding = new ClanChatRequestBindModel(Records);
        var messages = Records.Get<RMClanMessageList>();
        messages.SetCanInsert(static _ => true);
        Tell(
            """{"list_clan_msg":{"@insert":[{"id_msg":1,"msg_type":19,"meta":{"req_sn":5,"id_card":11001}}]},"list_clan_req":{"@insert":[{"req_sn":5}]}}"""
        );
        var message = Assert.Single(messages);
        Assert.Equal(5, message.ClanRequest.Value?.RequestId);

        Tell("""{"list_clan_req":{"@delete":[{"req_sn":5}]}}""");
        Assert.Null(message.ClanRequest.Value);
    }

    [Theory]
    [InlineData(60, 0, true)]
    [InlineData(86_400, 1000, false)]
    public void Whoever_must_wait_before_they_give_cards_is_new_or_has_given_enough(int secondsInClan, int pointsToday, bool isNew)
    {
        Tell(
            $$"""
            {
                "user":{"id_user":1},"local_daily_counter":{"card_donate_pt":{{pointsToday}}},
                "list_clan_member":{"@load":[{"id_user":1,"clan_register_time_u":{{Now - secondsInClan}}}]}
            }
            """
        );
        using var clan = new UserClanModel(Records);
        using var season = new SeasonScheduleModel(Records, Tables, Time);
        using var user = new UserInfo(Records, Tables);
        using var model = new ClanRequestModel(Records, Tables, clan, new Board(), season, Time, user);
        using var request = new ClanRequest();
        request.UpdateFromJson(
            new JsonData
            {
                ["req_sn"] = 5,
                ["id_card"] = 11001,
                ["req_cnt"] = 9,
            }
        );
        using var card = new CardInfo(11001, 3, 5, false);
        DonationObstacles obstacles = default;
        using var watch = model.ObserveObstacles(request, card).Subscribe(now => obstacles = now);
        Assert.Equal((true, isNew), (obstacles.Wait > 0, obstacles.IsNew));
    }

    private sealed class Board : IClanMessageModel
    {
        public IReadOnlyReactiveDictionary<int, ClanMessage> ClanMessages { get; } = new ReactiveDictionary<int, ClanMessage>();
        public ReadOnlyReactiveProperty<int> MaxMessageId { get; } = new ReactiveProperty<int>();
        public Observable<Unit> OnClanMessageChanged => Observable.Empty<Unit>();
        public Observable<Unit> OnClanMessageLoaded => Observable.Empty<Unit>();

        public Task<bool> RequestWriteMessage(string message) => Task.FromResult(true);

        public void RequestWriteMessageEmote(int emoteId) { }
    }
}
