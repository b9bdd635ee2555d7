namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;
using static Vorn.Tiel.Host.Replay.BaseReplayData;

[Collection(nameof(HostLogger))]
public sealed class ReplayTests : IDisposable
{
    private readonly BattleLog log = new();

    public ReplayTests() => SaveDirPath = Directory.CreateTempSubdirectory("replays").FullName;

    public static TheoryData<SaveFormatType> Formats =>
        [SaveFormatType.Bin, SaveFormatType.Base64, SaveFormatType.Json, SaveFormatType.Text];

    [Theory]
    [MemberData(nameof(Formats))]
    public void A_battle_comes_back_from_its_file(SaveFormatType format)
    {
        var replay = new HostReplayData(new BattlePlan().CreateState());
        replay.AddRecvRequest(3400, new RequestMessage(7, 3300, 120, HostMsgType.RequestSummonCard, new RequestSummonCard()));
        replay.AddRecvRequest(3400, new RequestMessage(9, 3400, 80, HostMsgType.RequestPowerUp, new RequestPowerUp { IdCard = 11001 }));
        replay.AddRecvRequest(5100, new RequestMessage(7, 5000, 80, HostMsgType.RequestSummonCard, new RequestSummonCard()));
        Assert.Null(replay.Save("unfinished", format));
        replay.SetResult(new HostResult(7, 9, 6000, 2, 0, 0, 0));

        var path = replay.Save("battle", format)!;
        var loaded = HostReplayData.Load(path, SaveFormatType.Default)!;
        Assert.Equal(HostReplayData.ToSyncData(replay), HostReplayData.ToSyncData(loaded));
    }

    [Fact]
    public void The_small_form_holds_what_changes_from_request_to_request()
    {
        var replay = new HostReplayData(new BattlePlan().CreateState());
        replay.AddRecvRequest(3400, new RequestMessage(7, 3400, 120, HostMsgType.RequestSummonCard, new RequestSummonCard()));
        replay.AddRecvRequest(3400, new RequestMessage(9, 3400, 80, HostMsgType.RequestPowerUp, new RequestPowerUp()));
        replay.AddRecvRequest(5100, new RequestMessage(7, 5000, 80, HostMsgType.RequestSummonCard, new RequestSummonCard()));

        var record = HostReplayData.ToCompressedSyncData(replay);
        Assert.Equal([7, 9], record.SenderIds);
        Assert.Equal(
            [(3400, 120, 0, 0, 67), (0, -40, 1, 0, -4), (1700, 0, 0, 100, 4)],
            record.Requests.Select(next =>
                (next.ProcessDiffTick, next.SenderDiffDelay, next.SenderIdIndex, next.RecvDiffTick, next.DiffType)
            )
        );
    }

    [Theory]
    [InlineData("empty.hrpl_bin", "")]
    [InlineData("noise.hrpl_bin", "no battle at all")]
    [InlineData("noise.hrpl_64", "no battle at all")]
    [InlineData("other.hrpl_json", """{ "baseData": { "version": 21 } }""")]
    [InlineData("hollow.hrpl_json", """{ "baseData": { "version": 22 }, "initData": { "tick": 5 } }""")]
    [InlineData("short.hrpl_txt", """{ "version": 22 }""")]
    [InlineData("picture.png", "")]
    public void Other_files_are_refused_with_a_line_in_the_log(string name, string content)
    {
        var path = Path.Join(SaveDirPath, name);
        File.WriteAllText(path, content);
        Assert.Null(HostReplayData.Load(path, SaveFormatType.Default));
        Assert.Null(ClientReplayData.Load(path, SaveFormatType.Default));
        Assert.Equal(2, log.Faults.Count);
    }

    [Theory]
    [MemberData(nameof(Formats))]
    public void What_a_client_saw_is_shown_again(SaveFormatType format)
    {
        var time = new SteppedTime();
        var host = new Host(new BattlePlan().CreateState());
        var service = new SteppedService(host, time);
        var client = new Client(1, time);
        var diary = new ClientReplayData(1, time);
        client.SetDiary(diary);
        service.AddClient(client.CreateRemoteClientForLocalHost(), 0);
        service.Begin();
        while (time.Tick < 30_000)
        {
            time.Tick += GameData.StepTick;
            service.ProcessPass(time.Tick);
            client.Process(time.Tick);
            if (time.Tick % 5000 == 0)
                client.SendPacket(HostMsgType.RequestSummonCard, ByteString.Empty);
            if (time.Tick == 7000)
                client.SendPacket(HostMsgType.RequestSendEmoticon, new RequestSendEmoticon { IdEmote = 3 }.ToByteString());
        }

        diary.EndTick = client.LastLogicTick;
        var loaded = ClientReplayData.Load(diary.Save("view", format)!, SaveFormatType.Default)!;
        Assert.Equal(ClientReplayData.ToSyncData(diary), ClientReplayData.ToSyncData(loaded));

        var replayClient = new ReplayClient(loaded, realTimeBased: false, time);
        var emoticons = new List<int>();
        replayClient.OnRecvPacket += packet =>
        {
            if (packet.Type == HostMsgType.EventSendEmoticon)
                emoticons.Add(EventSendEmoticon.Parser.ParseFrom(packet.Data).IdEmote);
        };
        DummyService.Create(loaded, time).AddClient(replayClient.CreateRemoteClientForLocalHost(), 0);
        replayClient.Process(20_000);
        Assert.InRange(replayClient.LastLogicTick, 20_000, 20_100);
        replayClient.Process(int.MaxValue);
        Assert.Equal(LockstepBattle.Save(client.GetGameData()!), LockstepBattle.Save(replayClient.GetGameData()!));
        Assert.Equal([3], emoticons);
        Assert.Empty(log.Faults);
    }

    [Fact]
    public void A_local_battle_leaves_two_files_that_play_it_again()
    {
        var state = new BattlePlan().CreateState();
        state.Player01.World.Tower.Hp = 1;
        var time = new SteppedTime();
        var host = new Host(state);
        var service = new LocalService(3, host, 10, time);
        host.PushRequest(new RequestMessage(1, 0, 0, HostMsgType.RequestSummonCard, new RequestSummonCard()));
        while (host.Result == null)
            host.Process(host.LastLogicTick + GameData.StepTick);
        service.Start();
        service.Stop();

        var files = Directory.GetFiles(SaveDirPath).Order().ToArray();
        Assert.Equal(
            ["v22_local_service_3__01_01__00_00_00.hrpl_64", "v22_local_service_3__01_01__00_00_00.hrpl_txt"],
            files.Select(Path.GetFileName)
        );
        var replay = HostReplayData.Load(files[0], SaveFormatType.Default)!;
        var (replayed, _, _) = LockstepBattle.Replay(replay, int.MaxValue);
        Assert.Equal(host.Result, replayed.Result);
        Assert.Equal(1, Assert.Single(replay.CloneRequests()).Message.SenderId);

        var viewer = new Client(replay.GetIdUser(0), time);
        var shown = ReplayService.Create(replay, time);
        shown.AddClient(viewer.CreateRemoteClientForLocalHost(), 0);
        shown.ProcessPass(replay.EndTick);
        viewer.Process(replay.EndTick);
        Assert.Equal((replay.EndTick, GameState.End), (viewer.LastLogicTick, viewer.GetExtGameData()!.GameState));
    }

    [Fact]
    public void A_local_battle_can_be_left_though_its_replay_cant_be_written()
    {
        var state = new BattlePlan().CreateState();
        var host = new Host(state);
        var service = new LocalService(3, host, 10, new SteppedTime());
        host.PushRequest(new RequestMessage(1, 0, 0, HostMsgType.RequestSurrender, new RequestSurrender()));
        host.Process(GameData.StepTick);
        service.Start();

        // Where the folder should be there is a file.
        Directory.Delete(SaveDirPath);
        File.WriteAllText(SaveDirPath, "");
        Assert.True(service.Stop());
        Assert.Single(log.Faults);

        File.Delete(SaveDirPath);
        Directory.CreateDirectory(SaveDirPath);
    }

    public void Dispose()
    {
        log.Dispose();
        Directory.Delete(SaveDirPath, recursive: true);
    }
}
