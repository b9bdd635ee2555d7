namespace Vorn.Tiel.HostRender.Entity;

using R3;
using Vorn.Tiel.Platform;

/// <summary>A cell as an object of the scene: it takes touches and carries the unit.</summary>
public class CellViewData : Component, ICameraScalerInputReceiver
{
    private readonly Subject<TouchEvent> onMouseDownObservable = new();
    private readonly Subject<TouchEvent> onMouseUpObservable = new();
    private readonly Subject<Transform> onDragBegin = new();
    private readonly Subject<R3.Unit> onDragCandidate = new();
    private IHREntity? entity;

    /// <summary>Where the unit stands.</summary>
    public Transform Node { get; set; } = null!;

    /// <summary>Set while a tutorial wants the cell left alone.</summary>
    public bool DisableTouch { get; set; }

    public bool Targetable { get; set; }

    /// <summary>Names whom touches of the cell are meant for.</summary>
    public void SetEntity(IHREntity entity) => this.entity = entity;

    public IHREntity? GetEntity() => entity;

    public Observable<TouchEvent> OnMouseDownAsObservable() => onMouseDownObservable;

    public Observable<TouchEvent> OnMouseUpAsObservable() => onMouseUpObservable;

    /// <summary>A drag begins here; it tells what will be moved under the finger.</summary>
    public Observable<Transform> OnDragBeginAsObservable() => onDragBegin;

    public Observable<R3.Unit> OnDragCandidateAsObservable() => onDragCandidate;

    public void OnTouchBegin(TouchEvent touchEvent)
    {
        if (!DisableTouch)
            onMouseDownObservable.OnNext(touchEvent);
    }

    /// <summary>Also for cells that are to be left alone: a touch that began before has to end.</summary>
    public void OnTouchEnd(TouchEvent touchEvent) => onMouseUpObservable.OnNext(touchEvent);

    public void OnDragBegin(Transform touchPositionReference)
    {
        if (!DisableTouch)
            onDragBegin.OnNext(touchPositionReference);
    }

    public void OnDragCandidate()
    {
        if (!DisableTouch)
            onDragCandidate.OnNext(R3.Unit.Default);
    }
}
