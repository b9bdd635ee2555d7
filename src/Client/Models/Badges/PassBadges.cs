namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using R3;

public sealed class CountDorozPassReward(IDorozPassModel passModel) : NotiInfo(ENotiIconType.RedNumber, passModel.ExistRewardCount);

/// <summary>A badge about a pass. Nobody is told of passes during their first lessons.</summary>
public abstract class PassBadge : NotiInfo
{
    protected PassBadge(ENotiIconType iconType, Observable<int> counts, ITutorialModel? tutorialModel)
        : base(iconType, counts.AfterTutorial(tutorialModel)) { }

    protected PassBadge(ENotiIconType iconType, Observable<bool> isShown, ITutorialModel? tutorialModel)
        : base(iconType, isShown.AfterTutorial(tutorialModel)) { }

    /// <summary>The steps of a stage that are to be taken, counted anew whenever their number in the whole pass changes.</summary>
    protected static Observable<int> CountRewards<TStage, TInfo>(IStagePassModel<TStage, TInfo> passModel, TStage stage)
        where TStage : struct, Enum
        where TInfo : PassRewardInfo =>
        passModel.ReceivableRewardCount.Select(_ =>
            passModel
                .GetRewardInfos(stage)
                .Count(static info => info.ReceiveState.CurrentValue is EReceiveState.Receivable or EReceiveState.ReceivableLater)
        );

    /// <summary>The same for those that buying the stage would bring.</summary>
    protected static Observable<int> CountRewardsIfPurchase<TStage, TInfo>(IStagePassModel<TStage, TInfo> passModel, TStage stage)
        where TStage : struct, Enum
        where TInfo : PassRewardInfo =>
        passModel.ReceivableRewardCountIfPurchase.Select(_ =>
            passModel.GetRewardInfos(stage).Count(static info => info.ReceivableIfPurchase.CurrentValue)
        );

    /// <summary>Whether buying would bring the reward of one step.</summary>
    protected static Observable<bool> IsReceivableIfPurchase<TStage, TInfo>(IStagePassModel<TStage, TInfo> passModel, int step)
        where TStage : struct, Enum
        where TInfo : PassRewardInfo =>
        passModel.GetRewardInfos().FirstOrDefault(info => info.Step == step)?.ReceivableIfPurchase ?? Observable.Return(false);
}

public sealed class NotiInfoCountLeaguePassReward(ILeaguePassModel passModel, ITutorialModel? tutorialModel = null)
    : PassBadge(ENotiIconType.RedNumber, passModel.ReceivableRewardCount, tutorialModel);

public sealed class NotiInfoCountLeaguePassRewardIfPurchase(ILeaguePassModel passModel, ITutorialModel? tutorialModel = null)
    : PassBadge(ENotiIconType.GreenNumber, passModel.ReceivableRewardCountIfPurchase, tutorialModel);

public sealed class NotiInfoCountLeaguePassRewardInStage(ILeaguePassModel passModel, int stage, ITutorialModel? tutorialModel = null)
    : PassBadge(ENotiIconType.RedNumber, CountRewards(passModel, (ELeaguePassStage)stage), tutorialModel);

public sealed class NotiInfoCountLeaguePassRewardIfPurchaseInStage(
    ILeaguePassModel passModel,
    int stage,
    ITutorialModel? tutorialModel = null
) : PassBadge(ENotiIconType.GreenNumber, CountRewardsIfPurchase(passModel, (ELeaguePassStage)stage), tutorialModel);

public sealed class NotiInfoIsReceivableLeaguePassRewardIfPurchase(
    ILeaguePassModel passModel,
    int bandId,
    ITutorialModel? tutorialModel = null
) : PassBadge(ENotiIconType.Green, IsReceivableIfPurchase(passModel, bandId), tutorialModel);

public sealed class NotiInfoNewlyLeaguePassContent(ServerCacheModel serverCache, ITutorialModel? tutorialModel = null)
    : PassBadge(ENotiIconType.New, serverCache.ContentOpen.ConfirmLeaguePassContentOpen.Not(), tutorialModel);

public sealed class NotiInfoCountLevelPassReward(ILevelPassModel passModel, ITutorialModel? tutorialModel = null)
    : PassBadge(ENotiIconType.RedNumber, passModel.ReceivableRewardCount, tutorialModel);

public sealed class NotiInfoCountLevelPassRewardIfPurchase(ILevelPassModel passModel, ITutorialModel? tutorialModel = null)
    : PassBadge(ENotiIconType.GreenNumber, passModel.ReceivableRewardCountIfPurchase, tutorialModel);

public sealed class NotiInfoCountLevelPassRewardInStage(ILevelPassModel passModel, int stage, ITutorialModel? tutorialModel = null)
    : PassBadge(ENotiIconType.RedNumber, CountRewards(passModel, (ELevelPassStage)stage), tutorialModel);

public sealed class NotiInfoCountLevelPassRewardIfPurchaseInStage(
    ILevelPassModel passModel,
    int stage,
    ITutorialModel? tutorialModel = null
) : PassBadge(ENotiIconType.GreenNumber, CountRewardsIfPurchase(passModel, (ELevelPassStage)stage), tutorialModel);

public sealed class NotiInfoIsReceivableLevelPassRewardIfPurchase(
    ILevelPassModel passModel,
    int level,
    ITutorialModel? tutorialModel = null
) : PassBadge(ENotiIconType.Green, IsReceivableIfPurchase(passModel, level), tutorialModel);

public sealed class NotiInfoNewlyLevelPassContent(ServerCacheModel serverCache, ITutorialModel? tutorialModel = null)
    : PassBadge(ENotiIconType.New, serverCache.ContentOpen.ConfirmLevelPassContentOpen.Not(), tutorialModel);

public sealed class NotiInfoNewlyLoginPass1Content(ServerCacheModel serverCache, ITutorialModel? tutorialModel = null)
    : PassBadge(ENotiIconType.New, serverCache.ContentOpen.ConfirmLoginPass1ContentOpen.Not(), tutorialModel);

public sealed class NotiInfoNewlyLoginPass2Content(ServerCacheModel serverCache, ITutorialModel? tutorialModel = null)
    : PassBadge(ENotiIconType.New, serverCache.ContentOpen.ConfirmLoginPass2ContentOpen.Not(), tutorialModel);

public abstract class NotiInfoExistLoginPassReward(ILoginPassModelBase passModel, ITutorialModel? tutorialModel)
    : PassBadge(ENotiIconType.Red, passModel.IsReceivable, tutorialModel);

public sealed class NotiInfoExistLoginPass1Reward(ILoginPass1Model passModel, ITutorialModel? tutorialModel = null)
    : NotiInfoExistLoginPassReward(passModel, tutorialModel);

public sealed class NotiInfoExistLoginPass2Reward(ILoginPass2Model passModel, ITutorialModel? tutorialModel = null)
    : NotiInfoExistLoginPassReward(passModel, tutorialModel);
