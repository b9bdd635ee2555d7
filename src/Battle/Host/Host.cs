namespace Vorn.Tiel.Host.Host;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Exception;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Record;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// The authority over one battle: steps it, applies what players ask for, and says what changed. It has neither clock nor
/// thread; a service decides when it steps.
/// </summary>
public sealed partial class Host
{
    private readonly GameData gameData;
    private readonly BaseGameRule gameRule;
    private readonly SharedGameData shared;
    private readonly ManagedRandom hostRandom;
    private readonly BattleRecordManager recordManager = new();
    private readonly RequestQueue requestQueue = new();

    private readonly GameSyncData? initData;
    private readonly GameSyncData? oldData;
    private IHostDiary? diary;

    /// <param name="data">The battle's state, which the host goes on changing.</param>
    /// <param name="isAlone">Nobody will ask for records of the battle. It begins sooner without keeping any.</param>
    public Host(GameSyncData data, bool isAlone = false)
    {
        initData = isAlone ? null : data.Clone();
        gameData = GameData.Create(data, true);
        shared = gameData.SharedData;
        hostRandom = new ManagedRandom(gameData.RandomSeed, 0);
        gameRule = BaseGameRule.Create(gameData, hostRandom);
        gameRule.Initialize();
        gameRule.DoSendMessage += SendMessage;
        gameRule.OnEndGame += EndGame;
        gameRule.OnInit(recordManager);
        oldData = isAlone ? null : data.Clone();
    }

    public delegate void ErrorDelegate(int idUser, BaseException e);

    public delegate void SendMessageDelegate(HostMsgType type, ByteString message);

    public delegate void EndGameDelegate(HostResult result);

    /// <summary>A user's request failed. Only that user hears of it.</summary>
    public event ErrorDelegate? OnError;

    /// <summary>An event for all clients.</summary>
    public event SendMessageDelegate? DoSendMessage;

    public event EndGameDelegate? OnEndGame;

    /// <summary>Whether developers' requests are honoured. The tutorials need them.</summary>
    public static bool AvailableCheat { get; set; } = true;

    public BattleRecordManager RecordManager => recordManager;

    /// <summary>The state as it was handed in, before the rules prepared it.</summary>
    public GameSyncData InitData => initData ?? throw NoRecords();

    /// <summary>The tick that the last call reached.</summary>
    public int LastLogicTick { get; private set; }

    /// <summary>None until the battle has ended.</summary>
    public HostResult? Result { get; private set; }

    /// <summary>The state as the clients know it; every difference starts from here.</summary>
    private GameSyncData KnownData => oldData ?? throw NoRecords();

    public GameData GetGameData() => gameData;

    public BaseGameRule GetGameRule() => gameRule;

    /// <summary>From now on, all applied requests are written down.</summary>
    public void SetDiary(IHostDiary diary) => this.diary = diary;

    /// <summary>
    /// Asks for something. May come from any thread; it is applied at the end of the next call of <see cref="Process"/>, and
    /// forgotten after the end of the battle.
    /// </summary>
    public void PushRequest(RequestMessage message)
    {
        if (!gameRule.IsEnded)
            requestQueue.PushMessage(message);
    }

    /// <summary>Steps the battle up to a tick, then applies all requests. After the end of the battle it does nothing.</summary>
    public void Process(int currentTick)
    {
        if (gameRule.IsEnded)
            return;

        while (shared.Tick < currentTick && !gameRule.IsEnded)
        {
            shared.Tick += GameData.StepTick;
            gameData.UpdateMana();
            gameData.ProcessSchedule();
            gameData.Update();
            gameRule.Process();
        }

        while (requestQueue.PopMessage() is { } request)
        {
            MarkingPacketDelay(request.SenderId, request.SenderDelay);
            if (!gameRule.IsEnded)
                diary?.AddRecvRequest(shared.Tick, request);
            ProcessMessage(request);
        }

        gameData.GetSyncData().Tick = shared.Tick;
        LastLogicTick = shared.Tick;
    }

    /// <summary>The whole state as the other clients know it.</summary>
    public ByteString Export() => KnownData.ToByteString();

    /// <summary>What changed since the last difference; none if nothing did.</summary>
    public GameDiffData? Diff()
    {
        var diff = SyncDataUtils.GetDiff(KnownData, gameData.GetSyncData());
        SyncDataUtils.MergeDiff(KnownData, diff);
        return diff;
    }

    /// <summary>
    /// Writes into the record what clients otherwise simulate themselves. Only for one that is about to join: it needs to
    /// know where everything stands.
    /// </summary>
    public void SaveLocalDataToSyncData()
    {
        gameData.Update();
        gameData.SaveLocalDataToSyncData();
    }

    public void SendMessage(HostMsgType type, ByteString message) => DoSendMessage?.Invoke(type, message);

    private void SendMessage(IMessage message) => SendMessage(SyncDataUtils.TypeToEnum(message), message.ToByteString());

    private static InvalidOperationException NoRecords() => new("This battle was begun alone.");

    private void EndGame(IReadOnlyDictionary<GameResultKey, int> result)
    {
        Result = new HostResult(
            result.GetValueOrDefault(GameResultKey.Winner),
            result.GetValueOrDefault(GameResultKey.Surrender),
            shared.Tick,
            gameData.Wave,
            result.GetValueOrDefault(GameResultKey.RaidPhase),
            result.GetValueOrDefault(GameResultKey.RacetrackScore),
            result.GetValueOrDefault(GameResultKey.PushPos)
        );
        OnEndGame?.Invoke(Result);
    }

    /// <summary>Smooths how late a player's requests come, in whole ticks.</summary>
    private void MarkingPacketDelay(int idUser, int delayTick)
    {
        if (delayTick >= 1 && gameData.GetPlayer(idUser) is { } player)
            player.NetworkDelay = delayTick * 300 / 1000 + player.NetworkDelay * 700 / 1000;
    }
}
