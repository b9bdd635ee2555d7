namespace Vorn.Tiel.ApiServerResponseMap;

using System;
using System.Collections.Generic;
using R3;
using Vorn.CommonData.Json;

public enum EVBoxState
{
    None = 0,
    Empty = 1,
    Lock = 2,
    Unlocking = 3,
    Unlocked = 4,
}

/// <summary>A place for a victory box, as others read it.</summary>
public interface IVBoxModel
{
    /// <summary>1 to 4.</summary>
    int Slot { get; }

    /// <summary>The box's item; 0 for an empty place.</summary>
    ReadOnlyReactiveProperty<int> Id { get; }

    ReadOnlyReactiveProperty<int> ArenaRewardId { get; }

    ReadOnlyReactiveProperty<bool> Unlocked { get; }

    ReadOnlyReactiveProperty<EVBoxState> BoxState { get; }
}

public sealed partial class RMVBox
{
    private readonly VBoxModel[] boxes = [new(1), new(2), new(3), new(4)];

    public IVBoxModel GetVBoxModel(int slotId) => boxes[slotId - 1];

    public IReadOnlyList<IVBoxModel> GetVBoxModels() => boxes;

    /// <summary>Whether the next victory brings no box.</summary>
    public bool IsFull() => Array.TrueForAll(boxes, box => box.Id.CurrentValue != 0);

    partial void DisposeMore()
    {
        foreach (var box in boxes)
            box.Dispose();
    }

    partial void ForgetMore()
    {
        foreach (var box in boxes)
            box.Forget();
    }

    private partial void ReadBoxes(JsonData json)
    {
        foreach (var box in boxes)
            box.UpdateFromJson(json);
    }
}

/// <inheritdoc cref="IVBoxModel"/>
public sealed partial class VBoxModel(int slot) : IVBoxModel
{
    public int Slot => slot;

    private partial void ReadBoxState(JsonData json) =>
        boxState.Value =
            Slot == UnlockingSlot ? EVBoxState.Unlocking
            : Id.CurrentValue == 0 ? EVBoxState.Empty
            : Unlocked.CurrentValue ? EVBoxState.Unlocked
            : EVBoxState.Lock;
}
