namespace Vorn.Tiel.Model;

using R3;

/// <summary>Fetches the quests when a new day brings some.</summary>
public interface IQuestUpdateRequester
{
    /// <summary>When there are new ones.</summary>
    ReadOnlyReactiveProperty<int> UpdateQuestTimeU { get; }
}
