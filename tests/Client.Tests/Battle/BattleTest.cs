namespace Vorn.Tiel.HostRender;

using global::System;
using global::System.IO;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;

/// <summary>A test with a battle on this device, whose host moves only with the test's frames.</summary>
public abstract class BattleTest : StageTest
{
    private static readonly Lazy<TableFacade> Content = new(static () =>
    {
        var facade = new TableFacade(new TableSetting("", "0123456789abcdef"), null!);
        ContentTables.Fill(facade.GetTableMap());
        // Tables and replays are the whole process's.
        new HRGame(null).Initialize(facade);
        BaseReplayData.SaveDirPath = Directory.CreateTempSubdirectory("replays").FullName;
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => Directory.Delete(BaseReplayData.SaveDirPath, true);
        return facade;
    });

    protected BattleTest()
    {
        Game = new HRGame(null, Clock);
        Game.Initialize(Tables);
    }

    protected internal static TableFacade Tables => Content.Value;

    protected SteppedClock Clock { get; } = new();

    protected HRGame Game { get; }

    protected static NpcBot Player(int userId) =>
        new()
        {
            userId = userId,
            nick = $"player {userId}",
            cardList = [new(11001, 11), new(11007, 11), new(11008, 11), new(11009, 11), new(13015, 11)],
            towerId = 21002,
            towerLevel = 11,
        };

    protected static HRGame.PlayerInfo Info(NpcBot player) => new(player, player);

    /// <summary>Starts a battle of user 1 against a computer player.</summary>
    protected bool Start(GameMode mode, int seed, bool saveReplay = false)
    {
        var started = Game.StartGame(mode, seed, saveReplay, 0, Info(Player(1)), Info(Player(-2)));
        Clock.Services = 1;
        return started;
    }

    protected void Stop(bool finish)
    {
        if (finish)
            Clock.Services = 0;
        Game.StopGame(finish);
    }

    /// <summary>Lets frames of a twentieth of a second pass, on the host first.</summary>
    protected void Frames(int count, Action? each = null)
    {
        for (; count > 0; count--)
        {
            Clock.Advance(50);
            Stage.Step(0.05);
            each?.Invoke();
        }
    }
}
