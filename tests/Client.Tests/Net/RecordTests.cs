namespace Vorn.Tiel.ApiServerResponseMap;

using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.Http;

[Collection("HTTP")]
public sealed class RecordTests : IDisposable
{
    private readonly ServerResponseMap map = new(new RecordCache("nowhere", "0123456789abcdef"));

    public void Dispose() => map.Dispose();

    [Fact]
    public void All_records_of_an_answer_are_new_before_any_tells_of_it()
    {
        List<string> told = [];
        map.Get<RMUser>().OnSyncComplete.Subscribe(_ => told.Add("user"));
        map.Get<RMCoin>().OnSyncComplete.Subscribe(_ => told.Add($"coin {map.Get<RMUser>().Gold.Value}"));
        map.OnCompleteUpdate.Subscribe(_ => told.Add($"map {map.OnInitComplete.CurrentValue}"));
        Update("""{"coin":{"gem":{"free":1}},"future":{"a":1},"user":{"gold":5}}""");
        Update("[]");
        Assert.Equal(["coin 5", "user", "map False", "map True"], told);
        Assert.Equal(48, map.DataKeys.Count());
    }

    [Fact]
    public void Change_sets_are_applied_in_one_order_and_held_entries_stay_the_same_objects()
    {
        var friends = map.Get<RMFriendList>();
        Update("""{"list_friend":{"@delete":[{"friend_id_user":1}],"@load":[{"friend_id_user":1},{"friend_id_user":2,"nick":"a"}]}}""");
        var friend = friends.Single();
        Update(
            """{"list_friend":{"@update":[{"friend_id_user":2,"online_info":{"state":3}}],"@insert":[{"friend_id_user":2,"nick":"b"}]}}"""
        );
        Assert.Same(friend, friends.Single());
        Assert.Equal(("b", EFriendConnectState.InGame), (friend.NickName, friend.ConnectState.CurrentValue));

        Update("""{"list_friend":[]}""");
        Assert.Single(friends);
        Assert.Throws<KeyNotFoundException>(() => Update("""{"list_friend":{"@delete":[{"friend_id_user":9}]}}"""));
        Update("""{"list_clan_member":{"@update":[{"id_user":9}]}}"""); // the clan's lists pass over it
    }

    [Theory]
    [InlineData("""{"id_clan":5,"clan_name":"A"}""", """{"clan_name":"B","emote":"1;2;3"}""", "B [1,2,3]")]
    [InlineData("""{"id_clan":5,"clan_name":"A","emote":"1;2;3"}""", """{"id_clan":0,"clan_name":"B","emote":"4"}""", " [4]")]
    [InlineData("""{"emote":"1;2"}""", """{"emote":""}""", " [1,2]")]
    [InlineData("""{"emote":"1;2"}""", """{"emote":"5;x","gold":7}""", " []")]
    public void A_player_without_a_clan_has_no_clan_name_and_unreadable_emoticons_are_dropped(string first, string second, string result)
    {
        var user = map.Get<RMUser>();
        Update($$"""{"user":{{first}}}""");
        Update($$"""{"user":{{second}}}""");
        Assert.Equal(result, $"{user.ClanName.CurrentValue} [{string.Join(',', user.Emoticons)}]");
        Assert.Equal(second.Contains("gold") ? 7 : 0, user.Gold.Value);
    }

    [Fact]
    public void Pieces_of_flat_records_read_their_own_slot()
    {
        Update("""{"vbox":{"unlock_slot":1,"id_item_1":0,"id_item_2":7,"id_item_3":8,"unlock_3":1}}""");
        Assert.Equal(
            [EVBoxState.Unlocking, EVBoxState.Lock, EVBoxState.Unlocked, EVBoxState.Empty],
            map.Get<RMVBox>().GetVBoxModels().Select(box => box.BoxState.CurrentValue)
        );

        Update("""{"shop_daily":{"cnt_03":4,"sold_06":1,"fbox_pool":"101;102","emote_pool":"5;x"}}""");
        var shop = map.Get<RMShopDaily>();
        Assert.Equal((4, true), (shop.Products[2].ItemCount.CurrentValue, shop.Products[5].SoldOut.Value));
        Assert.Equal((2, 0), (shop.LuckyBoxCardIds.Count, shop.EmoticonProductIds.Count));

        var quest = map.Get<RMQuest>();
        Update("""{"quest":{"s2_id_quest":11,"inf_first_reward":"5;10"}}""");
        quest.GetQuestSlotInfos()[1].IsAchieved = true;
        Update("""{"quest":{"s2_cond_val":3,"inf_first_reward":"10;x;15"}}""");
        Assert.True(quest.GetQuestSlotInfos()[1].IsAchieved);
        Assert.Equal([5, 10, 15], quest.InfFirstRewardWaves);
        Update("""{"quest":{"s2_id_quest":12}}""");
        Assert.False(quest.GetQuestSlotInfos()[1].IsAchieved);
    }

    [Fact]
    public void Documents_within_records_come_as_objects_or_as_text()
    {
        Update(
            """{"battle":{"p|9":{"snapshot_p1":"{\"user\":{\"nick\":\"Eva\"}}","meta":{"inf_abusing":{"12":true,"x":true,"13":false,"14":1}}}}}"""
        );
        var battle = map.Get<RMBattleLog>().GetValue(9);
        Assert.Equal("Eva", battle.Player1.Data.User.Nick.Value);
        Assert.Equal([12, 0], battle.Meta.Data.InfAbusingUsers);
        var copy = new RMBattleLog.Data();
        copy.UpdateFromJson(battle.ToJsonData());
        Assert.Equal([12, 0], copy.Meta.Data.InfAbusingUsers);

        Update(
            """{"season_quest":{"meta_history":{"quest_history":[[1,2],[1,3],7]}},"attendance":{"newbie_event":"3;7","comeback_event":"3"}}"""
        );
        Assert.Equal([new(1, 2), new(1, 3), new(0, 0)], map.Get<RMSeasonQuest>().MetaHistory.Data.QuestHistory.Values);
        Assert.Equal((3, 7), map.Get<RMAttendance>().NewbieEventKey.CurrentValue);
    }

    [Fact]
    public void A_record_that_was_read_from_an_answer_and_dropped_is_freed()
    {
        var dropped = Read();
        GC.Collect();
        Assert.False(dropped.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Read()
        {
            var record = new RMFriendList();
            record.UpdateFromJson(null);
            return new WeakReference(record);
        }
    }

    [Fact]
    public void Whoever_logs_in_after_another_player_finds_nothing_of_theirs()
    {
        MessageBroker.Default.Publish(new OnSuccessLoginGameServer(7));
        var before = Describe();
        Update(
            """
            {
                "user":{"id_user":7,"nick":"Jan","emote":"1;2","gold":5,"tz_offset_sec":3600},"coin":{"gem":{"free":9}},"card":{"14015":{"lv":3}},
                "clan":{"id_clan":4,"clan_name":"A"},"list_clan_member":{"@load":[{"id_user":7}]},"clan_cache":{"match_ready":"4"},
                "vbox":{"unlock_slot":2,"id_item_1":1301},"shop_daily":{"cnt_01":3,"fbox_pool":"1;2","emote_pool":"3"},
                "quest":{"s1_id_quest":3,"box_id_reward":4,"g1_id_gift":5,"inf_first_reward":"5"},"quest_guide":{"step":3},
                "season_quest":{"season":2,"meta_history":{"quest_history":[[1,2]]}},"season_schedule":{"season":2},"season_counter":{"a":1},
                "user_record":{"inf_wave":9},"nklist_offline_event":[{"type":902}],"attendance":{"newbie_event":"1;2"}
            }
            """
        );
        Assert.NotEqual(before, Describe());
        MessageBroker.Default.Publish(new OnSuccessLoginGameServer(8));
        Assert.Equal(before, Describe());

        string Describe() =>
            string.Join('\n', map.DataKeys.Select(key => $"{key}: {Read(map.Find(key)!)}"))
            + Read(map.Get<RMVBox>().GetVBoxModels())
            + Read(map.Get<RMQuest>().GetQuestSlotInfos())
            + Read(map.Get<RMSeasonQuest>().MetaHistory.Data.QuestHistory)
            + map.Get<RMClanCache>().IsBattleRequestReady(4);

        static string Read(object? value) =>
            value switch
            {
                null or "" => "-",
                IEnumerable list and not string => $"[{string.Join(", ", list.Cast<object?>().Select(Read))}]",
                _ when value.GetType() is { Namespace: "Vorn.Tiel.ApiServerResponseMap", IsEnum: false } type =>
                    $"{{{string.Join(", ", type.GetProperties().Where(IsState).Select(property => $"{property.Name} {Read(property.GetValue(value))}"))}}}",
                _ => $"{value}",
            };

        static bool IsState(PropertyInfo property) =>
            property.DeclaringType != typeof(ApiResponseObject) && property.GetIndexParameters().Length == 0;
    }

    [Fact]
    public void Equal_crowns_share_a_rank()
    {
        var ranks = new ExtraDataSeasonRank();
        ranks.UpdateFromJson(VornJsonMapper.ToObject("""{"top100":[{"crown":500},{"crown":700},{"crown":700},{"crown":600}]}"""));
        Assert.Equal([4, 1, 1, 3], ranks.Rank100.Select(row => row.Rank));
    }

    [Fact]
    public void The_board_takes_messages_of_the_own_clan_only()
    {
        var board = map.Get<RMClanMessageList>();
        const string Messages =
            """{"list_clan_msg":{"@insert":[{"id_msg":4,"id_clan":1,"msg_type":21,"id_user":7,"meta":"{\"req_sn\":3,\"has_pass\":1}"},{"id_msg":9,"id_clan":2}]}}""";
        Update(Messages);
        Assert.Empty(board);

        board.SetCanInsert(clan => clan == 1);
        Update(Messages);
        var message = board.Single();
        Assert.Equal((4, true, true), (board.MaxId.CurrentValue, message.Pass, message.UseRequestInfo));
        Assert.Equal((false, true), (message.IsNotiForMe(7), message.IsNotiForMe(8)));
    }

    public static TheoryData<HttpRequest, string> Bodies =>
        new()
        {
            { new RequestSupportBoxOpen(), "{}" },
            { new RequestSoulReward(7, true), """{"tier":7,"pass":1}""" },
            { new RequestUserSetContentStep(EContentKey.tutorial_mastery, 5), """{"content_key":"tutorial_mastery","step":5}""" },
            { new RequestSyncEmoticon([0, 4, 0, 9]), """{"emote_sync":"4;9"}""" },
            { new RequestFriendInvite("AB1"), """{"target_tag":"AB1","target_id_user":0}""" },
            { new RequestFriendInvite(3), """{"target_tag":null,"target_id_user":3}""" },
            { new RequestUserGetOnlineStatus(3), """{"list_id_user":[3]}""" },
            { new RequestClanChangeMemberGrade(3, EClanMemberGrade.Master), """{"id_user":3,"grade":1}""" },
            { new RequestBot((CommonData.Enum.GameMode)19, 40), """{"game_mode":"push_random","crown":40}""" },
            {
                new RequestUserGetInfo([new() { key_path = "list_emote" }]),
                """{"list_response_hash":[{"key_path":"list_emote","hash":null}]}"""
            },
            { new RequestItemBoxDraft(1, [new("11001", 0), new("11002", 1)]), """{"id_inventory":1,"choices":{"11001":0,"11002":1}}""" },
            {
                new RequestPresetSync(2, new() { ["p|2"] = new() { ["m05"] = 3 } }),
                """{"preset_sync":{"id_preset":2,"preset":{"p|2":{"m05":3}}}}"""
            },
        };

    [Theory]
    [MemberData(nameof(Bodies))]
    public void A_request_sends_its_values_under_the_servers_names(HttpRequest request, string body) =>
        Assert.Equal(body, request.GetRequestBody());

    private void Update(string json) => map.UpdateFromJson(VornJsonMapper.ToObject(json));
}
