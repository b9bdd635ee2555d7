namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>The box that opens for points of quests and gifts.</summary>
public interface IQuestPointBoxModel
{
    ReadOnlyReactiveProperty<int> RewardId { get; }

    ReadOnlyReactiveProperty<int> RequiredPoint { get; }

    ReadOnlyReactiveProperty<int> Point { get; }

    /// <returns>None when the server refused.</returns>
    Task<List<ItemInfo>?> RequestQuestPointBox();
}
