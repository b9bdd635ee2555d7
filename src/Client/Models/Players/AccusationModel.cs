namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Lets the player report a partner who seems to be a program: once a battle, and within a day.</summary>
public interface IAccusationModel
{
    /// <returns>Whether the server took it.</returns>
    Task<bool> RequestAccusationAsBattleId(int battleId);

    /// <summary>Whether it was reported, now and whenever something was.</summary>
    Observable<bool> GetAccusedObservable(int battleId);

    bool IsAccused(int battleId);

    /// <summary>Whether battles of this mode can be reported at all.</summary>
    bool CanAccusableMode(IBattleLogPresenterModel battleLog);

    /// <summary>Whether there is still time to report it.</summary>
    bool CanAccusable(IBattleLogPresenterModel battleLog);

    /// <summary>Forgets reports of battles that can't be reported any more.</summary>
    /// <param name="battleLogs">All battles that the player can see.</param>
    void RefineAccusedIds(IReadOnlyList<IBattleLogPresenterModel> battleLogs);
}

/// <inheritdoc cref="IAccusationModel"/>
public sealed class AccusationModel(ServerCacheModel serverCacheModel, ITimeModel timeModel) : ModelBase, IAccusationModel
{
    private const int SecondsToReport = 86400;

    private IdCollectionSererCache AccusedIds => serverCacheModel.AccusedBattleIds;

    public async Task<bool> RequestAccusationAsBattleId(int battleId)
    {
        if (!await new RequestBattleAccusation(battleId).RequestDone())
            return false;

        AccusedIds.AddId(battleId);
        return true;
    }

    public Observable<bool> GetAccusedObservable(int battleId) =>
        AccusedIds.IdList.ObserveCount(true).Select((this, battleId), static (_, of) => of.Item1.IsAccused(of.battleId));

    public bool IsAccused(int battleId) => AccusedIds.IdList.Contains(battleId);

    public bool CanAccusableMode(IBattleLogPresenterModel battleLog) => battleLog.GameMode.HasTag_Inf();

    public bool CanAccusable(IBattleLogPresenterModel battleLog) =>
        CanAccusableMode(battleLog) && timeModel.GetServerUnixTimestamp() - battleLog.EndTime < SecondsToReport;

    public void RefineAccusedIds(IReadOnlyList<IBattleLogPresenterModel> battleLogs)
    {
        var open = battleLogs.Where(CanAccusable).Select(static battle => battle.BattleId).ToHashSet();
        AccusedIds.RemoveIds(AccusedIds.IdList.Where(id => !open.Contains(id)));
    }
}
