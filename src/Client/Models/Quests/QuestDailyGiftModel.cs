namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IQuestDailyGiftModel"/>
public sealed class QuestDailyGiftModel : ModelBase, IQuestDailyGiftModel
{
    private static readonly TimeSpan QuestionBreak = TimeSpan.FromSeconds(1);

    private readonly ITimeModel timeModel;
    private readonly TableFacade tableFacade;
    private readonly QuestDailyGiftInfo gifts;
    private readonly DailyGiftPresenterPresenterModel[] giftSlotModels;
    private readonly ReactiveProperty<bool> onInitComplete = new();
    private readonly SerialDisposable opening = new();
    private readonly SerialDisposable nextDay = new();

    public QuestDailyGiftModel(ITimeModel timeModel, TableFacade tableFacade, ServerResponseMap responseMap)
    {
        var rmQuest = responseMap.Get<RMQuest>();
        (this.timeModel, this.tableFacade, gifts) = (timeModel, tableFacade, rmQuest.QuestDailyGiftInfo);
        giftSlotModels =
        [
            .. Enumerable.Range(1, Quest.MaxDailyGiftCount).Select(slot => new DailyGiftPresenterPresenterModel(slot).AddToModel(this)),
        ];
        onInitComplete.AddToModel(this);
        opening.AddToModel(this);
        nextDay.AddToModel(this);
        tableFacade.OnReady(rmQuest).Subscribe(_ => Initialize()).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<bool> OnInitComplete => onInitComplete;

    public ReadOnlyReactiveProperty<int> GiftIndex => gifts.GiftIndex;

    public ReadOnlyReactiveProperty<int> GiftRewardTimeU => gifts.GiftRewardTimeU;

    public Observable<float>? CoolTimer { get; private set; }

    public IReadOnlyList<IQuestRewardPresenterModel> GetGiftModels() => giftSlotModels;

    public IQuestRewardPresenterModel GetGiftModel(int slot) => giftSlotModels[slot - 1];

    public Task<List<ItemInfo>?> RequestQuestGift(int slot) => new RequestQuestGift(slot).RequestObtained();

    private void Initialize()
    {
        foreach (var (slot, giftId) in giftSlotModels.Zip([gifts.GiftId1, gifts.GiftId2, gifts.GiftId3]))
            giftId.Subscribe(id => Fill(slot, id)).AddToModel(this);
        gifts
            .GiftIndex.CombineLatest(gifts.GiftRewardTimeU, static (index, time) => (index, time))
            .Subscribe(UpdateStates)
            .AddToModel(this);
        gifts.GiftIndex.Subscribe(WaitForNextDay).AddToModel(this);
        onInitComplete.Value = true;
    }

    private void Fill(DailyGiftPresenterPresenterModel slot, int giftId)
    {
        if (tableFacade.GetTable<TableGift>().GetValue(giftId, false) is { } gift)
            slot.Update(gift.id_item, gift.cnt, gift.pt);
    }

    private void UpdateStates((int Index, int RewardTime) taken)
    {
        opening.Disposable = null;
        CoolTimer = null;
        var end = taken.RewardTime + tableFacade.GetIntValueOrDefault("gift_cooltime", 0);
        foreach (var slot in giftSlotModels)
        {
            if (taken.Index == Quest.MaxDailyGiftCount)
                slot.UpdateState(EQuestRewardState.Closed, 0);
            else if (slot.Slot <= taken.Index)
                slot.UpdateState(EQuestRewardState.AlreadyOpened, 0);
            else if (taken.Index < 0 || slot.Slot > taken.Index + 1)
                slot.UpdateState(EQuestRewardState.CannotOpen, 0);
            else if (timeModel.GetServerUnixTimestamp() >= end)
                slot.UpdateState(EQuestRewardState.CanOpen, 0);
            else
                CoolDown(slot, end);
        }
    }

    private void CoolDown(DailyGiftPresenterPresenterModel slot, int end)
    {
        // Whoever hears of the state asks for the time.
        CoolTimer = timeModel.SecondsUntil(end).Select(static left => (float)left);
        slot.UpdateState(EQuestRewardState.CoolTime, end);
        opening.Disposable = timeModel
            .At(end)
            .Subscribe(_ =>
            {
                CoolTimer = null;
                slot.UpdateState(EQuestRewardState.CanOpen, 0);
            });
    }

    private void WaitForNextDay(int index) =>
        nextDay.Disposable =
            index == Quest.MaxDailyGiftCount
                ? timeModel.At(timeModel.GetNextUserDayStartTimestamp()).Subscribe(_ => RequestQuestInfo().FireAndForget())
                : null;

    private async Task RequestQuestInfo()
    {
        while (this.MayAsk() && gifts.GiftIndex.CurrentValue == Quest.MaxDailyGiftCount)
        {
            await new RequestQuestInfo().InBackground().Request();
            await Task.Delay(QuestionBreak, Stage.Current.TimeProvider);
        }
    }
}
