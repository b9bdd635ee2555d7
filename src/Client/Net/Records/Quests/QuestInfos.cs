namespace Vorn.Tiel.ApiServerResponseMap;

using System;
using R3;
using Vorn.CommonData.Json;

public interface IQuestSlotInfo : IUpdatableFromJson, IDisposable
{
    /// <summary>1 to 3.</summary>
    int Slot { get; }

    /// <summary>The player's level from which on there are quests here.</summary>
    int UnlockLevel { get; }

    ReadOnlyReactiveProperty<int> QuestId { get; }
    ReadOnlyReactiveProperty<string?> CondKey { get; }
    ReadOnlyReactiveProperty<int> CondVal { get; }
    ReadOnlyReactiveProperty<int> RewardTimeU { get; }
}

public interface IQuestDailyGiftInfo : IUpdatableFromJson, IDisposable
{
    ReadOnlyReactiveProperty<int> GiftId1 { get; }
    ReadOnlyReactiveProperty<int> GiftId2 { get; }
    ReadOnlyReactiveProperty<int> GiftId3 { get; }
    ReadOnlyReactiveProperty<int> GiftIndex { get; }
    ReadOnlyReactiveProperty<int> GiftRewardTimeU { get; }
}

public interface IQuestPointBoxInfo : IUpdatableFromJson, IDisposable
{
    ReadOnlyReactiveProperty<int> Id { get; }
    ReadOnlyReactiveProperty<int> RequiredPoint { get; }
    ReadOnlyReactiveProperty<int> Point { get; }
}

public sealed partial class QuestPointBoxInfo : IQuestPointBoxInfo;

public sealed partial class QuestDailyGiftInfo : IQuestDailyGiftInfo
{
    ReadOnlyReactiveProperty<int> IQuestDailyGiftInfo.GiftIndex => GiftIndex;

    ReadOnlyReactiveProperty<int> IQuestDailyGiftInfo.GiftRewardTimeU => GiftRewardTimeU;
}

public sealed partial class QuestSlotInfo(int slot) : IQuestSlotInfo
{
    private int lastQuestId;

    public int Slot => slot;

    public int UnlockLevel { get; set; }

    /// <summary>The player has been told that the quest is done.</summary>
    public bool IsAchieved { get; set; }

    ReadOnlyReactiveProperty<int> IQuestSlotInfo.RewardTimeU => RewardTimeU;

    public void Update(int questId, int value, int rewardTimeU)
    {
        this.questId.Value = questId;
        condVal.Value = value;
        RewardTimeU.Value = rewardTimeU;
    }

    partial void ForgetMore() => IsAchieved = false;

    private partial void ReadIsAchieved(JsonData json)
    {
        if (questId.Value != lastQuestId)
            IsAchieved = false;
    }

    private partial void ReadLastQuestId(JsonData json) => lastQuestId = questId.Value;
}
