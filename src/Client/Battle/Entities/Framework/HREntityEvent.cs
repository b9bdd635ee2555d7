namespace Vorn.Tiel.HostRender.Entity;

/// <summary>Something that an entity has planned for a tick of its time line.</summary>
public interface IHREntityEvent
{
    int Tick { get; }

    EntityEventType EventType { get; }
}

/// <summary>A controller that hears of what its entity's time line has due.</summary>
public interface ITimeLineReceiver
{
    void OnTimerLineEvent(IHREntityEvent entityEvent);
}

/// <inheritdoc cref="IHREntityEvent"/>
public class HREntityEvent : IHREntityEvent
{
    public int Tick { get; set; }

    public virtual EntityEventType EventType { get; set; }
}

/// <summary>A planned event with what it needs to happen; <see cref="EntityEventType"/> says what the parameters mean.</summary>
public class HREntityEventParam<T1> : HREntityEvent
{
    public T1 Param1 { get; set; } = default!;
}

/// <inheritdoc cref="HREntityEventParam{T1}"/>
public class HREntityEventParam<T1, T2> : HREntityEventParam<T1>
{
    public T2 Param2 { get; set; } = default!;
}

/// <inheritdoc cref="HREntityEventParam{T1}"/>
public class HREntityEventParam<T1, T2, T3> : HREntityEventParam<T1, T2>
{
    public T3 Param3 { get; set; } = default!;
}

/// <inheritdoc cref="HREntityEventParam{T1}"/>
public class HREntityEventParam<T1, T2, T3, T4> : HREntityEventParam<T1, T2, T3>
{
    public T4 Param4 { get; set; } = default!;
}
