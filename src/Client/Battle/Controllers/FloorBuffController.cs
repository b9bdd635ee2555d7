namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using global::System.Threading;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Shows on a cell the buffs that lie there. Of several, the one that came or changed last is seen.</summary>
public sealed class FloorBuffController : Component
{
    private readonly Dictionary<int, State> states = [];
    private readonly SerialDisposable untilWave = new();
    private BoardEntity? boardEntity;
    private VFXPlayer? vfxPlayer;
    private FloorBuffVFXDataContainer? dataContainer;
    private CancellationTokenSource? playing;

    [Inject]
    private VFXSystem vfxSystem = null!;

    [Inject]
    private IWorldObserver worldObserver = null!;

    /// <summary>The cell's.</summary>
    public int Index { get; init; }

    protected override void OnWake()
    {
        vfxPlayer = Object.GetComponent<VFXPlayer>();
        dataContainer = vfxSystem.Object.GetComponent<FloorBuffVFXDataContainer>();
        boardEntity = Object.GetComponentInParent<BoardEntity>();
        if (dataContainer is null || boardEntity is null)
            return;

        boardEntity.OnBoardDataConnect += OnConnect;
        boardEntity.OnBoardDataDisconnect += OnDisconnect;
        if (boardEntity.BoardData is { } data)
            OnConnect(data);
    }

    protected override void OnDestroy()
    {
        if (boardEntity is null)
            return;

        boardEntity.OnBoardDataConnect -= OnConnect;
        boardEntity.OnBoardDataDisconnect -= OnDisconnect;
        if (boardEntity.BoardData is { } data)
            OnDisconnect(data);
        untilWave.Dispose();
    }

    /// <summary>Nothing shows before the first wave.</summary>
    private void OnConnect(BoardData board)
    {
        if (board.GetUnit(Index) is not { } cell)
            return;

        cell.Floor.OnRefreshFloorBuff += Refresh;
        untilWave.Disposable = worldObserver
            .Wave.Where(static wave => wave > 0)
            .Take(1)
            .Subscribe(_ =>
            {
                foreach (var key in dataContainer!.Groups.Keys)
                    states.TryAdd(key, default);
                if (boardEntity!.IsConnected)
                    Refresh(cell);
            });
    }

    private void OnDisconnect(BoardData board)
    {
        if (board.GetUnit(Index) is { } cell)
            cell.Floor.OnRefreshFloorBuff -= Refresh;
        untilWave.Disposable = null;
        foreach (var key in states.Keys)
            Stop(key);
        states.Clear();
    }

    private void Refresh(UnitData cell)
    {
        foreach (var (key, group) in dataContainer!.Groups)
        {
            if (!states.TryGetValue(key, out var before))
                continue;

            var now = new State(
                cell.Floor.HasFloorBuffState(key),
                cell.Floor.ConnectedFloorBuffCnt,
                cell.Floor.GetFloorBuffStackCount((BuffType)(key >> 16)),
                cell.Floor.FloorBuffOnBoardCnt
            );
            if (now == before)
                continue;

            states[key] = now;
            Stop(key);
            if (now.IsActive)
                Play(group.GetData(now.ConnectedCnt, now.StackCnt, now.FloorBuffOnBoardCnt));
        }
    }

    private void Play(FloorBuffVFXData? data)
    {
        playing?.Cancel();
        playing = null;
        if (data is null)
            return;

        playing = new CancellationTokenSource();
        vfxPlayer?.Play(data, Object, playing.Token, VFXPlayerParameter.Empty);
    }

    private void Stop(int key)
    {
        foreach (var data in dataContainer!.Groups[key].DataList)
            vfxPlayer?.Stop(data.AssetId);
    }

    private readonly record struct State(bool IsActive, int ConnectedCnt, int StackCnt, int FloorBuffOnBoardCnt);
}
