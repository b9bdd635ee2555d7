namespace Vorn.Tiel;

using System;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.CrashReports;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Http;
using Vorn.Tiel.Links;
using Vorn.Tiel.Model;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI;

/// <summary>
/// The application's services and models. They end in this order. Whoever writes one adds its line where its neighbours stand.
/// </summary>
internal static class DefaultServices
{
    public static ReadOnlySpan<Service> All => Rows;

    private static readonly Service[] Rows =
    [
        Service.Of<ShutDownStateModel>(typeof(IShutDownStateModel)),
        Service.Of<GameEventLogger>(typeof(IGameEventLogger)),
        // scenes and battles
        Service.Of<PingCheckerProcessor>(),
        Service.Of<SceneProcessor>(),
        Service.Of<HRGame>(),
        Service.Of<UserStateModel>(typeof(IUserStateModel)),
        Service.Of<HRLobbyClient>(typeof(HRLobbyClient), typeof(IPrivateRoomEventObservable)),
        // the way to the servers
        Service.Of<AuthProcessor>(),
        Service.Of<AuthProcessObserver>(typeof(IAuthProcessObserver), typeof(IAuthProcessObservable)),
        Service.Of<HttpIndicatorHandler>(typeof(INetworkIndicator)),
        Service.Of<HttpErrorCodeHandler>(typeof(IErrorCodeHandler)),
        Service.Of<ShutDownProcessor>(typeof(IShutDownHandler)),
        Service.Of<HttpRetryHandler>(typeof(IRetryHandler)),
        Service.Of<PlatformLoginProcessorFactory>(typeof(IPlatformLoginProcessorFactory)),
        Service.Of<PlatformLoginProcessorHolder>(typeof(PlatformLoginProcessorHolder), typeof(IPlatformLoginProcessorAccessor)),
        Service.Of<VornPlatformLoginProcessor>(),
        Service.Of<PortalPlatformLoginProcessor>(),
        Service.Of<BreadcrumbLogger>(typeof(IBreadcrumbLogger), typeof(IHttpLogger)),
        // the player
        Service.Of<TimeModel>(typeof(ITimeModel)),
        Service.Of<ServerCacheModel>(typeof(ServerCacheModel), typeof(IServerCacheSaveRequest)),
        Service.Of<GameCoinModel>(typeof(IGameCoinModel)),
        Service.Of<UserInfo>(typeof(IUserInfo), typeof(IUserExpInfo)),
        Service.Of<GameTicketModel>(typeof(IGameTicketModel)),
        Service.Of<CouponModel>(typeof(ICouponModel)),
        Service.Of<UserRecordModel>(typeof(IUserRecordModel)),
        Service.Of<ContentLockModelModel>(typeof(IContentLockModel)),
        Service.Of<SeasonScheduleModel>(typeof(SeasonScheduleModel), typeof(ISeasonModel)),
        Service.Of<SeasonMaintenanceProcessor>(typeof(ISeasonMaintenanceProcessor)),
        Service.Of<DorozPassModel>(typeof(IDorozPassModel)),
        Service.Of<LevelPassModel>(typeof(ILevelPassModel)),
        Service.Of<LeaguePassModel>(typeof(ILeaguePassModel)),
        Service.Of<LoginPass1Model>(typeof(ILoginPass1Model)),
        Service.Of<LoginPass2Model>(typeof(ILoginPass2Model)),
        Service.Of<AttendanceEventModel>(typeof(IAttendanceEventModel)),
        Service.Of<CrystalCrownModel>(typeof(ICrystalCrownModel)),
        Service.Of<EventBurstModel>(typeof(IEventBurstModel)),
        Service.Of<TutorialModel>(typeof(ITutorialModel)),
        Service.Of<TutorialUtility>(),
        Service.Of<CardLevelUpTutorialProcessor>(),
        Service.Of<MasteryTutorialProcessor>(),
        Service.Of<DorozPassTutorialProcessor>(),
        Service.Of<LeagueTutorialProcessor>(),
        Service.Of<TutorialServices>(),
        Service.Of<MainTutorialProcessor>(),
        // the modes
        Service.Of<ChallengeModel>(typeof(IChallengeModel), typeof(IChallengeContentOpen)),
        Service.Of<ChallengeDeckSettingPresenterModelFactory>(),
        Service.Of<GameModeModel>(typeof(IInfGameModeModel)),
        Service.Of<RaidModel>(typeof(IRaidModel)),
        Service.Of<RaceTrackModel>(typeof(IRaceTrackModel)),
        Service.Of<RaceTrackClanModel>(typeof(IRaceTrackClanModel)),
        Service.Of<RaceTrackClanRankingModel>(typeof(IRaceTrackClanRankingModel)),
        Service.Of<ShortTermRaceModel>(typeof(IShortTermRaceModel)),
        Service.Of<CaptchaProcessor>(typeof(ICaptchaProcessor)),
        Service.Of<AccusationModel>(typeof(IAccusationModel)),
        // quests
        Service.Of<QuestContentStringMaker>(),
        Service.Of<QuestDailyGiftModel>(typeof(IQuestDailyGiftModel)),
        Service.Of<QuestPointBoxModel>(typeof(IQuestPointBoxModel)),
        Service.Of<SeasonQuestModel>(typeof(ISeasonQuestModel), typeof(ISeasonQuestConst)),
        // their cards
        Service.Of<PresetModel>(typeof(IPresetModel), typeof(ICardDeckQuery), typeof(ICurrentCardDeck), typeof(ICurrentMastery)),
        Service.Of<BattleFieldSkinModel>(typeof(IBattleFieldSkinModel)),
        Service.Now<RuneConfig>(),
        Service.Of<RuneManager>(typeof(IRuneManager)),
        Service.Now<CardBoosterModel>(typeof(ICardBoosterModel)),
        Service.Now<EmoticonManager>(typeof(IEmoticonManager)),
        // the chat, clans and friends
        Service.Of<ChatLogicEventModel>(
            typeof(ChatLogicEventModel),
            typeof(INewMailEvent),
            typeof(INewCardDonateEvent),
            typeof(IShutdownRequired)
        ),
        Service.Of<ChatSocketModel>(typeof(IChatSocketConnection), typeof(IChatRoomEventObservable)),
        Service.Of<ChatRoomModel>(typeof(IChatRoomModel)),
        Service.Of<UserClanModel>(typeof(IUserClanModel)),
        Service.Of<UserClanActionAuthorityModel>(typeof(IUserClanActionAuthority)),
        Service.Of<InviteEntryModel>(typeof(IInviteEntryModel)),
        Service.Of<DeepLinkReceiver>(typeof(DeepLinkReceiver), typeof(IDeepLinkReceiver)),
        Service.Of<ClanChatModel>(typeof(IClanMessageModel)),
        Service.Of<ClanRequestModel>(typeof(IClanRequestModel)),
        Service.Of<ClanBattleRequestReadyModel>(typeof(IClanBattleRequestReadyModel)),
        Service.Of<ClanRecommendModel>(typeof(IClanRecommendModel)),
        Service.Of<OfflineEventModel>(typeof(IOfflineEventModel)),
        Service.Of<FriendFavoriteModel>(typeof(IFriendFavoriteModel)),
        Service.Of<FriendOnlineModel>(typeof(IFriendOnlineStateUpdater)),
        // options
        Service.Now<GraphicOptionController>(typeof(IGraphicOptionController)),
        Service.Now<FX.SoundOptionController>(typeof(FX.ISoundOptionController)),
        Service.Now<PortalPushOptionController>(typeof(IPushOptionController)),
        // the way into the game
        Service.Of<GameLaunchProcessor>(),
        Service.Of<ReconnectInGameProcessor>(),
        Service.Of<SceneParameterHolderModel>(),
        Service.Of<PatchProcessor>(typeof(IPatchProcessor)),
        Service.Of<LoadResourceProcessor>(typeof(ILoadResourceProcessor)),
        Service.Of<IOS14ATTProcessor>(),
        // the game-platform service
        Service.Of<AdPlayObserveProcessor>(typeof(IAdPlayObserver)),
        Service.Of<PortalTermAgreeModelModel>(typeof(ITermAgreeModel)),
        Service.Of<PortalExternalPageModel>(typeof(IExternalPageModel)),
        Service.Of<PortalNoticePopupProcessor>(typeof(INoticePopupProcessor)),
        Service.Of<PrivilegeModel>(typeof(IPrivilegeModel)),
        // what acts by itself
        Service.Now<PortalLocalPushModel>(),
        Service.Now<ApplicationPauseResumeProcessor>(),
        Service.Now<LocalDailyCounterProcessor>(),
        Service.Now<WeeklyCounterProcessor>(),
        Service.Now<QuestUpdateRequester>(typeof(IQuestUpdateRequester)),
        Service.Now<QuestModel>(typeof(IQuestModel)),
        Service.Now<QuestGuideModel>(typeof(IQuestGuideModel)),
        Service.Now<QuestToasts>(),
        Service.Now<QuestGuideToasts>(),
        Service.Now<SeasonQuestNotiProcessor>(),
        Service.Now<NewContentsModel>(typeof(INewContentsModel)),
        Service.Now<ClanChatRequestBindModel>(),
        Service.Now<FriendModel>(typeof(IFriendModel)),
        Service.Now<FriendBattleInviteModel>(typeof(IFriendBattleInviteModel)),
        Service.Now<InvitationToasts>(),
        Service.Now<OfflineEventProcessor>(),
        Service.Now<CrownRecordModel>(typeof(ICrownRecordModel)),
        Service.Now<CrownRecordToasts>(),
        Service.Now<ChatNoticeToasts>(),
    ];
}
