namespace Vorn.Tiel.Model;

using R3;

public enum EQuestRewardState
{
    /// <summary>There is no more today.</summary>
    Closed = 0,
    CanOpen = 1,
    AlreadyOpened = 2,

    /// <summary>It opens at a certain time.</summary>
    CoolTime = 3,
    CannotOpen = 4,
}

/// <summary>A reward as the window of quests shows it.</summary>
public interface IQuestRewardPresenterModel
{
    ReadOnlyReactiveProperty<int> ItemId { get; }

    ReadOnlyReactiveProperty<int> ItemCount { get; }

    ReadOnlyReactiveProperty<int> QuestPoint { get; }

    ReadOnlyReactiveProperty<EQuestRewardState> State { get; }

    /// <summary>0 unless it is waited for.</summary>
    ReadOnlyReactiveProperty<int> OpenTime { get; }
}
