namespace Vorn.Tiel.Model;

/// <content>What stands behind each kind.</content>
public sealed partial class NotiModel
{
    private INotiInfo? Create(ENotiType type) =>
        type switch
        {
            ENotiType.ExistNewlyArenaPackage => Make<NotiInfoExistNewlyArenaPackage>(),
            ENotiType.ExistNewlyDaily => Make<NotiInfoExistNewlyDailyPackage>(),
            ENotiType.ExistNewlyScheduledProduct => Make<NotiInfoExistNewlyScheduleProduct>(),
            ENotiType.ExistNewlyWeekly => Make<NotiInfoExistNewlyWeeklyProduct>(),
            ENotiType.ExistNewlyEventPurchase => Make<NotiInfoExistNewlyEventPurchase>(),
            ENotiType.ExistNewlyLoginPass1Content => Make<NotiInfoNewlyLoginPass1Content>(),
            ENotiType.ExistLoginPass1Reward => Make<NotiInfoExistLoginPass1Reward>(),
            ENotiType.ExistNewlyLoginPass2Content => Make<NotiInfoNewlyLoginPass2Content>(),
            ENotiType.ExistLoginPass2Reward => Make<NotiInfoExistLoginPass2Reward>(),
            ENotiType.CountMasteryPoint => Make<NotiInfoCountMasteryPoint>(),
            ENotiType.ExistNewlyUpdatedUnreadCard => Make<ExistNewlyUpdatedUnreadCard>(),
            ENotiType.CountNewlyAcquiredUnreadCard => Make<CountNewlyAcquiredUnreadCard>(),
            ENotiType.CountCanLevelUpCard => Make<CountCanLevelUpCard>(),
            ENotiType.ExistNewlyUpdatedUnreadBattleSkin => Make<ExistNewlyUpdatedUnreadBattleSkin>(),
            ENotiType.CountNewlyAcquiredUnreadBattleSkin => Make<CountNewlyAcquiredUnreadBattleSkin>(),
            ENotiType.ExistNewlyUpdatedUnreadEmoticon => Make<ExistNewlyUpdatedUnreadEmoticon>(),
            ENotiType.CountNewlyAcquiredUnreadEmoticon => Make<CountNewlyAcquiredUnreadEmoticon>(),
            ENotiType.CountNewlyAcquiredUnreadRune => Make<CountNewlyAcquiredUnreadRune>(),
            ENotiType.CountUpgradableRune => Make<CountUpgradableRune>(),
            ENotiType.CountDorozPassReward => Make<CountDorozPassReward>(),
            ENotiType.CountUnreadTextMail => Make<NotiInfoUnreadMail>(),
            ENotiType.CountArenaReward => Make<CountArenaReward>(),
            ENotiType.CountVictoryBoxUnlock => Make<NotiInfoUnlockedVictoryBox>(),
            ENotiType.CountQuestPointBox => Make<NotiInfoQuestPointBox>(),
            ENotiType.CountQuestDailyGift => Make<NotiInfoQuestDailyGift>(),
            ENotiType.CountQuestReward => Make<NotiInfoQuestReward>(),
            ENotiType.ExistNewlyInfHardContent => Make<NotiInfoNewlyInfHardContents>(),
            ENotiType.ExistCompletedQuestGuide => Make<NotiInfoExistCompletedQuestGuide>(),
            ENotiType.ExistUnreadCrownRecord => Make<NotiInfoExistUnreadCrownRecord>(),
            ENotiType.ExistNewlySeasonQuestContent => Make<NotiInfoNewlySeasonQuestContents>(),
            ENotiType.ExistInfFirstReward => Make<NotiInfoExistInfFirstReward>(),
            ENotiType.ExistInfDailyReward => Make<NotiInfoExistInfDailyReward>(),
            ENotiType.ExistSeasonQuestReward => Make<NotiInfoExistSeasonQuestReward>(),
            ENotiType.CountInviteReward => Make<CountInviteReward>(),
            ENotiType.ExistAttendanceReward => Make<NotiInfoExistAttendanceReward>(),
            ENotiType.ExistCrystalCrownReward => Make<NotiInfoExistCrystalCrownReward>(),
            ENotiType.ExistNewlyCrystalCrownContent => Make<NotiInfoNewlyCrystalCrownContent>(),
            ENotiType.CountPlayableRaid => Make<NotiInfoCountPlayableRaid>(),
            ENotiType.CountLevelPassReward => Make<NotiInfoCountLevelPassReward>(),
            ENotiType.CountLevelPassRewardIfPurchase => Make<NotiInfoCountLevelPassRewardIfPurchase>(),
            ENotiType.ExistNewlyLevelPassContent => Make<NotiInfoNewlyLevelPassContent>(),
            ENotiType.ExistShortTermRaceReward => Make<NotiInfoExistShortTermRaceReward>(),
            ENotiType.ExistSeasonAttendanceReward => Make<NotiInfoExistSeasonAttendanceReward>(),
            ENotiType.CountRaceTrackReward => Make<NotiInfoCountRaceTrackReward>(),
            ENotiType.ExistNewlyRaceTrackContent => Make<NotiInfoNewlyRaceTrackContent>(),
            ENotiType.CountLeaguePassReward => Make<NotiInfoCountLeaguePassReward>(),
            ENotiType.CountLeaguePassRewardIfPurchase => Make<NotiInfoCountLeaguePassRewardIfPurchase>(),
            ENotiType.ExistNewlyLeaguePassContent => Make<NotiInfoNewlyLeaguePassContent>(),
            ENotiType.ExistPushGameModeReward => Make<NotiInfoExistPushGameModeReward>(),
            ENotiType.ExistClanRacetrackReward => Make<NotiInfoExistClanRacetrackReward>(),
            ENotiType.CountUnreadClanMessage => Make<CountUnreadClanMessage>(),
            ENotiType.CanClanRequestCard => Make<CanClanRequestCard>(),
            ENotiType.CountClanRequestCard => Make<CountClanRequestCard>(),
            ENotiType.ExistUnreadEgoClan => Make<ExistUnreadEgoClan>(),
            ENotiType.CountClanApplicant => Make<CountClanApplicant>(),
            ENotiType.ExistClanApplicant => Make<ExistClanApplicant>(),
            ENotiType.CountFriendInvite => Make<CountFriendInvite>(),
            ENotiType.ExistFriendInvite => Make<ExistFriendInvite>(),
            ENotiType.CountNewFriend => Make<CountNewFriend>(),
            ENotiType.ExistFriendBattleJoinRequest => Make<ExistFriendBattleJoinRequest>(),
            ENotiType.ExistNewlyChallenge => Make<ExistNewlyChallenge>(),
            ENotiType.ExistRewardChallenge => Make<ExistRewardChallenge>(),
            _ => null,
        };

    private INotiInfo? Create(ENotiWithParamType type, int id) =>
        type switch
        {
            ENotiWithParamType.IsNewlyUpdatedUnreadCardId => Make<IsNewlyUpdatedUnreadCardId>(id),
            ENotiWithParamType.IsNewlyAcquiredUnreadCardId => Make<IsNewlyAcquiredUnreadCardId>(id),
            ENotiWithParamType.IsNewlyUpdatedUnreadBattleSkinId => Make<IsNewlyUpdatedUnreadBattleSkinId>(id),
            ENotiWithParamType.IsNewlyAcquiredUnreadBattleSkinId => Make<IsNewlyAcquiredUnreadBattleSkinId>(id),
            ENotiWithParamType.IsNewlyUpdatedUnreadEmoticonId => Make<IsNewlyUpdatedUnreadEmoticon>(id),
            ENotiWithParamType.IsNewlyAcquiredUnreadEmoticonId => Make<IsNewlyAcquiredUnreadEmoticon>(id),
            ENotiWithParamType.IsNewlyFriendUserId => Make<IsNewlyFriendUserId>(id),
            ENotiWithParamType.IsEmoticonItemInMail => Make<NotiInfoIsEmoticonItemInMail>(),
            ENotiWithParamType.IsNewlyShopEventPurchase => Make<NotiInfoIsNewlyShopEventPurchase>(id),
            ENotiWithParamType.IsReceivableLevelPassRewardIfPurchase => Make<NotiInfoIsReceivableLevelPassRewardIfPurchase>(id),
            ENotiWithParamType.CountReceivableLevelPassRewardIfPurchaseInStage => Make<NotiInfoCountLevelPassRewardIfPurchaseInStage>(id),
            ENotiWithParamType.CountReceivableLevelPassRewardInStage => Make<NotiInfoCountLevelPassRewardInStage>(id),
            ENotiWithParamType.ExistNewlyAcquiredUnreadRune => Make<ExistNewlyAcquiredUnreadRune>(id),
            ENotiWithParamType.IsNewlyAcquiredUnreadRuneId => Make<IsNewlyAcquiredUnreadRune>(id),
            ENotiWithParamType.ExistUpgradableRune => Make<ExistUpgradableRune>(id),
            ENotiWithParamType.ExistNewlyShopEventPurchaseOnCategory => Make<NotiInfoExistNewlyEventPurchaseOnCategory>(id),
            ENotiWithParamType.ExistNewlyWeeklyOnCategory => Make<NotiInfoExistNewlyWeeklyProductOnCategory>(id),
            ENotiWithParamType.ExistNewlyScheduledProductOnCategory => Make<NotiInfoExistNewlyScheduleProductOnCategory>(id),
            ENotiWithParamType.ExistNewlyArenaPackageOnCategory => Make<NotiInfoExistNewlyArenaPackageOnCategory>(id),
            ENotiWithParamType.ExistNewlyDailyOnCategory => Make<NotiInfoExistNewlyDailyPackageOnCategory>(id),
            ENotiWithParamType.IsReceivableLeaguePassRewardIfPurchase => Make<NotiInfoIsReceivableLeaguePassRewardIfPurchase>(id),
            ENotiWithParamType.CountReceivableLeaguePassRewardIfPurchaseInStage => Make<NotiInfoCountLeaguePassRewardIfPurchaseInStage>(id),
            ENotiWithParamType.CountReceivableLeaguePassRewardInStage => Make<NotiInfoCountLeaguePassRewardInStage>(id),
            ENotiWithParamType.IsNewlyArenaPackageProduct => Make<NotiInfoIsNewlyArenaPackageProduct>(id),
            _ => null,
        };

    private INotiInfo? Create(ENotiWithParamType type, int id, int param2) =>
        type switch
        {
            ENotiWithParamType.ExistRewardChallengeId => Make<ExistRewardChallengeId>(id, param2),
            ENotiWithParamType.IsNewlyWeeklyProduct => Make<NotiInfoIsNewlyWeeklyProduct>(id, param2),
            _ => null,
        };

    private INotiInfo? Create(ENotiWithParamType type, int param1, int param2, int param3) =>
        type == ENotiWithParamType.IsNewlyScheduledProduct ? Make<IsNewlyScheduleProduct>(param2) : null;
}
