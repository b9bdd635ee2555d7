namespace Vorn.Tiel;

using System;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.Model;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI;

/// <summary>The services and models of the main screen. They end in this order. Whoever writes one adds its line.</summary>
internal static class OutGameServices
{
    public static ReadOnlySpan<Service> All => Rows;

    private static readonly Service[] Rows =
    [
        Service.Of<PoolingPresenterFactory>(),
        Service.Of<TimeConverter>(),
        Service.Of<ContentVBoxModel>(typeof(IContentVBoxModel)),
        Service.Of<ChallengeSequenceState>(typeof(IChallengeSequenceObservable)),
        Service.Of<MailBoxModel>(typeof(IMailBoxModel)),
        Service.Of<BattleResultSequenceProcessor>(typeof(IBattleResultSequenceProcessor)),
        Service.Of<InAppReview>(),
        Service.Of<ProfileRequester>(typeof(IProfileRequester)),
        Service.Of<BattleLogModel>(typeof(IBattleLogModel)),
        Service.Of<ReleaseNotePopupProcessor>(typeof(IReleaseNotePopupProcessor)),
        Service.Of<SupportBoxModel>(typeof(ISupportBoxModel)),
        Service.Of<CardUpgradeChecker>(),
        Service.Of<SeasonOpenProcessor>(typeof(ISeasonOpenProcessor)),
        Service.Of<RankModel>(typeof(IRankModel)),
        Service.Of<ClanInfoModel>(typeof(IClanInfoModel)),
        Service.Of<ClanSearchModel>(typeof(IClanSearchModel)),
        Service.Of<ClanStandbyMemberModel>(typeof(IClanStandbyMember)),
        Service.Of<UserClanActionProcessor>(typeof(IUserClanAction)),
        Service.Of<InviteAdProcessor>(typeof(IInviteAdProcessor)),
        Service.Of<InviteRewardClaim>(),
        Service.Of<BattleInviter>(),
        Service.Of<BattleJoiner>(),
        Service.Of<ClanRankModel>(typeof(IClanRankModel)),
        Service.Of<ClanRewardModel>(typeof(IClanRewardModel)),
        Service.Of<SeasonAttendanceEventModel>(typeof(ISeasonAttendanceEventModel)),
        Service.Of<BoosterActiveProcessor>(typeof(IBoosterActiveProcessor)),
        Service.Of<RewardSequenceProcessor>(typeof(IRewardSequenceProcessor), typeof(RewardSequenceProcessor)),
        Service.Of<RewardTooltipHandler>(),
        Service.Of<ObtainResourceProcessor>(),
        Service.Of<AdvertRewards>(),
        Service.Of<TutorialHelperOutGame>(typeof(ITutorialHelperOutGame), typeof(ITutorialNotifierOutGame)),
        // the shop
        Service.Of<ShopCounter>(),
        Service.Of<ShopManager>(typeof(IShopManager)),
        Service.Now<ShopInitializer>(),
        Service.Of<ShopMoveHelper>(typeof(IShopMoveHelper)),
        Service.Of<PurchaseModel>(typeof(IPurchaseModel)),
        Service.Of<InAppPurchaseProcessor>(typeof(IInAppPurchaseProcessor)),
        Service.Of<PurchasePackageProcessor>(),
        Service.Of<PurchaseGameTicketProcessor>(typeof(IPurchaseGameTicketProcessor)),
        Service.Of<PurchaseEventLogger>(),
        Service.Of<PassPurchaseModel>(typeof(IPassPurchaseModel)),
        Service.Of<LeagueStagePass>(),
        Service.Of<LevelStagePass>(),
        Service.Of<LuckyBoxModel>(typeof(ILuckyBoxModel)),
        Service.Of<BoxOdds>(),
        Service.Of<EventPurchaseModel>(typeof(IEventPurchaseModel)),
        Service.Of<EventPurchaseAdProcessor>(typeof(IEventPurchaseAdProcessor)),
        Service.Of<OnyxShopOpenProcessor>(typeof(IShopOpenProcessor)),
        // their cards
        Service.Of<CardExchanger>(typeof(ICardExchanger)),
        Service.Of<JokerCardModel>(),
        Service.Of<EmoticonEquipController>(),
        // the modes
        Service.Of<ArenaModel>(typeof(IArenaModel)),
        Service.Of<InfAchievementModel>(typeof(IInfAchievementModel)),
        Service.Of<TrainingProcessor>(typeof(ITrainingProcessor)),
        Service.Of<PushGameModeModel>(typeof(IPushGameModeModel)),
        Service.Now<ChallengeContentOpenNotiModel>(typeof(IChallengeContentNoti)),
        Service.Now<RaceTrackClanRewardCheckModel>(),
        Service.Now<ShortTermRaceRankUpdater>(),
    ];
}
