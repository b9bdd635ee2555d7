namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IQuestModel"/>
public sealed class QuestModel : ModelBase, IQuestModel
{
    private readonly IUserInfo userInfo;
    private readonly TableFacade tableFacade;
    private readonly RMQuest rmQuest;
    private readonly RMLocalDailyCounter dailyCounter;
    private readonly RMLastTimestamp lastTimestamp;

    /// <summary>The player's levels at which the places open.</summary>
    private int[] requireLevels = [];

    /// <summary>The level before its last change.</summary>
    private int cachedUserLevel;

    public QuestModel(IUserInfo userInfo, TableFacade tableFacade, ServerResponseMap responseMap)
    {
        (this.userInfo, this.tableFacade) = (userInfo, tableFacade);
        rmQuest = responseMap.Get<RMQuest>();
        dailyCounter = responseMap.Get<RMLocalDailyCounter>();
        lastTimestamp = responseMap.Get<RMLastTimestamp>();
        tableFacade.OnReady(rmQuest).Subscribe(_ => Initialize()).AddToModel(this);
    }

    public bool CanChangeFree { get; private set; }

    public ReadOnlyReactiveProperty<int> LatestResetQuestByAdTime => lastTimestamp.QuestResetAdCoolTime;

    public ReadOnlyReactiveProperty<int> LatestResetQuestTime => lastTimestamp.QuestResetCoolTime;

    /// <summary>The day of the quests.</summary>
    public ReadOnlyReactiveProperty<int> UpdateQuestTimeU => rmQuest.UpdateQuestTimeU;

    public IReadOnlyList<IQuestSlotInfo> GetQuestSlotInfos() => rmQuest.GetQuestSlotInfos();

    public IQuestSlotInfo GetQuestSlotInfo(int slot) => rmQuest.GetQuestSlotInfos().Single(info => info.Slot == slot);

    public bool CanChangeQuestByAd() =>
        dailyCounter.ChangeQuestByAdCount.CurrentValue < tableFacade.GetIntValueOrDefault("quest_change_ad_cnt", 0);

    public Task<bool> RequestChangeQuest(int questId, bool useGem, string adUnit) =>
        new RequestQuestChange(questId, useGem, adUnit).RequestDone();

    public Task<bool> RequestNewQuest(string adUnit) => new RequestQuestAdd(adUnit).RequestDone();

    public Task<List<ItemInfo>?> RequestQuestReward(int questId) => new RequestQuestReward(questId).RequestObtained();

    public void RequestQuestInfo() => new RequestQuestInfo().InBackground().Request().FireAndForget();

    private void Initialize()
    {
        var slots = rmQuest.GetQuestSlotInfos();
        requireLevels = [.. tableFacade.GetIntValues("quest_slot_req_level")];
        if (requireLevels.Length != slots.Count)
            Log.Error($"tc_common.quest_slot_req_level의 개수({requireLevels.Length})가 Quest 슬롯 개수({slots.Count})와 다릅니다.");

        foreach (var (i, slot) in slots.Index())
            slot.UnlockLevel = requireLevels.ElementAtOrDefault(i);

        var freeChangeQuestCount = tableFacade.GetIntValueOrDefault("quest_change_free", 0);
        dailyCounter.ChangeQuestCount.Subscribe(count => CanChangeFree = count < freeChangeQuestCount).AddToModel(this);
        userInfo.Level.Skip(1).Subscribe(AskForNewPlaces).AddToModel(this);
    }

    /// <summary>A place has opened, and the server knows what quest is there.</summary>
    private void AskForNewPlaces(int level)
    {
        if (requireLevels.Any(required => cachedUserLevel < required && required <= level))
            RequestQuestInfo();
        cachedUserLevel = level;
    }
}
