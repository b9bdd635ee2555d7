namespace Vorn.Tiel.HostRender.Utility;

using global::System.Collections.Generic;
using R3;

public interface ISyncValue
{
    void OnTick(int tick);
}

/// <summary>
/// A value that shows what the player's deed will make of it before the host has said so. The prediction stands until the
/// host's value changes or some time has passed.
/// </summary>
/// <param name="syncDelayTick">How long a prediction may stand against a host that says nothing new.</param>
public sealed class SyncValue<T>(int syncDelayTick) : ISyncValue
{
    private readonly ReactiveProperty<T> clientValue = new(default!);
    private int nextSyncTick;

    /// <summary>What is shown.</summary>
    public T Value => clientValue.Value;

    /// <summary>What the host said last.</summary>
    public T HostValue { get; private set; } = default!;

    public ReadOnlyReactiveProperty<T> ValueAsObservable() => clientValue;

    /// <summary>Shows a prediction.</summary>
    public void SetClientValue(T value, int tick)
    {
        clientValue.Value = value;
        nextSyncTick = tick + syncDelayTick;
    }

    /// <summary>Takes over what the host says. Call it only when that changed: it ends a prediction that differs.</summary>
    public void SetHostValue(T value)
    {
        clientValue.Value = value;
        HostValue = value;
    }

    public void OnTick(int tick)
    {
        if (tick >= nextSyncTick && !EqualityComparer<T>.Default.Equals(Value, HostValue))
            clientValue.Value = HostValue;
    }
}
