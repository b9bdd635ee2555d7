namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Security.Cryptography;
using System.Threading.Tasks;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Record;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.SyncData.Data;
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
    private readonly Dictionary<int, int> tokens;
    private readonly List<ComputerPlayer> computers = [];
    private readonly long beginTime;

    public HostedBattle(GameSyncData state, IReadOnlyList<BattlePlayer> players, TimeProvider time)
        : base(state.IdBattle, new Host(state), PassesPerSecond, time)
    {
        this.time = time;
        Mode = (GameMode)state.GameMode;
        Players = players;
        BeginTime = time.GetUtcNow();
        beginTime = time.GetTimestamp();
        tokens = players
            .Where(player => player.AiName is null)
            .ToDictionary(player => player.Id, _ => RandomNumberGenerator.GetInt32(1, int.MaxValue));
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
        return new HostedBattle(state, [.. new[] { first, second }.OfType<BattlePlayer>()], time);
    }

    /// <summary>Raised once, before the players hear of the end; also for a battle that came to nothing.</summary>
    public event Action<HostedBattle>? Ended;

    /// <summary>Nobody can join any more.</summary>
    public event Action? Closed;

    public GameMode Mode { get; }

    public IReadOnlyList<BattlePlayer> Players { get; }

    public DateTimeOffset BeginTime { get; }

    /// <summary>The battle itself, for those who play it without lines and clocks.</summary>
    public new Host Host => base.Host;

    /// <summary>None for a battle that came to nothing.</summary>
    public HostResult? Result => Host.Result;

    /// <summary>What the players did, for the quests that ask for it.</summary>
    public BattleRecordManager Records => Host.RecordManager;

    public bool HasEnded { get; private set; }

    /// <summary>Whether more than one person plays.</summary>
    public bool IsShared => tokens.Count > 1;

    /// <summary>What proves a player to this battle; 0 for anybody else.</summary>
    public int GetToken(int idUser) => tokens.GetValueOrDefault(idUser);

    public override string GetServiceName() => $"battle_{ServiceId}";

    public void Run()
    {
        Start();
        GetTask().ContinueWith(_ => End(), TaskScheduler.Default);
    }

    protected override void Process(int currentTick)
    {
        if (ExtData.GameState == GameState.Waiting && time.GetElapsedTime(beginTime) > ReadyPatience)
            StartPlaying();
        base.Process(currentTick);
        foreach (var computer in computers)
            computer.Play(currentTick);
    }

    protected override void OnEndGame(HostResult result)
    {
        Tell();
        ExtData.GetSyncData().GameFinished = 1; // for those who come back only after the message below
        base.OnEndGame(result);
        BroadcastPacket(new HostPacket(0, Host.LastLogicTick, HostMsgType.GameFinished, ByteString.Empty));
        Task.Delay(Farewell, time).ContinueWith(_ => Stop(), TaskScheduler.Default);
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
    }
}
