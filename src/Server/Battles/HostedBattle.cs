namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Security.Cryptography;
using System.Threading.Tasks;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Record;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// A battle for players who come over sockets. It begins when all are ready, or without those who never come, and goes on when somebody's
/// line is cut: they may come back until it is over.
/// </summary>
internal sealed class HostedBattle : BaseService
{
    private const int PassesPerSecond = 20;

    /// <summary>How long the slowest player may take to load.</summary>
    private static readonly TimeSpan ReadyPatience = TimeSpan.FromSeconds(40);

    /// <summary>How long players may still greet each other after the end.</summary>
    private static readonly TimeSpan Farewell = TimeSpan.FromSeconds(60);

    private readonly TimeProvider time;
    private readonly List<ComputerPlayer> computers = [];

    /// <summary>Since when somebody waits for the others.</summary>
    private long waitingSince;
    private BattleDiary? diary;
    private bool isTakenUp;

    /// <param name="host">The battle, as it begins or as it stood when its server ended.</param>
    /// <param name="players">The first one first.</param>
    /// <param name="time">The clock.</param>
    private HostedBattle(Host host, IReadOnlyList<BattlePlayer> players, TimeProvider time)
        : base(host.GetGameData().IdBattle, host, PassesPerSecond, time)
    {
        this.time = time;
        Mode = host.GetGameData().GameMode;
        Players = players;
        BeginTime = time.GetUtcNow();
        waitingSince = time.GetTimestamp();
        foreach (var player in players.Where(player => player.AiName is not null))
        {
            var computer = new ComputerPlayer(player, time);
            computers.Add(computer);
            AddClient(computer.CreateRemoteClient(), 0);
        }
    }

    /// <param name="idBattle">By it players ask what the battle has brought.</param>
    public static HostedBattle Create(
        int idBattle,
        GameMode mode,
        BattlePlayer first,
        BattlePlayer? second,
        TimeProvider time,
        Random random
    )
    {
        var param = GameDataParam.Create(mode);
        var ruleType = mode.ToRuleType();
        var state = Factory.CreateGameData(
            ruleType,
            first.CreateRecord(ruleType, param, TeamType.Team01, random),
            second?.CreateRecord(ruleType, param, TeamType.Team02, random),
            param,
            random.Next(1, int.MaxValue)
        );
        state.IdBattle = idBattle;
        var players = new[] { first, second }.OfType<BattlePlayer>();
        return new HostedBattle(
            new Host(state),
            [
                .. players.Select(player =>
                    player with
                    {
                        Token = player.AiName is null ? RandomNumberGenerator.GetInt32(1, int.MaxValue) : 0,
                    }
                ),
            ],
            time
        );
    }

    /// <summary>Goes on with the battle of a server that has ended, as soon as its players are back.</summary>
    /// <param name="host">The battle as it stood.</param>
    /// <param name="about">What <see cref="Describe"/> said of it.</param>
    /// <param name="diary">Where it is written down.</param>
    /// <param name="time">The clock.</param>
    public static HostedBattle GoOn(Host host, JsonData about, BattleDiary diary, TimeProvider time)
    {
        var players = about["players"]!.Items.Select(player => BattlePlayer.Read(player!));
        var battle = new HostedBattle(host, [.. players], time) { BeginTime = DateTimeOffset.FromUnixTimeSeconds(about.GetInt("begin")) };
        battle.isTakenUp = true;
        battle.Keep(diary);
        return battle;
    }

    /// <summary>Raised once, before the players hear of the end; also for a battle that came to nothing.</summary>
    public event Action<HostedBattle>? Ended;

    /// <summary>Nobody can join any more.</summary>
    public event Action? Closed;

    public GameMode Mode { get; }

    public IReadOnlyList<BattlePlayer> Players { get; }

    public DateTimeOffset BeginTime { get; private init; }

    /// <summary>The battle itself, for those who play it without lines and clocks.</summary>
    public new Host Host => base.Host;

    /// <summary>None for a battle that came to nothing.</summary>
    public HostResult? Result => Host.Result;

    /// <summary>What the players did, for the quests that ask for it.</summary>
    public BattleRecordManager Records => Host.RecordManager;

    public bool HasEnded { get; private set; }

    /// <summary>Whether more than one person plays.</summary>
    public bool IsShared => Players.Count(player => player.AiName is null) > 1;

    /// <summary>What proves a player to this battle; 0 for anybody else.</summary>
    public int GetToken(int idUser) => Players.FirstOrDefault(player => player.Id == idUser)?.Token ?? 0;

    /// <summary>What the battle's own state doesn't say.</summary>
    public JsonData Describe()
    {
        var players = new JsonData(JsonType.Array);
        foreach (var player in Players)
            players.Add(player.ToJson());
        return new JsonData { ["begin"] = (int)BeginTime.ToUnixTimeSeconds(), ["players"] = players };
    }

    /// <summary>Writes the battle down from now on. To be called before it runs.</summary>
    public void Keep(BattleDiary diary)
    {
        this.diary = diary;
        Host.SetDiary(diary);
    }

    public override string GetServiceName() => $"battle_{ServiceId}";

    public void Run()
    {
        Start();
        GetTask().ContinueWith(_ => End(), TaskScheduler.Default);
    }

    protected override void Process(int currentTick)
    {
        if (ExtData.GameState == GameState.Waiting)
            AwaitPlayers();
        base.Process(currentTick);
        diary?.Follow(Host.LastLogicTick);
        foreach (var computer in computers)
            computer.Play(currentTick);
    }

    /// <summary>The next server goes on with a battle that hasn't ended.</summary>
    protected override void OnStop()
    {
        if (Result is not null)
            return;

        diary?.Close(Host.LastLogicTick);
        DisconnectAll();
    }

    protected override void OnEndGame(HostResult result)
    {
        Tell();
        ExtData.GetSyncData().GameFinished = 1; // for those who come back only after the message below
        base.OnEndGame(result);
        BroadcastPacket(new HostPacket(0, Host.LastLogicTick, HostMsgType.GameFinished, ByteString.Empty));
        Task.Delay(Farewell, time).ContinueWith(_ => Stop(), TaskScheduler.Default);
    }

    private void AwaitPlayers()
    {
        if (isTakenUp && !Players.Any(player => player.AiName is null && IsConnected(player.Id)))
            waitingSince = time.GetTimestamp(); // whoever has closed the game comes back some day
        else if (Host.Result is { } result)
            OnEndGame(result); // its server only didn't live to tell
        else if (time.GetElapsedTime(waitingSince) > ReadyPatience || (isTakenUp && Players.Any(IsBack)))
            StartPlaying();

        // The others may have left long ago. As after a broken line, they find the battle running.
        bool IsBack(BattlePlayer player) => player.AiName is null && IsReady(player.Id);
    }

    /// <summary>The service has stopped, or failed.</summary>
    private void End()
    {
        if (GetTask().Exception is { } failure)
            HostLogger.Log(LogLevel.Error, $"The battle {ServiceId} failed: {failure}");
        Tell();
        Closed?.Invoke();
    }

    private void Tell()
    {
        if (HasEnded)
            return;

        HasEnded = true;
        Ended?.Invoke(this);
        if (Result is not null || GetTask().IsFaulted)
            diary?.End();
    }
}
