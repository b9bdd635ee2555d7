namespace Vorn.Tiel.HostRender.System;

using global::System.IO;
using global::System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.SyncData.Data;

public sealed class SessionReplayTests : BattleTest
{
    [Fact]
    public void What_a_client_saw_of_a_battle_can_be_seen_again()
    {
        ClientReplayData.ClientName = "replay test 1.5";
        Start(GameMode.pvp_random, 3, saveReplay: true);
        Frames(2);
        Game.ReportClientReady(1);
        Game.ReportClientReady(-2);
        Run(10_000);
        Game.RequestSummonCard();
        Run(3_000);
        var tick = Game.GameData!.SharedData.Tick;
        var seen = Save(Game.GameData);
        Stop(true);

        var file = Directory.GetFiles(BaseReplayData.SaveDirPath, "v22_replay_test_1_5__*.crpl_bin").Single();
        Assert.True(Game.StartReplayGame(ClientReplayData.Load(file, BaseReplayData.SaveFormatType.Default)!));
        Clock.Services = 1;
        Assert.False(Game.StartReplayGame(new ClientReplayData(1)));
        Frames(2);
        Assert.Equal((GameMode.pvp_random, 1, false), (Game.GameMode, Game.PlayerUserId, Game.IsLocalPlayer(1)));
        while (Game.GameData!.SharedData.Tick < tick)
            Run(500);
        Assert.Equal(seen, Save(Game.GameData));
        Stop(true);

        Start(GameMode.pvp_random, 3);
        Assert.True(Game.IsLocalPlayer(1));
        Stop(true);
    }

    [Fact]
    public void A_battle_on_this_device_can_be_played_again_once_it_has_ended()
    {
        Start(GameMode.pvp_random, 4);
        Frames(2);
        Game.ReportClientReady(1);
        Game.ReportClientReady(-2);
        Run(8_000);
        var cell = Game.GetNextSummonIndex();
        Game.RequestSummonCard();
        Run(2_000);
        var card = Game.GetPlayerData()!.World.Board.GetUnit(cell)!.IdCard;
        Game.RequestSurrender();
        Run(500);
        Assert.Equal((GameState.End, -2), (Game.ExtGameData!.GameState, Game.ExtGameData.Winner));
        Stop(true);

        var replay = Directory
            .GetFiles(BaseReplayData.SaveDirPath, "v22_local_service_0__*")
            .Select(static file => HostReplayData.Load(file, BaseReplayData.SaveFormatType.Default)!)
            .First(static replay => replay.GetInitData().RandomSeed == 4);
        var damaged = replay.GetInitData();
        damaged.Player02.Deck.Slots[1].IdCard = damaged.Player02.Deck.Slots[0].IdCard;
        Assert.False(Game.StartReplayGame(new HostReplayData(damaged)));
        Assert.True(Game.StartReplayGame(replay));
        Clock.Services = 1;
        Frames(2);
        while (Game.ExtGameData!.GameState != GameState.End)
            Run(500);
        Assert.Equal(card, Game.GetPlayerData()!.World.Board.GetUnit(cell)!.IdCard);
        Stop(true);
    }

    [Fact]
    public void A_clients_replay_has_its_own_pauses_and_speed()
    {
        Start(GameMode.pvp_random, 3, saveReplay: true);
        Frames(2);
        Game.ReportClientReady(1);
        Game.ReportClientReady(-2);
        Run(5_000);
        Game.ChangeSpeed(2_000);
        Run(5_000);
        Game.ChangeSpeed(1_000);
        Stop(true);

        var file = new DirectoryInfo(BaseReplayData.SaveDirPath).GetFiles("*.crpl_bin").MaxBy(static file => file.LastWriteTimeUtc)!;
        Assert.True(Game.StartReplayGame(ClientReplayData.Load(file.FullName, BaseReplayData.SaveFormatType.Default)!));
        Clock.Services = 1;
        Frames(2);
        Run(2_000);
        Game.ChangeSpeed(0);
        Run(3_000);
        var pausedAt = Game.GameData!.SharedData.Tick;
        Assert.InRange(pausedAt, 2_000, 2_500);

        Game.ChangeSpeed(1_000);
        Run(5_000);
        Assert.InRange(Game.GameData!.SharedData.Tick, pausedAt + 4_700, pausedAt + 5_100);
        Stop(true);
    }

    private void Run(int ticks) => Frames(ticks / 50, () => Game.Update(Game.ExtGameData!.GetCurrentTick()));

    /// <summary>Both boards, with what only the model's objects know.</summary>
    private static BoardSyncData[] Save(GameData model)
    {
        var record = model.GetSyncData().Clone();
        model.SaveLocalDataToSyncData(record);
        return [record.Player01.World.Board, record.Player02.World.Board];
    }
}
