namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using R3;

/// <summary>Challenges that the player hasn't looked at.</summary>
public sealed class ExistNewlyChallenge(ServerCacheModel serverCache, IChallengeModel challengeModel, IChallengeContentOpen contentOpen)
    : NotiInfo(
        ENotiIconType.New,
        challengeModel
            .OnChangedInfos.Now()
            .CombineLatest(
                serverCache.ReadChallengeIds.IdList.ObserveCount(true),
                contentOpen.Opened,
                (_, _, isOpen) =>
                    isOpen
                        ? challengeModel.Count(info =>
                            info.IsInProgress().Select(runs => runs && !serverCache.ReadChallengeIds.IdList.Contains(info.Id))
                        )
                        : BadgeStreams.Nothing
            )
            .Switch()
    );

public sealed class ExistRewardChallenge(IChallengeModel challengeModel)
    : NotiInfo(
        ENotiIconType.Red,
        challengeModel
            .OnChangedInfos.Now()
            .Select(_ => challengeModel.Count(static info => info.IsInProgress().And(info.ExistReceivableReward)))
            .Switch()
    );

public sealed class ExistRewardChallengeId(IChallengeModel challengeModel, int challengeId, int level)
    : NotiInfo(
        ENotiIconType.Red,
        challengeModel.ChallengeInfos.FirstOrDefault(info => info.Id == challengeId && info.Level == level) is { } found
            ? found.IsInProgress().And(found.ExistReceivableReward)
            : Observable.Return(false)
    );

file static class ChallengeStreams
{
    public static Observable<bool> IsInProgress(this ChallengeInfo info) =>
        info.ScheduleState.Select(static state => state == ChallengeInfo.EScheduleState.InProgress);

    public static Observable<int> Count(this IChallengeModel challengeModel, Func<ChallengeInfo, Observable<bool>> counts) =>
        challengeModel.ChallengeInfos.Any()
            ? Observable.CombineLatest(challengeModel.ChallengeInfos.Select(counts)).Select(static all => all.Count(static one => one))
            : BadgeStreams.Nothing;
}
