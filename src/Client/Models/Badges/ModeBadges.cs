namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Raids that the player's tokens pay for.</summary>
public sealed class NotiInfoCountPlayableRaid(IRaidModel raidModel)
    : NotiInfo(
        ENotiIconType.GreenNumber,
        raidModel.Token.CombineLatest(raidModel.RequiredTokenForPlay, static (tokens, price) => price < 1 ? 0 : tokens / price)
    );

public sealed class NotiInfoCountRaceTrackReward(IRaceTrackModel raceTrackModel)
    : NotiInfo(
        ENotiIconType.RedNumber,
        raceTrackModel
            .RewardTierInfos.Select(static tiers =>
                tiers is { Count: > 0 }
                    ? Observable
                        .CombineLatest(tiers.Select(static tier => tier.ReceiveState))
                        .Select(static states =>
                            states.Count(static state => state is EReceiveState.Receivable or EReceiveState.ReceivableLater)
                        )
                    : BadgeStreams.Nothing
            )
            .Switch()
    );

public sealed class NotiInfoExistClanRacetrackReward(IRaceTrackClanModel raceTrackClanModel)
    : NotiInfo(ENotiIconType.Red, raceTrackClanModel.RewardState.Select(static state => state == RacetrackClanRewardState.Ready));

public sealed class NotiInfoExistCrystalCrownReward(ICrystalCrownModel crystalCrownModel)
    : NotiInfo(ENotiIconType.Red, crystalCrownModel.Receivable);

public sealed class NotiInfoExistInfDailyReward(IInfAchievementModel achievementModel)
    : NotiInfo(
        ENotiIconType.Red,
        achievementModel.InfDailyWave.CombineLatest(
            achievementModel.RewardedInfDaily,
            (_, _) => achievementModel.CanInfDailyReward() && !achievementModel.IsAlreadyInfDailyRewarded()
        )
    );

public sealed class NotiInfoExistInfFirstReward(IInfAchievementModel achievementModel)
    : NotiInfo(
        ENotiIconType.Red,
        achievementModel.FirstWave.CombineLatest(
            achievementModel.FirstRewardWaves.ObserveCount(true),
            (_, _) => achievementModel.ExistInfFirstReward()
        )
    );

/// <summary>Each day's first wins in the push mode bring something.</summary>
public sealed class NotiInfoExistPushGameModeReward(ServerResponseMap responseMap)
    : NotiInfo(
        ENotiIconType.Red,
        responseMap
            .Get<RMDailyCounter>()
            .PushRandomWinCount.CombineLatest(
                responseMap.Get<RMDailyCounter>().PushRandomRewardCount,
                static (wins, rewards) => rewards < Math.Min(wins, RewardedWins)
            )
    )
{
    private const int RewardedWins = 3;
}

public sealed class NotiInfoExistShortTermRaceReward(IShortTermRaceModel raceModel)
    : NotiInfo(
        ENotiIconType.Red,
        raceModel.ExistPrevRaceReward.And(raceModel.State.Select(static state => state == EShortTermRaceState.Started))
    );

public sealed class NotiInfoExistUnreadCrownRecord(ICrownRecordModel crownRecordModel)
    : NotiInfo(ENotiIconType.Red, crownRecordModel.ExistUnreadRecord);

public sealed class NotiInfoNewlyCrystalCrownContent(ServerCacheModel serverCache, ISeasonModel seasonModel)
    : NotiInfo(
        ENotiIconType.New,
        seasonModel.League.Select(static league => league > 0).And(serverCache.ContentOpen.ConfirmCrystalCrownContentOpen.Not())
    );

public sealed class NotiInfoNewlyInfHardContents(IInfGameModeModel infModel)
    : NotiInfo(ENotiIconType.New, infModel.IsOpenInfHard.And(infModel.ConfirmedInfHardContent.Not()));

public sealed class NotiInfoNewlyRaceTrackContent(ServerCacheModel serverCache, IRaceTrackModel raceTrackModel)
    : NotiInfo(
        ENotiIconType.New,
        raceTrackModel.IsUnlocked.And(raceTrackModel.IsActiveSeason).And(serverCache.ContentOpen.ConfirmRaceTrackContentOpen.Not())
    );
