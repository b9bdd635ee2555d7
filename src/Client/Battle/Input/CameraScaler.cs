namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using R3;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Control;

/// <summary>
/// Leads the player's finger from the battle's picture to what it touches there: tells cells of touches and drags, and everybody of
/// those that concern all. It lies on the canvas part that shows the picture.
/// </summary>
public sealed class CameraScaler : Component, IGlobalTouchEvent, IFloatingUIVariant, IPressTarget, IShapesPointer, IFrameStep
{
    /// <summary>So high over the ground players aim who tap a unit: at its belly.</summary>
    private const float AimHeight = 0.25f;

    private const float HalfCell = 0.5f;

    private readonly Subject<ICameraScalerInputReceiver?> onTouched = new();
    private readonly Subject<Vector3> onDragEnd = new();
    private readonly Subject<R3.Unit> onDragCancelCandidate = new();
    private readonly TouchEvent touchEvent = new();
    private readonly SerialDisposable lockInput = new();
    private IDisposable? following;
    private readonly Transform touchPositionReference = new SceneObject("finger").Transform;
    private Vector2 touchPosition;
    private TouchState touchState;
    private int lockCount;

    /// <summary>How far a finger moves before it drags, in parts of an eighth of the screen's width.</summary>
    private float dragMargin = 0.5f;

    [Inject]
    private TableFacade tableFacade = null!;

    [Inject]
    private IWorldObserver worldObserver = null!;

    private enum TouchState
    {
        None,
        Touched,
        Drag,
    }

    public BattleCamera Camera { get; init; } = null!;

    /// <summary>All cells of both boards.</summary>
    public IReadOnlyList<CellViewData> Receivers { get; init; } = [];

    public Observable<ICameraScalerInputReceiver?> OnTouched => onTouched;

    public Observable<Vector3> OnDragEnd => onDragEnd;

    public Observable<R3.Unit> OnDragCancelCandidate => onDragCancelCandidate;

    private bool IsLocked => lockCount > 0 || worldObserver is { Disconnected.CurrentValue: true };

    public IDisposable LockInput()
    {
        lockCount++;
        return Disposable.Create(this, static scaler => scaler.lockCount--);
    }

    /// <summary>From the canvas to the battle's picture.</summary>
    public Vector2 FullScreenToLocalScreen(Vector2 position) => position - Corner;

    public Vector2 ConvertToFullScreenPosition(Vector2 position) => position + Corner;

    private Vector2 Corner => new(Area.CanvasRect.Left, Area.CanvasRect.Top);

    PointerShape IShapesPointer.ShapeAt(Vector2 position) =>
        touchState == TouchState.Drag ? PointerShape.Fist
        : !IsLocked && Find(position)?.GetEntity() is CellEntity { UnitEntity: not null } cell && IsForPlayer(cell) ? PointerShape.Hand
        : PointerShape.Arrow;

    void IPressTarget.OnPress(in PointerEvent at)
    {
        if (IsLocked)
            return;

        touchEvent.Used = false;
        var receiver = Find(at.Position);
        receiver?.OnTouchBegin(touchEvent);
        onTouched.OnNext(receiver);
        (touchPosition, touchState) = (at.Position, TouchState.Touched);
    }

    void IPressTarget.OnPressMove(in PointerEvent at, bool isOver)
    {
        if (IsLocked || touchState == TouchState.None)
            return;

        var threshold = dragMargin * Stage.Canvases.Size.X * 0.13f;
        if (touchState == TouchState.Touched && Vector2.DistanceSquared(touchPosition, at.Position) > threshold * threshold)
        {
            touchState = TouchState.Drag;
            touchPositionReference.Position = new Vector3(at.Position, 0);
            Find(touchPosition)?.OnDragBegin(touchPositionReference);
            Carry(at.Position);
        }
        else if (touchState == TouchState.Drag)
        {
            Carry(at.Position);
        }
    }

    void IPressTarget.OnRelease(in PointerEvent at, bool isOver)
    {
        if (!IsLocked)
            EndTouch(Find(at.Position));
    }

    void IPressTarget.OnPressCancel() => EndTouch(null);

    /// <summary>A drag that is under way when the battle takes no more touches comes to nothing.</summary>
    void IFrameStep.OnFrame()
    {
        if (touchState != TouchState.None && IsLocked)
            EndTouch(null);
    }

    protected override void OnWake()
    {
        dragMargin = tableFacade.GetTable<TableCommon>().GetFloatValueOrDefault("drag_margin", dragMargin);
        following = worldObserver.HostState.Subscribe(state => lockInput.Disposable = state == GameState.End ? LockInput() : null);
        Stage.Pointer.Pressing += OnPressing;
    }

    protected override void OnDestroy()
    {
        Stage.Pointer.Pressing -= OnPressing;
        following?.Dispose();
        lockInput.Dispose();
    }

    private bool IsUnitToBeChosen => worldObserver.GetBoard(FactionType.Ally).BoardState.CurrentValue == BoardEntity.State.SelectUnit;

    /// <summary>A press on a button is a touch that hits nothing of the battle. While the player is to choose a unit, it is none at all.</summary>
    private void OnPressing(Graphic? pressed)
    {
        if (pressed?.Object != Object && !IsLocked && !IsUnitToBeChosen)
            onTouched.OnNext(null);
    }

    private void Carry(Vector2 position)
    {
        touchPositionReference.Position = new Vector3(position, 0);
        if (Find(position) is { } receiver)
            receiver.OnDragCandidate();
        else
            onDragCancelCandidate.OnNext(R3.Unit.Default);
    }

    private void EndTouch(ICameraScalerInputReceiver? receiver)
    {
        receiver?.OnTouchEnd(touchEvent);
        if (touchState == TouchState.Drag)
            onDragEnd.OnNext(ToGround(touchPositionReference.Position));
        touchState = TouchState.None;
    }

    /// <summary>Some skills let the player choose among the opponent's units, too.</summary>
    private bool IsForPlayer(CellEntity cell) =>
        cell.Faction == FactionType.Ally || worldObserver.GetBoard(cell.Faction).BoardState.CurrentValue == BoardEntity.State.SelectUnit;

    private CellViewData? Find(Vector2 position)
    {
        var ground = ToGround(new Vector3(position, 0));
        foreach (var cell in Receivers)
        {
            var away = Vector3.Abs(cell.Node.Position - ground);
            if (away.X <= HalfCell && away.Z <= HalfCell)
                return cell;
        }

        return null;
    }

    /// <param name="touch">A place on the canvas.</param>
    private Vector3 ToGround(Vector3 touch) => Camera.ToGround(FullScreenToLocalScreen(new Vector2(touch.X, touch.Y)), AimHeight);
}
