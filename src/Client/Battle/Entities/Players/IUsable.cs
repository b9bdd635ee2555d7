namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Host.Enum;

/// <summary>An item that a player can use in the battle.</summary>
public interface IUsable
{
    ReadOnlyReactiveProperty<int> UsableId { get; }
    ReadOnlyReactiveProperty<int> Stack { get; }

    /// <summary>The tick until which items of this kind are locked.</summary>
    ReadOnlyReactiveProperty<int> LockTick { get; }

    /// <summary>Ticks for which one use locks the kind.</summary>
    ReadOnlyReactiveProperty<int> TypeUsableCoolTime { get; }

    void RequestUseUsable();
}

/// <summary>Remembers what the host answered to uses of items.</summary>
public interface IUsableObserver
{
    /// <summary>Items that were used with success, in the order of their ticks.</summary>
    IEnumerable<int> UsedUsableIds { get; }

    void OnUsableResponse(int tick, int usableId, UsableType usableType, UsableResult usableResult, FactionType faction);
}
