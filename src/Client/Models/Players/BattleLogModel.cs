namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <summary>The player's last battles.</summary>
public interface IBattleLogModel
{
    int Count();

    /// <summary>Asks the server for battles that aren't known yet.</summary>
    /// <returns>All of them, the latest first; none when the server refused.</returns>
    Task<IReadOnlyList<IBattleLogPresenterModel>?> GetBattleLogPresenterModels();
}

/// <inheritdoc cref="IBattleLogModel"/>
public sealed class BattleLogModel : ModelBase, IBattleLogModel
{
    public const int MaxStorageCount = 50;

    private readonly IUserInfo userInfo;
    private readonly TableFacade tableFacade;
    private readonly Preferences preferences;
    private readonly RMBattleLog rmBattleLog;
    private readonly SortedDictionary<int, IBattleLogPresenterModel> battleLogPresenterModels = [];

    public BattleLogModel(IUserInfo userInfo, TableFacade tableFacade, ServerResponseMap responseMap, Preferences preferences)
    {
        (this.userInfo, this.tableFacade, this.preferences) = (userInfo, tableFacade, preferences);
        rmBattleLog = responseMap.Get<RMBattleLog>();
        rmBattleLog.OnUpdate.Subscribe(_ => rmBattleLog.Save()).AddToModel(this);
        Refresh();
    }

    private string LastBattleKey => $"{userInfo.UserId}_last_battle_id";

    public int Count() => battleLogPresenterModels.Count;

    public async Task<IReadOnlyList<IBattleLogPresenterModel>?> GetBattleLogPresenterModels()
    {
        // A player whose battles got lost here gets all of them again.
        var last = rmBattleLog.Container.Count == 0 ? 0 : preferences.GetInt(LastBattleKey);
        Log.Info($"Local cached last battle Id ==> ({last})");
        if (!await new RequestBattleLog(last).RequestDone())
            return null;

        var newest = rmBattleLog.Container.Keys.DefaultIfEmpty().Max();
        if (last < newest)
        {
            Log.Info($"new last battle Id ==> ({newest})");
            preferences.Set(LastBattleKey, newest);
            Refresh();
        }

        return [.. battleLogPresenterModels.Values.Reverse()];
    }

    private void Refresh()
    {
        int[] old = [.. rmBattleLog.Container.Keys.OrderDescending().Skip(MaxStorageCount)];
        foreach (var battleId in old)
        {
            rmBattleLog.Remove(battleId);
            battleLogPresenterModels.Remove(battleId);
        }

        if (old.Length > 0)
            rmBattleLog.Save();

        foreach (var (battleId, entry) in rmBattleLog.Container)
            if (!battleLogPresenterModels.ContainsKey(battleId))
                battleLogPresenterModels.Add(battleId, new BattleLogPresenterModel(tableFacade, userInfo.UserId, battleId, entry));
    }
}
