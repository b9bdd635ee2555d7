namespace Vorn.Tiel.ApiServerResponseMap;

using R3;
using Vorn.ApiServerResponseMap;

/// <summary>The client's one copy of all that the server knows about the player.</summary>
public sealed class ServerResponseMap : BaseApiServerResponseMap
{
    private readonly Subject<Unit> onCompleteUpdate = new();
    private readonly ReactiveProperty<bool> onInitComplete = new(false);

    public ServerResponseMap(RecordCache cache)
    {
        // The hashes come first: they have to hear which of the other records came back from the device.
        Insert("list_response_hash", new RMResponseHash(cache.GetFile("list_response_hash"), this));
        CreateAndInsert<RMUser>("user");
        CreateAndInsert<RMCard>("card");
        CreateAndInsert<RMPreset>("preset");
        CreateAndInsert<RMCoin>("coin");
        CreateAndInsert<RMVBox>("vbox");
        CreateAndInsert<RMSeasonSchedule>("season_schedule");
        CreateAndInsert<RMSeason>("season");
        CreateAndInsert<RMLastTimestamp>("last_timestamp");
        CreateAndInsert<RMShopDaily>("shop_daily");
        CreateAndInsert<RMListItem>("list_item");
        CreateAndInsert<RMClan>("clan");
        Insert("list_clan_member", new RMClanMemberList { IgnoreRaiseException = true });
        Insert("list_clan_standby_member", new RMClanStandbyMemberList { IgnoreRaiseException = true });
        Insert("list_clan_msg", new RMClanMessageList { IgnoreRaiseException = true });
        Insert("list_clan_req", new RMClanRequestList { IgnoreRaiseException = true });
        CreateAndInsert<RMQuest>("quest");
        CreateAndInsert<RMDailyCounter>("daily_counter");
        CreateAndInsert<RMLocalDailyCounter>("local_daily_counter");
        CreateAndInsert<RMProfile>("profile");
        Insert("list_client_cache", new RMServerCacheList(cache.GetFile("list_client_cache")) { IgnoreRaiseException = true });
        Insert("list_mail", new RMMailBox(cache.GetFile("mail_box")));
        Insert("list_battle_skin", new RMBattleSkin(cache.GetFile("list_battle_skin")));
        Insert("list_content", new RMContent(cache.GetFile("list_content")));
        Insert("battle", new RMBattleLog(cache.GetFile("battle_log")));
        CreateAndInsert<RMGameTicketList>("list_game_ticket");
        CreateAndInsert<RMShopCounter>("shop_counter");
        CreateAndInsert<RMShopPopup>("shop_popup");
        CreateAndInsert<RMOfflineEvent>("nklist_offline_event");
        CreateAndInsert<RMUnversionedUserRecord>("user_record");
        Insert("list_emote", new RMEmoticonList(cache.GetFile("list_emote")));
        CreateAndInsert<RMChallengeList>("challenge");
        CreateAndInsert<RMFriendList>("list_friend");
        CreateAndInsert<RMSeasonCounter>("season_counter");
        CreateAndInsert<RMQuestGuide>("quest_guide");
        CreateAndInsert<RMCrownRecord>("list_crown_record");
        CreateAndInsert<RMSeasonQuest>("season_quest");
        CreateAndInsert<RMRaid>("raid");
        Insert("list_inv_entry", new RMInviteEntryList { IgnoreRaiseException = true });
        CreateAndInsert<RMAttendance>("attendance");
        CreateAndInsert<RMClanCache>("clan_cache");
        CreateAndInsert<RMShortTermRace>("list_short_term_race");
        CreateAndInsert<RMShortTermRaceMission>("short_term_race_mission");
        CreateAndInsert<RMEventPurchase>("event_purchase");
        CreateAndInsert<RMRune>("rune");
        CreateAndInsert<RMSeasonAttendance>("season_attendance");
        CreateAndInsert<RMWeeklyCounter>("weekly_counter");
        CreateAndInsert<RMRaceTrack>("racetrack");
    }

    /// <summary>Tells after every answer whose data was taken over.</summary>
    public Observable<Unit> OnCompleteUpdate => onCompleteUpdate;

    /// <summary>True from the first of them on.</summary>
    public ReadOnlyReactiveProperty<bool> OnInitComplete => onInitComplete;

    public override void Dispose()
    {
        base.Dispose();
        onCompleteUpdate.Dispose();
        onInitComplete.Dispose();
    }

    protected override void OnCompleteUpdateFromJson()
    {
        onCompleteUpdate.OnNext(Unit.Default);
        onInitComplete.Value = true;
    }
}
