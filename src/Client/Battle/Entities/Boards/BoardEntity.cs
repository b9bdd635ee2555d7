namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Shows a player's board: fifteen cells, what is selected on it, and what its units have in common.</summary>
public partial class BoardEntity : HRDataEntityBehaviour<BoardData>
{
    /// <summary>The log's number for what fails to be shown. The battle goes on without it.</summary>
    private const int ShowingFailed = -99999;

    private readonly List<CellEntity> cellList = [];
    private readonly ReactiveProperty<bool> isEmptyCellExist = new(true);
    private readonly ReactiveProperty<int> rgbCombineCombo = new();
    private readonly ReactiveProperty<int> decisiveDebuff = new();

    /// <summary>By group, as the last summary had them.</summary>
    private readonly Dictionary<int, (int RepresentCellIndex, int StarCnt)> connectedGroupRepresent = [];

    [Inject]
    private IWorldObserver worldObserver = null!;

    [Inject]
    private IInGameModel inGameModel = null!;

    [Inject]
    private IPowerUpObserver powerUpObserver = null!;

    [Inject]
    private VFXSystem vfxSystem = null!;

    public event Action<BoardData>? OnBoardDataConnect;

    public event Action<BoardData>? OnBoardDataDisconnect;

    public BoardData? BoardData => Data;

    public int Usn => Data?.Usn ?? 0;

    /// <summary>Set by whoever builds the scene.</summary>
    public BoardViewData BoardViewData { get; init; } = null!;

    /// <summary>As predicted: units that are on their way have their cells.</summary>
    public ReadOnlyReactiveProperty<bool> IsEmptyCellExist => isEmptyCellExist;

    /// <summary>Summons that the host has not confirmed.</summary>
    public int AwaitedUnits
    {
        get;
        set
        {
            field = value;
            UpdateEmptyCells();
        }
    }

    public ReadOnlyReactiveProperty<int> RGBCombineCombo => rgbCombineCombo;

    public ReadOnlyReactiveProperty<int> DecisiveDebuff => decisiveDebuff;

    /// <summary>Columns and rows that are full of one card.</summary>
    public bool[] BingoColumns { get; } = new bool[BoardData.MaxXCount];

    /// <inheritdoc cref="BingoColumns"/>
    public bool[] BingoRows { get; } = new bool[BoardData.MaxYCount];

    protected override bool UseTimeLine => true;

    public override void OnEvent(IHREvent hrEvent)
    {
        base.OnEvent(hrEvent);
        if (hrEvent is HREventRefreshUnit)
            RefreshBingos();
        else if (hrEvent is HREventOnSyncScheduleData schedule && schedule.Faction == Faction)
            ShowSchedule(schedule.ScheduleData);
    }

    /// <remarks>The side is known already: the cells take it over.</remarks>
    protected override void OnAwake()
    {
        base.OnAwake();
        for (var i = 0; i < BoardData.MaxXCount * BoardData.MaxYCount; i++)
        {
            if (!BoardViewData.GetCellViewData(i, out var view))
            {
                HrLogger.e($"-76052|BoardViewData가 null임. UnitAccessor 생성 실패 (index:{i})");
                return;
            }

            cellList.Add(new CellEntity(worldObserver, inGameModel, floatingPresenterFactory, this, i, view, Faction));
        }

        foreach (var cell in cellList)
        {
            var (x, y) = BoardData.CellIndexToXyIndex(cell.CellIndex);
            Join(cell, x + 1, y);
            Join(cell, x, y + 1);
        }

        powerUpObserver.GetPowerUpObserver(Faction)?.Where(static e => e.Power > 1).Subscribe(ShowPowerUp).DisposeOnDestroy(this);
    }

    protected override void OnConnected(BoardData data)
    {
        base.OnConnected(data);
        HrLogger.Guard(ShowingFailed, (Board: this, data), static e => e.Board.ConnectStandingUnits(e.data));
        data.OnSynced += OnSynced;
        data.OnUnitNew += OnUnitNew;
        data.OnManaModifyEvent += OnManaModifyEvent;
        data.OnUnitDispelled += OnUnitDispelled;
        data.OnBoardSummaryCreate += OnBoardSummaryCreated;
        this.Hear<HREventRefreshUnit>().DisposeOnDisconnect(this);
        foreach (var cell in cellList)
            if (data.GetUnit(cell.CellIndex) is { } unit)
                cell.Connect(unit);
        if (worldObserver.IsLocalPlayer(Faction) && worldObserver.CardActionSystem is { } cardActionSystem)
        {
            cardActionSystem.OnCardSelected.Subscribe(OnCardSelected).DisposeOnDisconnect(this);
            cardActionSystem.Candidate.Subscribe(BoardViewData.SetDragCandidate).DisposeOnDisconnect(this);
        }

        this.Hear<HREventOnSyncScheduleData>().DisposeOnDisconnect(this);
        OnBoardDataConnect?.Invoke(data);
    }

    protected override void OnDisconnected(BoardData data)
    {
        base.OnDisconnected(data);
        data.OnSynced -= OnSynced;
        data.OnUnitNew -= OnUnitNew;
        data.OnManaModifyEvent -= OnManaModifyEvent;
        data.OnUnitDispelled -= OnUnitDispelled;
        data.OnBoardSummaryCreate -= OnBoardSummaryCreated;
        foreach (var cell in cellList)
            cell.Disconnect();
        SetState(State.Normal, null);
        OnBoardDataDisconnect?.Invoke(data);
    }

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        for (var i = 0; i < cellList.Count; i++)
            cellList[i].Tick(tick);
        UpdateEmptyCells();
        ShowWhoMayBePicked();
        if (Data is not { } data)
            return;

        RefreshLogicBuffs(data);
        rgbCombineCombo.Value = data.GetSyncData().RgbCombineCombo;
        decisiveDebuff.Value = data.DecisiveDebuff;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        cellList.Clear();
        selectUnitCondition = null;
    }

    /// <summary>
    /// As the battle's last step left the cells: by it the place of the next summon is foretold, and the clock of what is shown runs ahead of it.
    /// </summary>
    private void UpdateEmptyCells()
    {
        var empty = Data is null ? BoardData.CellCount : 0;
        for (var i = 0; i < BoardData.CellCount && Data is { } data; i++)
            empty += data.IsEmpty(i) ? 1 : 0;
        isEmptyCellExist.Value = empty > AwaitedUnits;
    }

    private void Join(CellEntity cell, int x, int y)
    {
        if (BoardData.XyIndexToCellIndex(x, y) is not (>= 0 and var index))
            return;

        cell.AddSibling(cellList[index]);
        cellList[index].AddSibling(cell);
    }

    private void ConnectStandingUnits(BoardData data)
    {
        foreach (var cell in cellList)
        {
            if (data.GetUnit(cell.CellIndex) is not { } unit)
                continue;

            cell.Connect(unit);
            cell.OnUnitNew(unit, unit.ActiveTick);
        }
    }

    private void OnSynced(BoardData data, BoardDiffData diff)
    {
        if (diff.CellsInsert.Count > 0)
            HrLogger.Guard(ShowingFailed, (Board: this, data, diff), static e => e.Board.ConnectNewUnits(e.data, e.diff));
    }

    private void ConnectNewUnits(BoardData data, BoardDiffData diff)
    {
        foreach (var index in diff.CellsInsert.Keys)
            if (FindCell(index) is { } cell)
                cell.Connect(data.GetUnit(index)!);
    }

    private void OnUnitNew(UnitData unit, int activeTick) =>
        HrLogger.Guard(
            ShowingFailed,
            (Board: this, unit, activeTick),
            static e => e.Board.FindCell(e.unit.CellIndex)!.OnUnitNew(e.unit, e.activeTick)
        );

    private void OnBoardSummaryCreated(BoardSummary summary)
    {
        connectedGroupRepresent.Clear();
        foreach (var group in summary.ConnectedGroupInfos)
            connectedGroupRepresent[group.GroupId] = (group.RepresentCellIndex, group.StarCnt);
    }

    private void RefreshBingos()
    {
        Array.Clear(BingoColumns);
        Array.Clear(BingoRows);
        foreach (var cell in cellList)
        {
            if (cell.SelfEnchantInfo is not { } info)
                continue;

            var (x, y) = BoardData.CellIndexToXyIndex(cell.CellIndex);
            BingoColumns[x] |= info.ColumnBingo || info.ColumnUniquePropertyBingo;
            BingoRows[y] |= info.RowBingo || info.RowUniquePropertyBingo;
        }

        Show(BoardViewData.BingoColumns, BingoColumns);
        Show(BoardViewData.BingoRows, BingoRows);

        void Show(List<SceneObject> marks, bool[] isFull)
        {
            for (var i = 0; i < marks.Count; i++)
            {
                if (isFull[i] && !marks[i].ActiveSelf)
                    CommonSFXDefines.Play("line_full", ExtraInfo);
                marks[i].SetActive(isFull[i]);
            }
        }
    }

    private void RefreshLogicBuffs(BoardData data)
    {
        if (inGameModel.BoardLogicBuffModels is not { } models)
            return;

        var generators = data.Scores.GetGenerators();
        for (var i = 0; i < generators.Count; i++)
        {
            var generator = generators[i];
            var model = Find(models, generator);
            if (model == null)
                models.Add(model = new BoardLogicBuffModel(generator.BuffType, generator.GeneratorType, generator.IdCard, Faction));
            var targetIdCard = generator.TargetIsSameToIdCard ? generator.IdCard : 0;
            model.BuffValue.Value = data.Scores.GetLogicBuffValue(generator.BuffType, targetIdCard, 0, 0);
            model.Score.Value = generator.Score;
            if (generator.BuffType == BuffType.BuffCriticalDmgRateUpAossi)
                model.ReferenceValue.Value = data.BuffCriticalDmgRateUpAossiRate;
        }
    }

    private BoardLogicBuffModel? Find(ReactiveList<BoardLogicBuffModel> models, BoardLogicBuffGenerator generator)
    {
        for (var i = 0; i < models.Count; i++)
            if (
                models[i] is var model
                && model.BuffType == generator.BuffType
                && model.GeneratorType == generator.GeneratorType
                && model.IdCard == generator.IdCard
                && model.Faction == Faction
            )
                return model;

        return null;
    }
}
