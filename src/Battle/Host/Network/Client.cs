namespace Vorn.Tiel.Host.Network;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// A player's end of a battle. It steps a model of its own ahead of what the service has confirmed, and merges the service's
/// word as its ticks come.
/// </summary>
public class Client
{
    /// <summary>How far the prediction runs ahead of the last confirmed tick.</summary>
    private const int MaxPredictTick = 200;

    /// <summary>A clock that has fallen further behind the service jumps forward.</summary>
    private const int MaxBehindTick = 300;

    /// <summary>A clock that is further ahead goes back: the service has slept for longer than this client.</summary>
    private const int MaxAheadSeconds = 3;

    private readonly TimeProvider time;
    private readonly ConcurrentQueue<HostPacket> recvQueue = new();
    private readonly ConcurrentQueue<HostPacket> sendQueue = new();

    /// <summary>Packets from ticks that this client has not reached; they leave in the order in which they came.</summary>
    private readonly Queue<HostPacket> holdingQueue = new();
    private GameData? gameData;
    private ExtGameData? extData;
    private BaseGameRule? gameRule;
    private PlayerData? playerData;
    private ClientReplayData? diary;
    private float delayTick = -1;

    public Client(int idUser, TimeProvider time)
    {
        IdUser = idUser;
        this.time = time;
    }

    public delegate void PacketDelegate(HostPacket packet);

    public delegate void VoidDelegate();

    /// <summary>Model and rule were built anew, also after a reconnect.</summary>
    public event VoidDelegate? OnDataInit;

    public event PacketDelegate? OnSendPacket;

    /// <summary>Every packet that came, before it is held or applied.</summary>
    public event PacketDelegate? OnRecvPacket;

    public int IdUser { get; }

    /// <summary>The tick that the prediction has reached.</summary>
    public int LastLogicTick { get; private set; }

    /// <summary>None until the service has sent the battle.</summary>
    public GameData? GetGameData() => gameData;

    public ExtGameData? GetExtGameData() => extData;

    /// <summary>None for an observer.</summary>
    public PlayerData? GetPlayerData() => playerData;

    public BaseGameRule? GetGameRule() => gameRule;

    /// <summary>From now on, all that comes and every pass is written down.</summary>
    public void SetDiary(ClientReplayData diary) => this.diary = diary;

    /// <summary>The service's end of a line inside one process.</summary>
    public RemoteClient CreateRemoteClientForLocalHost() => new(IdUser, recvQueue, sendQueue);

    /// <summary>Takes what came, then steps as far as is safe.</summary>
    /// <param name="currentTick">The client's clock.</param>
    public virtual void Process(int currentTick)
    {
        diary?.OnProcess(currentTick);
        ProcessRecvPacket(LastLogicTick);
        if (gameData == null)
            return;

        while (GetMaxSafeTick(currentTick) >= LastLogicTick + GameData.StepTick)
        {
            LastLogicTick += GameData.StepTick;
            gameData.SharedData.Tick = LastLogicTick;
            gameData.ProcessSchedule();
            gameData.Update();
            gameRule!.Process();
            ProcessHoldingPacket(LastLogicTick);
        }

        SetDelayTick(currentTick - LastLogicTick);
    }

    /// <summary>How far the prediction trails the clock, smoothed; -1 before the first measurement.</summary>
    public virtual int GetDelayTick() => (int)delayTick;

    public void SetDelayTick(int measured) => delayTick = delayTick < 0 ? measured : delayTick * 0.8f + measured * 0.2f;

    /// <summary>Never beyond the clock, and beyond the service's word only as far as can be taken back.</summary>
    public virtual int GetMaxSafeTick(int currentTick) =>
        gameData == null ? 0 : Math.Min(currentTick, Math.Max(gameData.Tick + MaxPredictTick, GetHostSentTick()));

    public int GetHostSentTick() => holdingQueue.TryPeek(out var packet) ? packet.SentTick : 0;

    public void SendPacket(HostMsgType type, ByteString message) => SendPacket(new HostPacket(IdUser, LastLogicTick, type, message));

    public virtual void SendPacket(HostPacket packet)
    {
        sendQueue.Enqueue(packet);
        OnSendPacket?.Invoke(packet);
    }

    /// <summary>May be called from any thread.</summary>
    public void AddRecvPacket(HostPacket packet)
    {
        // Before another thread can apply it.
        diary?.OnRecvPacket(LastLogicTick, packet);
        recvQueue.Enqueue(packet);
    }

    public virtual void ProcessPacket(HostPacket packet)
    {
        diary?.OnProcessPacket(LastLogicTick, packet, null);
        switch (packet.Type)
        {
            case HostMsgType.ExportGameData:
                gameData = GameData.Create(packet.Data);
                InitGame(gameData);
                break;
            case HostMsgType.ExtGameSyncData:
                extData = new ExtGameData(packet.Data, time);
                break;
            case HostMsgType.ExtGameDiffData:
                (extData ?? throw new HostException("ext game data 초기화가 안되어 있음", -75029)).Merge(
                    ExtGameDiffData.Parser.ParseFrom(packet.Data)
                );
                break;
            case HostMsgType.GameDiffData:
                (gameData ?? throw new HostException("game data 초기화가 안되어 있음", -75019)).Merge(
                    GameDiffData.Parser.ParseFrom(packet.Data)
                );
                break;
            // Events are for those who listen to the packets.
            case HostMsgType.EventChangeFastMode:
            case HostMsgType.EventCombineAction:
            case HostMsgType.EventError:
            case HostMsgType.EventFailedRemoveStar:
            case HostMsgType.EventSendCheering:
            case HostMsgType.EventSendDialog:
            case HostMsgType.EventSendEmoticon:
            case HostMsgType.EventTowerSkill:
            case HostMsgType.EventUseUsable:
            case HostMsgType.EventUserConnect:
            case HostMsgType.EventUserDisConnect:
            case HostMsgType.GameFinished:
                break;
            default:
                HostLogger.Log(LogLevel.Error, $"invalid message type. ({packet.Type})");
                throw new HostException("invalid message type", -75020);
        }
    }

    /// <summary>The cell on which the next summon will land; -1 without one. Asking changes nothing.</summary>
    /// <param name="awaited">Summons before it that the host has not confirmed.</param>
    public int GetNextSummonIndex(int awaited = 0)
    {
        if (playerData == null)
            return BoardData.NoCell;

        var board = playerData.World.Board;
        // The draws that the host will make, from a generator that nothing else draws from.
        return board.SelectEmptyUnitIndex(new ManagedRandom(board.RandomSeed, board.GetSyncData().RandomUseCnt), awaited);
    }

    public void Close() => OnClose();

    /// <summary>None where the connection has none.</summary>
    public virtual IServiceController? GetServiceController() => null;

    protected virtual void OnClose() { }

    /// <summary>Tells those who listen to the packets.</summary>
    protected void Announce(HostPacket packet) => OnRecvPacket?.Invoke(packet);

    protected void ProcessRecvPacket(int currentTick)
    {
        var lastSentTick = 0;
        while (recvQueue.TryDequeue(out var packet))
        {
            Announce(packet);
            lastSentTick = Math.Max(lastSentTick, packet.SentTick);
            if (currentTick == 0 || packet.SentTick <= currentTick)
            {
                ProcessPacket(packet);
                continue;
            }

            holdingQueue.Enqueue(packet);
            if (extData != null && packet.SentTick - extData.GetCurrentTick() > MaxBehindTick)
                extData.ResetTick(packet.SentTick);
        }

        if (lastSentTick > 0 && extData is { GameState: GameState.Playing } clock)
            if (clock.GetCurrentTick() - lastSentTick > MaxAheadSeconds * clock.TickPerSec)
                clock.ResetTick(lastSentTick);
    }

    protected void ProcessHoldingPacket(int currentTick)
    {
        while (holdingQueue.TryPeek(out var packet) && packet.SentTick <= currentTick)
            ProcessPacket(holdingQueue.Dequeue());
    }

    private void InitGame(GameData newData)
    {
        playerData = newData.GetPlayer(IdUser);
        LastLogicTick = newData.Tick;
        DropOldDifferences(newData.Tick);
        gameRule = BaseGameRule.Create(newData, null);
        gameRule.Initialize();
        OnDataInit?.Invoke();
    }

    /// <summary>A new state already holds what older differences would add to it.</summary>
    private void DropOldDifferences(int tick)
    {
        for (var i = holdingQueue.Count; i > 0; i--)
        {
            var packet = holdingQueue.Dequeue();
            if (packet.Type != HostMsgType.GameDiffData || packet.SentTick > tick)
                holdingQueue.Enqueue(packet);
        }
    }
}
