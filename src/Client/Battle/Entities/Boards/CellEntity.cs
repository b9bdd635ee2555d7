namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using global::System.Numerics;
using R3;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Model;
using Vorn.Tiel.UI;

/// <summary>Shows one cell of a board, and decides which unit stands on it. Its id is the cell's index.</summary>
public partial class CellEntity : HRDataEntity<UnitData>
{
    private readonly IWorldObserver worldObserver;
    private readonly IInGameModel? inGameModel;
    private readonly FloatingPresenterFactory? floatingPresenterFactory;
    private readonly BoardEntity boardEntity;
    private readonly CellViewData cellViewData;
    private bool selected;

    /// <summary>What the data told last of a unit that is new here; no card when it has told nothing.</summary>
    private (int IdCard, int Star, int ActiveTick) unitNewReceived;

    public CellEntity(
        IWorldObserver worldObserver,
        IInGameModel? inGameModel,
        FloatingPresenterFactory? floatingPresenterFactory,
        BoardEntity boardEntity,
        int cellId,
        CellViewData cellViewData,
        FactionType faction
    )
        : base(useTimeLine: false, useSyncValue: false)
    {
        (this.worldObserver, this.inGameModel, this.boardEntity) = (worldObserver, inGameModel, boardEntity);
        (this.floatingPresenterFactory, this.cellViewData) = (floatingPresenterFactory, cellViewData);
        cellViewData.SetEntity(this);
        Setup(faction, cellId);
        Begin();
    }

    public UnitData? UnitData => Data;

    public int CellIndex => Id;

    public int CardId => Data?.IdCard ?? 0;

    public int Star => Data?.Star ?? 0;

    public UnitStateReason Reason => Data?.StateReason ?? UnitStateReason.None;

    public int Usn => Data?.Usn ?? 0;

    public long InstanceId => Data?.InstanceId ?? 0;

    public SelfEnchantInfo? SelfEnchantInfo => Data?.SelfEnchantInfo;

    /// <summary>None for an empty cell.</summary>
    public ConstCard? ConstCard => CardId > 0 ? Data!.ConstCard : null;

    /// <summary>In the world.</summary>
    public Vector3 Position => cellViewData.Node.Position;

    /// <summary>The unit that is shown now, or none.</summary>
    public UnitEntity? UnitEntity => current?.Unit;

    public CellViewData ViewData => cellViewData;

    /// <summary>The cells beside it, in the order in which the board goes through them.</summary>
    public List<CellEntity> Siblings { get; } = [];

    public bool Selected
    {
        get => selected;
        set
        {
            selected = value;
            current?.Select(value);
        }
    }

    /// <summary>Whether the selected unit may act on this cell.</summary>
    public bool Targetable { get; set; }

    /// <summary>Where a neighbour of a cell lies.</summary>
    public static CellConnectDir GetConnectDir(CellEntity from, CellEntity to)
    {
        var (fromX, fromY) = BoardData.CellIndexToXyIndex(from.CellIndex);
        var (toX, toY) = BoardData.CellIndexToXyIndex(to.CellIndex);
        if (toY != fromY)
            return toY < fromY ? CellConnectDir.Front : CellConnectDir.Back;

        return toX < fromX ? CellConnectDir.Left : CellConnectDir.Right;
    }

    public void AddSibling(CellEntity cell) => Siblings.Add(cell);

    public CellEntity? FindCell(CellConnectDir dir)
    {
        foreach (var cell in Siblings)
            if (GetConnectDir(this, cell) == dir)
                return cell;

        return null;
    }

    public int GetConnectedCardCount(int cardId, bool searchBoard) => worldObserver.GetConnectedCardCount(this, cardId, searchBoard);

    /// <param name="cardId">0 for any card.</param>
    public int GetSameStarUnitCount(int star, int cardId) => boardEntity.GetSameStarUnitCount(star, cardId);

    public bool CanAction() => IsConnected && UnitEntity != null && CardId > 0 && Data!.CanAction();

    /// <summary>Draws the unit dark while another one of its board is selected that can't act on it.</summary>
    public void UpdateCellVisible()
    {
        if (UnitEntity is { } unit)
            unit.CombineDarken = !selected && !Targetable && worldObserver.CardActionSystem?.Selected?.Faction == Faction;
    }

    protected override void OnBegin()
    {
        base.OnBegin();
        cellViewData.OnDragCandidateAsObservable().Subscribe(_ => worldObserver.CardActionSystem?.DragCandidate(this)).DisposeOnEnd(this);
    }

    protected override void OnConnected(UnitData data)
    {
        base.OnConnected(data);
        cellViewData
            .OnMouseDownAsObservable()
            .Subscribe(touch => worldObserver.CardActionSystem?.SelectSlot(this, touch))
            .DisposeOnDisconnect(this);
        cellViewData
            .OnMouseUpAsObservable()
            .Subscribe(touch => worldObserver.CardActionSystem?.SelectActionSlot(this, touch))
            .DisposeOnDisconnect(this);
        cellViewData
            .OnDragBeginAsObservable()
            .Subscribe(finger => worldObserver.CardActionSystem?.DragBegin(this, finger))
            .DisposeOnDisconnect(this);
    }

    protected override void OnDisconnected(UnitData? data)
    {
        base.OnDisconnected(data);
        current?.Close();
        next?.Close();
        (current, next, unitNewReceived, selected) = (null, null, default, false);
    }
}
