namespace Vorn.Tiel.HostRender.System;

using global::System;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;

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

    /// <summary>Lets the player pick a unit for somebody, or no longer without one.</summary>
    public void WaitUnitSelect(ISelectUnitListener? listener, bool includeEnemy, Predicate<UnitEntity>? condition) =>
        throw new NotImplementedException();

    /// <summary>Tells the selection again: the unit on its cell has changed.</summary>
    public void UpdateSelectSlot() => throw new NotImplementedException();

    public void OnTick(int tick) => throw new NotImplementedException();

    public void OnDisconnect() => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
