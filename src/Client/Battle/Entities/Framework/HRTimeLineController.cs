namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using R3;

/// <summary>Keeps what an entity has planned until the battle gets there.</summary>
public sealed class HRTimeLineController(IHREntity entity) : HRControllerBase(entity)
{
    /// <summary>By tick; those of one tick in the order in which they were added.</summary>
    private readonly List<IHREntityEvent> events = [];
    private readonly Subject<IHREntityEvent> due = new();

    /// <summary>What is due now.</summary>
    public new Observable<IHREntityEvent> OnEvent => due;

    public void AddEvent(IHREntityEvent entityEvent)
    {
        var at = events.Count;
        while (at > 0 && events[at - 1].Tick > entityEvent.Tick)
            at--;
        events.Insert(at, entityEvent);
    }

    public override void Begin() { }

    /// <summary>What was planned doesn't happen any more.</summary>
    public override void End() => events.Clear();

    public override void OnTick(int tick, IHREntity entity)
    {
        while (events.Count > 0 && events[0].Tick <= tick)
        {
            // It leaves the list first: handlers plan more, or end the entity.
            var next = events[0];
            events.RemoveAt(0);
            due.OnNext(next);
        }
    }
}
