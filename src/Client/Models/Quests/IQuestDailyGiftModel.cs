namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>The day's three gifts, one after the other with a break between.</summary>
public interface IQuestDailyGiftModel
{
    ReadOnlyReactiveProperty<bool> OnInitComplete { get; }

    /// <param name="slot">1 to 3.</param>
    IQuestRewardPresenterModel GetGiftModel(int slot);

    /// <summary>How many were taken today.</summary>
    ReadOnlyReactiveProperty<int> GiftIndex { get; }

    ReadOnlyReactiveProperty<int> GiftRewardTimeU { get; }

    /// <returns>None when the server refused.</returns>
    Task<List<ItemInfo>?> RequestQuestGift(int slot);

    /// <summary>Seconds until the next one; none while nobody waits for it.</summary>
    Observable<float>? CoolTimer { get; }
}
