namespace Vorn.Tiel.HostRender.View;

using global::System.IO;
using global::System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Settings;

/// <summary>The application's context for scenes that open without a login: the tables that come with the game, and battles on this device.</summary>
public sealed class LocalContextInitiator : ContextInitiatorBase
{
    public override void InitiateContext(Context defaultContext)
    {
        var userFolder = UserFolder.Open();
        var folder = userFolder.Path;
        BaseReplayData.SaveDirPath = Path.Join(folder, "replay");
        var preferences = new Preferences(Path.Join(folder, "local"));
        defaultContext.RegisterInstance(preferences);
        var player = TrialPlayers.Player();
        defaultContext.RegisterInstance<IUserInfo>(player);
        defaultContext.RegisterInstance<ICurrentCardDeck>(player);
        var tableFacade = new TableFacade(new TableSetting("", CacheSetting.Instance.KEY_128), null!);
        var tableMap = (TableMap)tableFacade.GetTableMap();
        ContentTables.Fill(tableMap);
        Task.Run(() => NameVersion(tableMap)).FireAndForget();
        defaultContext.RegisterInstance(tableFacade);
        var performanceSetting = PerformanceSetting.Load();
        performanceSetting.EnableManaVfx = true;
        defaultContext.RegisterInstance(performanceSetting);
        defaultContext.RegisterInstance(new HRGame(null, Stage.TimeProvider));
        GameServices.AddTo(defaultContext, userFolder);
    }

    /// <summary>Replays name the tables of their battle. Nobody needs to wait for that name: no battle begins as soon.</summary>
    private static void NameVersion(TableMap tableMap)
    {
        new PublishedTables(tableMap).NameVersion(tableMap);
        BaseReplayData.ClientMainHash = tableMap.Hash!;
    }
}
