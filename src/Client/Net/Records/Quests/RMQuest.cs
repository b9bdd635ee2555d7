namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

/// <summary>The rules of daily quests that the client knows by itself.</summary>
public static class Quest
{
    public const int MaxQuestSlotCount = 3;
    public const int MaxDailyGiftCount = 3;

    /// <summary>Seconds until there are new quests.</summary>
    public const int NewQuestCoolTime = 86400;
}

public sealed partial class RMQuest
{
    private readonly QuestSlotInfo[] slots = [new(1), new(2), new(3)];

    public QuestPointBoxInfo QuestPointBoxInfo { get; } = new();

    public QuestDailyGiftInfo QuestDailyGiftInfo { get; } = new();

    public IReadOnlyList<QuestSlotInfo> GetQuestSlotInfos() => slots;

    partial void DisposeMore()
    {
        QuestPointBoxInfo.Dispose();
        QuestDailyGiftInfo.Dispose();
        foreach (var slot in slots)
            slot.Dispose();
    }

    partial void ForgetMore()
    {
        QuestPointBoxInfo.Forget();
        QuestDailyGiftInfo.Forget();
        foreach (var slot in slots)
            slot.Forget();
    }

    private partial void ReadSlots(JsonData json)
    {
        QuestPointBoxInfo.UpdateFromJson(json);
        QuestDailyGiftInfo.UpdateFromJson(json);
        foreach (var slot in slots)
            slot.UpdateFromJson(json);
    }

    /// <summary>Rewards that were taken stay taken, so waves are only added.</summary>
    private partial void ReadInfFirstRewardWaves(JsonData json)
    {
        var text = "";
        json.TryGetString("inf_first_reward", ref text);
        if (string.IsNullOrEmpty(text))
            return;

        foreach (var piece in text.Split(';'))
        {
            if (!IdText.TryParse(piece, out var wave))
                Log.Error($"-76416|Failed parse string ({piece}).");
            else if (!infFirstRewardWaves.Contains(wave))
                infFirstRewardWaves.Add(wave);
        }
    }
}
