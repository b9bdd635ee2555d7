namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>A player on a server where nobody else is.</summary>
public sealed class ResidentTests : ServerTest
{
    private const int Rare = 12001;

    protected override bool HasResidents => true;

    [Fact]
    public void Whoever_plays_alone_finds_a_clan_that_answers_and_friends_who_come_to_battles()
    {
        var alone = new Member(this, "alone");
        JsonData? clans = null;
        RunUntil(() => (clans = alone.Do("clan/showRecommendClan")["extra_data"]!["nklist_clan"]!).Count > 3);

        alone.Records.Get<RMClanMessageList>().SetCanInsert(static _ => true);
        alone.Do("clan/requestJoin", $$"""{"id_clan":{{clans![0]!.GetInt("id_clan")}},"request_msg":""}""");
        alone.Do("clan/readBoard", """{"last_cached_id_msg":0,"list_id_msg":[]}""");
        var board = alone.Records.Get<RMClanMessageList>();
        Await(alone, "clan/readBoard", () => board.Any(line => line.MessageType == EClanMessageType.Emote));
        Await(alone, "clan/readBoard", () => board.Any(line => line.MessageType == EClanMessageType.CardRequest));

        var mate = alone.Records.Get<RMClanMemberList>().First(member => member.MemberGrade.Value == EClanMemberGrade.Master).UserId;
        alone.Do("friend/invite", $$"""{"target_tag":"","target_id_user":{{mate}}}""");
        var friends = alone.Records.Get<RMFriendList>();
        Await(alone, "friend/info", () => friends.Single().InviteState.CurrentValue == EFriendInviteState.Friend);

        var player = Enter("alone");
        Run(player.Game.WaitForLobbyClientLogin(TestContext.Current.CancellationToken));
        RunUntil(() => Server.Lobby.GetUserState(mate) == UserReportedState.OutGame);
        var host = Run(player.Game.RequestPrivateRoomEx(GameMode.pvp_friend, mate, "Play?", TestContext.Current.CancellationToken));
        Assert.True(host.Success);
        RunUntil(() => Server.Battles.FindOf(player.Id) is not null);
        Assert.Contains(mate, Server.Battles.FindOf(player.Id)!.Players.Select(static one => one.Id));
    }

    [Fact]
    public void Whoever_waits_in_vain_for_a_rival_meets_somebody_who_can_become_a_friend()
    {
        var alone = new Member(this, "alone");
        RunUntil(() => alone.Do("clan/showRecommendClan")["extra_data"]!["nklist_clan"]!.Count > 3);
        int id = alone.Records.Get<RMUser>().UserId;
        var rival = Server.Do(() => Server.PrepareBattle(GameMode.pvp_random, id, null).Second);
        Assert.NotNull(rival.AiName);
        alone.Do("friend/invite", $$"""{"target_tag":"","target_id_user":{{rival.Id}}}""");
        Assert.Equal(rival.Id, Assert.Single(alone.Records.Get<RMFriendList>()).UserId);
    }

    [Fact]
    public void A_clan_gives_the_cards_that_somebody_asks_for_and_races_against_others()
    {
        var alone = new Member(this, "alone");
        JsonData? clans = null;
        RunUntil(() => (clans = alone.Do("clan/showRecommendClan")["extra_data"]!["nklist_clan"]!).Count > 3);
        alone.Do("clan/requestJoin", $$"""{"id_clan":{{clans![0]!.GetInt("id_clan")}},"request_msg":""}""");
        alone.Change(player => (player.User.Level, player.Cards[Rare].Level) = (5, 3));
        Assert.Equal(0, alone.Do("clan/card/request", $$"""{"id_card":{{Rare}}}""").GetInt("code"));
        var asked = Server.Do(() => Server.Clans.Find(Server.GetPlayer(alone.Id).User.ClanId)!.Requests.Last(row => row.CardId == Rare));
        RunUntil(() => Server.Do(() => asked.ResponseCount == asked.RequestCount));

        var ranking = alone.Do("clan/racetrack/rank")["extra_data"]!["nklist_clan_racetrack_rank"]!;
        Assert.InRange(ranking.Items.Count(static clan => clan!.GetInt("score") > 0), 2, 100);

        var own = alone.Do("clan/getClanInfo", $$"""{"id_clan":{{clans[0]!.GetInt("id_clan")}}}""")["extra_data"]!;
        Assert.InRange(own["clan"]!.GetInt("score"), 1, int.MaxValue);
        Assert.Equal(own["clan"]!.GetInt("score"), own["nklist_clan_member"]!.Items.Sum(static member => member!.GetInt("score")));
    }

    /// <summary>Asks until there is an answer to something else.</summary>
    private void Await(Member player, string path, System.Func<bool> isThere) =>
        RunUntil(() =>
        {
            if (isThere())
                return true;

            player.Do(path, """{"last_cached_id_msg":0,"list_id_msg":[]}""");
            return false;
        });
}
