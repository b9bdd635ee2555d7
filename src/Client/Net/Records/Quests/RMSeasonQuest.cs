namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using Vorn.CommonData.Json;

public sealed partial class RMSeasonQuest
{
    /// <summary>The tier that the player works on.</summary>
    public int GetProgressTier() => FreeTier.Value + 1;

    partial void ForgetMore() => MetaHistory.Data.QuestHistory.Clear();
}

/// <summary>A season quest: a group, and its place within it.</summary>
public readonly record struct QuestKey(int QuestGroup, int QuestIndex)
{
    /// <summary>Reads a pair of numbers; anything else is no quest.</summary>
    public QuestKey(JsonData? json)
        : this(0, 0)
    {
        if (json is { IsArray: true, Count: 2 } && json[0] is { IsInt: true } group && json[1] is { IsInt: true } index)
            (QuestGroup, QuestIndex) = (group.GetInt(), index.GetInt());
    }
}

/// <summary>The season quests done before.</summary>
public sealed class SeasonQuestMetaHistory : IUpdatableFromJson
{
    /// <summary>Quests by their order, from 1 on.</summary>
    public Dictionary<int, QuestKey> QuestHistory { get; } = [];

    public void UpdateFromJson(JsonData? json)
    {
        if (json?.GetValue("quest_history") is not { IsArray: true } quests)
            return;

        QuestHistory.Clear();
        foreach (var quest in quests)
            QuestHistory.Add(QuestHistory.Count + 1, new QuestKey(quest));
    }
}
