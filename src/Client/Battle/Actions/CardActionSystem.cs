namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Linq;
using global::System.Numerics;
using global::System.Threading.Tasks;
using Google.Protobuf;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <param name="Selected">None when the selection ends.</param>
public readonly record struct CardSelectedEvent(CellEntity? Selected);

/// <summary>What the player drags.</summary>
public interface IDragModel
{
    ReadOnlyReactiveProperty<bool> IsDragging { get; }

    /// <summary>The stars of what comes of it when it is dropped here; 0 where nothing does or chance decides.</summary>
    Observable<int> ResultStar { get; }
}

/// <summary>
/// Turns touches on the boards into selections, drags and requests: one of the player's units is dropped on another, or one is tapped
/// after the other. It also lets somebody wait for the player to pick a unit.
/// </summary>
public sealed partial class CardActionSystem : IHRSystem, IHREventListener, IDragModel, IDisposable
{
    /// <summary>In seconds: a dragged unit that isn't to join another stays away from its cell for so long while the host decides.</summary>
    private const float AnswerTime = 0.4f;

    private readonly IWorldObserver worldObserver;
    private readonly IPlayerCommand command;
    private readonly VFXSystem? vfxSystem;
    private readonly StealCamera? stealCamera;
    private readonly FloatingPresenterFactory? floatingPresenterFactory;
    private readonly ISystemMessage? systemMessage;
    private readonly BoardEntity playerBoard;
    private readonly BoardEntity opPlayerBoard;
    private readonly CompositeDisposable disposable = [];
    private readonly ReactiveProperty<CellEntity?> candidate = new();
    private readonly ReactiveProperty<bool> isDragging = new();
    private readonly Subject<CardSelectedEvent> onCardSelected = new();
    private ISelectUnitListener? selectUnitListener;
    private UnitEntity? carried;

    /// <summary>Whether the player's tower stood with the last tick.</summary>
    private bool couldAct;

    /// <summary>Whether the host was asked to let the dragged unit act.</summary>
    private bool isAsked;

    /// <summary>Whether the dragged unit was dropped on one on which it can't act.</summary>
    private bool isRefused;

    public CardActionSystem(
        IPlayerCommand command,
        IWorldObserver worldObserver,
        HREventSystem events,
        IGlobalTouchEvent? touchEvent = null,
        ISystemMessage? systemMessage = null,
        VFXSystem? vfxSystem = null,
        StealCamera? stealCamera = null,
        FloatingPresenterFactory? floatingPresenterFactory = null
    )
    {
        (this.command, this.worldObserver, this.systemMessage) = (command, worldObserver, systemMessage);
        (this.vfxSystem, this.stealCamera, this.floatingPresenterFactory) = (vfxSystem, stealCamera, floatingPresenterFactory);
        (playerBoard, opPlayerBoard) = (worldObserver.GetBoard(FactionType.Ally), worldObserver.GetBoard(FactionType.Enemy));
        touchEvent?.OnTouched.Subscribe(OnTouched).AddTo(disposable);
        touchEvent?.OnDragEnd.Subscribe(OnDragEnd).AddTo(disposable);
        touchEvent?.OnDragCancelCandidate.Subscribe(_ => candidate.Value = null).AddTo(disposable);
        worldObserver.Disconnected.Where(static isLost => isLost).Subscribe(_ => SetSelected(null)).AddTo(disposable);
        worldObserver.HostState.Where(static state => state == GameState.End).Subscribe(_ => LetGo()).AddTo(disposable);
        events.Register<HREventUnitShapeChanged>(this).AddTo(disposable);
    }

    public CellEntity? Selected { get; private set; }

    public Observable<CardSelectedEvent> OnCardSelected => onCardSelected;

    /// <summary>Where the dragged unit could be dropped now.</summary>
    public ReadOnlyReactiveProperty<CellEntity?> Candidate => candidate;

    public ReadOnlyReactiveProperty<bool> IsDragging => isDragging;

    public Observable<int> ResultStar =>
        candidate.Select(target => Selected is { } source && target != null ? GetResultStar(source, target) : 0);

    /// <summary>A touch begins on a cell.</summary>
    public void SelectSlot(CellEntity cell, TouchEvent touchEvent)
    {
        var board = cell.Faction == FactionType.Ally ? playerBoard : opPlayerBoard;
        if (board.BoardState.CurrentValue == BoardEntity.State.SelectUnit)
        {
            if (cell.CanAction() && board.MayPick(cell.UnitEntity!))
                Pick(cell);
            return;
        }

        if (cell.Faction != FactionType.Ally)
            return;

        if (Selected is { } selected)
        {
            touchEvent.Used |= TryToAction(selected, cell);
            if (cell != selected)
                SetSelected(null);
        }

        if (Selected == null && !touchEvent.Used && cell.CanAction())
        {
            if (!worldObserver.CanAction(cell.Faction))
                RefuseForFallenTower(cell.UnitEntity!);
            SetSelected(cell);
            touchEvent.Used = true;
        }
    }

    /// <summary>A touch ends on a cell.</summary>
    public void SelectActionSlot(CellEntity cell, TouchEvent touchEvent)
    {
        if (cell.Faction == FactionType.Enemy)
            return;

        if (!touchEvent.Used && cell == Selected && !isDragging.Value)
            SetSelected(null);
        else if (Selected is { } selected && TryToAction(selected, cell))
            SetSelected(null);
        else if (isDragging.Value)
            Refuse(cell);
    }

    /// <param name="touchPosition">Moves with the finger.</param>
    public void DragBegin(CellEntity cell, Transform touchPosition)
    {
        if (Selected == null || cell != Selected || cell.Faction == FactionType.Enemy)
            return;

        (isDragging.Value, isAsked, isRefused) = (true, false, false);
        carried = cell.UnitEntity;
        carried?.IsCarried = true;
        CommonSFXDefines.Play("unit_lift", FXExtraInfo.FactionAlly);
        if (stealCamera != null)
            ShowDragUnitUI(stealCamera, cell.Position, touchPosition, default).FireAndForget();
    }

    /// <summary>What is dragged is over a cell.</summary>
    public void DragCandidate(CellEntity cell)
    {
        try
        {
            if (Selected?.ConstCard == null || cell.Faction == FactionType.Enemy || !isDragging.Value || cell == candidate.Value)
                return;

            if (cell == Selected || cell.Faction != Selected.Faction)
                return;

            candidate.Value = CanAction(Selected, cell, worldObserver) ? cell : null;
            if (candidate.Value != null)
                CommonSFXDefines.Play("unit_over", FXExtraInfo.FactionAlly);
        }
        catch (Exception e)
        {
            HrLogger.w($"Drag Candidate Error - {e.GetType()} : {e.StackTrace}");
        }
    }

    /// <summary>Whether there is a unit to pick.</summary>
    public bool HasUnit(bool includeEnemy, Predicate<UnitEntity>? condition = null) =>
        playerBoard.HasUnit(condition) || (includeEnemy && opPlayerBoard.HasUnit(condition));

    /// <summary>Lets the player pick a unit for somebody, or no longer without one.</summary>
    /// <param name="condition">Which units may be picked.</param>
    public void WaitUnitSelect(ISelectUnitListener? listener, bool includeEnemy, Predicate<UnitEntity>? condition)
    {
        if (listener != null)
            SetSelected(null); // another finger may still rest on a unit, which would act on the one that is picked
        selectUnitListener = listener;
        var state = listener != null ? BoardEntity.State.SelectUnit : BoardEntity.State.Normal;
        Offer(playerBoard);
        if (includeEnemy)
            Offer(opPlayerBoard);

        void Offer(BoardEntity board)
        {
            board.SetState(state, condition);
            foreach (var unit in board.GetUnits())
                unit.CombineDarken = listener != null && !board.MayPick(unit);
        }
    }

    public void SetSelected(CellEntity? cell)
    {
        if (cell != null && worldObserver.GetPlayer(cell.Faction) != null && !worldObserver.CanAction(cell.Faction))
            return;

        var hasChanged = cell != Selected;
        if (Selected != null)
            Selected.Selected = false;
        Selected = cell;
        if (cell != null)
            cell.Selected = true;
        if (hasChanged)
            Tell();
    }

    /// <summary>Tells the selection again: the unit on its cell has changed.</summary>
    public void UpdateSelectSlot()
    {
        if (Selected != null)
            Tell();
    }

    public void OnTick(int tick)
    {
        var canAct = worldObserver.CanAction(FactionType.Ally);
        if (couldAct && !canAct)
            LetGo();
        couldAct = canAct;
        if (Selected is { UnitEntity: null } && !isDragging.Value)
            SetSelected(null);
    }

    public void OnDisconnect() => selectUnitListener = null;

    public void OnEvent(IHREvent hrEvent)
    {
        if (hrEvent is HREventUnitShapeChanged changed && changed.CellEntity == Selected && isDragging.Value)
            stealCamera?.TakeAPhoto(changed.CellEntity.Position).FireAndForget();
    }

    public void OnMessageEvent(IMessage message) { }

    public void Dispose()
    {
        Selected = null;
        disposable.Dispose();
    }

    /// <summary>Nothing is left to choose.</summary>
    private void LetGo()
    {
        WaitUnitSelect(null, true, null);
        SetSelected(null);
    }

    private void Tell() => onCardSelected.OnNext(new CardSelectedEvent(Selected));

    private void Pick(CellEntity cell)
    {
        selectUnitListener?.OnSelectUnit(cell);
        playerBoard.OnSelectUnit();
        opPlayerBoard.OnSelectUnit();
    }

    /// <summary>The receiver under the touch has heard of it already.</summary>
    private void OnTouched(ICameraScalerInputReceiver? receiver)
    {
        if (
            playerBoard.BoardState.CurrentValue == BoardEntity.State.SelectUnit
            || opPlayerBoard.BoardState.CurrentValue == BoardEntity.State.SelectUnit
        )
            WaitUnitSelect(null, true, null);
        else if (receiver == null || receiver.GetEntity() is CellEntity { IsConnected: false })
            SetSelected(null);
    }

    /// <summary>The cell on which the unit was dropped has heard of it already.</summary>
    private void OnDragEnd(Vector3 hand)
    {
        isDragging.Value = false;
        PutDown(hand);
        candidate.Value = null;
        SetSelected(null);
    }

    private void PutDown(Vector3 hand)
    {
        var unit = carried;
        carried = null;
        if (unit is { Leap: not { IsDiving: true } } && isAsked)
            Tween.Wait(AnswerTime).EndingWith(unit).OnComplete(() => unit.IsCarried = false);
        else
            unit?.IsCarried = false;
        if (unit == null || isAsked)
            return;

        unit.PutBack(hand, isRefused);
        CommonSFXDefines.Play(isRefused ? "refuse" : "unit_drop", FXExtraInfo.FactionAlly);
    }

    private async Task ShowDragUnitUI(StealCamera camera, Vector3 position, Transform referenceTransform, Vector3 offset)
    {
        await camera.TakeAPhoto(position);
        if (floatingPresenterFactory == null)
            return;

        if (await floatingPresenterFactory.Create<FloatingDragUnitPresenter>(referenceTransform, offset) is not { } presenter)
            return;

        presenter.Show(camera, this);
        Disposable.Create(() => floatingPresenterFactory.ReturnToPool(presenter)).DisposeOnHide(presenter);
    }
}
