namespace Vorn.Tiel.HostRender.System;

using global::System;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <param name="Selected">None when the selection ends.</param>
public readonly record struct CardSelectedEvent(CellEntity? Selected, CardActionType ActionType);

/// <summary>Turns touches on the boards into selections, drags and requests.</summary>
public class CardActionSystem : IHRSystem, IDisposable
{
    public CellEntity? Selected => throw new NotImplementedException();

    public Observable<CardSelectedEvent> OnCardSelected => throw new NotImplementedException();

    /// <summary>Where the dragged unit could be dropped now.</summary>
    public ReadOnlyReactiveProperty<CellEntity?> Candidate => throw new NotImplementedException();

    public static bool CanAction(CellEntity source, CellEntity target, CardActionType actionType, IWorldObserver worldObserver) =>
        throw new NotImplementedException();

    /// <summary>A touch begins on a cell.</summary>
    public void SelectSlot(CellEntity cell, TouchEvent touchEvent) => throw new NotImplementedException();

    /// <summary>A touch ends on a cell.</summary>
    public void SelectActionSlot(CellEntity cell, TouchEvent touchEvent) => throw new NotImplementedException();

    public void DragBegin(CellEntity cell, Transform touchPosition) => throw new NotImplementedException();

    /// <summary>What is dragged is over a cell.</summary>
    public void DragCandidate(CellEntity cell) => throw new NotImplementedException();

    /// <summary>Lets the player pick a unit for somebody, or no longer without one.</summary>
    public void WaitUnitSelect(ISelectUnitListener? listener, bool includeEnemy, Predicate<UnitEntity>? condition) =>
        throw new NotImplementedException();

    /// <summary>Tells the selection again: the unit on its cell has changed.</summary>
    public void UpdateSelectSlot() => throw new NotImplementedException();

    public void OnTick(int tick) => throw new NotImplementedException();

    public void OnDisconnect() => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
