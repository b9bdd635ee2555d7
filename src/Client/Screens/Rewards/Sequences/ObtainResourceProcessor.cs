namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>Ends every claim: waits for the server, reveals what came, and lets coins fly to their counter.</summary>
public sealed class ObtainResourceProcessor(
    TableFacade tableFacade,
    ISeasonModel seasonModel,
    IObtainResourceManager obtainResourceManager,
    RewardSequenceProcessor rewardSequenceProcessor,
    ISystemMessage systemMessage
)
{
    /// <summary>A counter doesn't wait longer than this for what is revealed first.</summary>
    private const float MostSecondsOfLock = 3;

    /// <summary>What flies to which counter, in the order in which it does.</summary>
    internal static readonly Flight[] Flights =
    [
        new(EItemCategory.gem, EObtainResourceType.Gem, EObtainerType.HUDGem),
        new(EItemCategory.gold, EObtainResourceType.Gold, EObtainerType.HUDGold),
        new(EItemCategory.onyx, EObtainResourceType.Onyx, EObtainerType.NavigatorOnyx),
        new(EItemCategory.exp, EObtainResourceType.Star, EObtainerType.HUDStar),
    ];

    /// <param name="rootPresenter">The counter goes on when it hides.</param>
    /// <param name="requestTask">The claim, on its way.</param>
    /// <param name="fromNode">Where the coins come from.</param>
    /// <param name="waitForObtain">Whether to wait until they have arrived.</param>
    /// <returns>Whether the server has granted it.</returns>
    public async Task<bool> Process(
        PresenterBase rootPresenter,
        int itemId,
        int count,
        Task<List<ItemInfo>?> requestTask,
        Transform fromNode,
        bool waitForObtain
    )
    {
        var category = tableFacade.GetRealItemCategory(tableFacade.GetRealItemId(itemId, seasonModel.Arena.CurrentValue));
        var flight = Array.Find(Flights, known => known.Category == category);
        var counter = flight is null ? null : obtainResourceManager.LockWhile(flight.Counter, MostSecondsOfLock);
        counter?.DisposeOnHide(rootPresenter);
        try
        {
            if (await requestTask is not { } items)
            {
                counter?.Dispose();
                Log.Error("-76371|RequestReceive 실패!");
                return false;
            }

            if (category is EItemCategory.emote or EItemCategory.battle_skin && items.TrueForAll(item => item.ItemId != itemId))
                systemMessage.ShowMessage("reward_owned"); // and gems come in its place
            await rewardSequenceProcessor.PlayRewardSequence(items, 1, false);
            if (flight is not null)
            {
                var arrival = obtainResourceManager.Emit(flight.Resource, flight.Counter, fromNode, count, waitForObtain, null);
                obtainResourceManager.ShowObtainText().FireAndForget();
                await arrival;
            }

            await rewardSequenceProcessor.PlayLevelUpSequenceIfNecessary();
            return true;
        }
        catch
        {
            counter?.Dispose();
            throw;
        }
    }

    /// <summary>The same for quests: their points fly to the box of points, which waits for them.</summary>
    public async Task<bool> ProcessWithQuestPoints(
        PresenterBase rootPresenter,
        int itemId,
        int count,
        Func<Task<List<ItemInfo>?>> request,
        Transform fromNode,
        int points,
        Transform pointEmitter
    )
    {
        using var box = points > 0 ? obtainResourceManager.Lock(EObtainerType.WindowQuestPointBox) : null;
        if (!await Process(rootPresenter, itemId, count, request(), fromNode, false))
            return false;

        if (points > 0 && rootPresenter.IsShow) // the box stands beside it
            await obtainResourceManager.Emit(
                EObtainResourceType.QuestPoint,
                EObtainerType.WindowQuestPointBox,
                pointEmitter,
                points,
                true,
                null
            );
        return true;
    }

    internal sealed record Flight(EItemCategory Category, EObtainResourceType Resource, EObtainerType Counter);
}
