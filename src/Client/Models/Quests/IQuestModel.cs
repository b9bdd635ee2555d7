namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>The day's three quests. The server counts them.</summary>
/// <remarks>An advert unit is empty for what is free or paid in gems, and "pass_plus" for players who needn't watch.</remarks>
public interface IQuestModel
{
    /// <summary>Whether today's quests can still be changed for nothing.</summary>
    bool CanChangeFree { get; }

    /// <summary>Puts another quest in the place of this one.</summary>
    Task<bool> RequestChangeQuest(int questId, bool useGem, string adUnit);

    /// <summary>Puts a quest where there is none.</summary>
    Task<bool> RequestNewQuest(string adUnit);

    /// <returns>None when the server refused.</returns>
    Task<List<ItemInfo>?> RequestQuestReward(int questId);

    IReadOnlyList<IQuestSlotInfo> GetQuestSlotInfos();

    /// <param name="slot">1 to 3.</param>
    IQuestSlotInfo GetQuestSlotInfo(int slot);

    ReadOnlyReactiveProperty<int> LatestResetQuestByAdTime { get; }

    ReadOnlyReactiveProperty<int> LatestResetQuestTime { get; }

    bool CanChangeQuestByAd();
}
