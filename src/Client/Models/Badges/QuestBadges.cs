namespace Vorn.Tiel.Model;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

public sealed class NotiInfoQuestPointBox(IQuestPointBoxModel boxModel)
    : NotiInfo(
        ENotiIconType.RedNumber,
        boxModel.Point.CombineLatest(boxModel.RequiredPoint, static (points, required) => points >= required)
    );

public sealed class NotiInfoQuestDailyGift(IQuestDailyGiftModel giftModel)
    : NotiInfo(
        ENotiIconType.RedNumber,
        giftModel
            .OnInitComplete.Where(static isComplete => isComplete)
            .Take(1)
            .SelectMany(_ => Observable.CombineLatest(Enumerable.Range(1, 3).Select(slot => giftModel.GetGiftModel(slot).State)))
            .Select(static states => states.Contains(EQuestRewardState.CanOpen))
    );

public sealed class NotiInfoQuestReward(IQuestModel questModel, TableFacade tableFacade)
    : NotiInfo(
        ENotiIconType.RedNumber,
        Observable
            .CombineLatest(
                Enumerable.Range(1, 3).Select(slot => IsDone(questModel.GetQuestSlotInfo(slot), tableFacade.GetTable<TableQuest>()))
            )
            .Select(static done => done.Count(static isDone => isDone))
    )
{
    private static Observable<bool> IsDone(IQuestSlotInfo slot, TableQuest quests) =>
        slot.QuestId.CombineLatest(
            slot.CondVal,
            slot.RewardTimeU,
            (questId, value, rewardTime) => rewardTime < 1 && quests.GetValue(questId, false) is { } quest && value >= quest.cond_goal
        );
}

public sealed class NotiInfoExistCompletedQuestGuide(IQuestGuideModel guideModel)
    : NotiInfo(
        ENotiIconType.Red,
        guideModel.Step.CombineLatest(
            guideModel.Seq,
            guideModel.CondVal,
            guideModel.SeqRewardTimeU,
            (step, seq, _, _) => step != 0 && seq != 0 && (guideModel.CanGetStepReward() || guideModel.CanGetSequenceReward())
        )
    );

public sealed class NotiInfoExistSeasonQuestReward(ISeasonQuestModel seasonQuestModel)
    : NotiInfo(ENotiIconType.Red, seasonQuestModel.ReceivableInfoValue.Select(static info => !info.IsEmpty));

public sealed class NotiInfoNewlySeasonQuestContents(ServerCacheModel serverCache)
    : NotiInfo(ENotiIconType.New, serverCache.ContentOpen.ConfirmSeasonQuestPassContentOpen.Not());
