namespace Vorn.Tiel.Model;

/// <summary>The same for one card, product or stage; the remark says what it takes.</summary>
public enum ENotiWithParamType
{
    IsNewlyUpdatedUnreadCardId = 0, // card id
    IsNewlyAcquiredUnreadCardId = 1, // card id
    IsNewlyUpdatedUnreadBattleSkinId = 2, // battle skin id
    IsNewlyAcquiredUnreadBattleSkinId = 3, // battle skin id
    IsNewlyUpdatedUnreadEmoticonId = 4, // emoticon id
    IsNewlyAcquiredUnreadEmoticonId = 5, // emoticon id
    IsNewlyFriendUserId = 6, // user id
    ExistRewardChallengeId = 7, // challenge id, level
    IsNewlyScheduledProduct = 8, // season, product id, index
    IsNewlyWeeklyProduct = 9, // shop id, product id
    IsEmoticonItemInMail = 10, // mail id
    IsNewlyShopEventPurchase = 11, // shop id
    IsReceivableLevelPassRewardIfPurchase = 12, // level
    CountReceivableLevelPassRewardIfPurchaseInStage = 13, // stage
    CountReceivableLevelPassRewardInStage = 14, // stage
    ExistNewlyAcquiredUnreadRune = 15, // card id
    IsNewlyAcquiredUnreadRuneId = 16, // rune id
    ExistUpgradableRune = 17, // card id
    ExistNewlyShopEventPurchaseOnCategory = 18, // shop category
    ExistNewlyWeeklyOnCategory = 19, // shop category
    ExistNewlyScheduledProductOnCategory = 20, // shop category
    ExistNewlyArenaPackageOnCategory = 21, // shop category
    ExistNewlyDailyOnCategory = 22, // shop category
    IsReceivableLeaguePassRewardIfPurchase = 23, // band id
    CountReceivableLeaguePassRewardIfPurchaseInStage = 24, // stage
    CountReceivableLeaguePassRewardInStage = 25, // stage
    IsNewlyArenaPackageProduct = 26, // product id
}
