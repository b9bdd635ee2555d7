namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections;
using global::System.Collections.Generic;
using Google.Protobuf;
using R3;

/// <summary>The controllers of one entity. All that the entity goes through reaches them in the order in which they were added.</summary>
internal sealed class ControllerList(IHREntity entity) : IReadOnlyList<IHRController>
{
    private readonly List<IHRController> controllers = [];

    public int Count => controllers.Count;

    public IHRController this[int index] => controllers[index];

    public void Add(IHRController controller) => controllers.Add(controller);

    /// <summary>Gives the entity a time line. What is due goes to the handler for as long as the entity exists.</summary>
    public void AddTimeLine(Action<IHREntityEvent> onDue)
    {
        var timeLine = new HRTimeLineController(entity);
        controllers.Add(timeLine);
        entity.AddToOnDestroy(timeLine.OnEvent.Subscribe(onDue));
    }

    public void AddSyncValues() => controllers.Add(new HRSyncValueController(entity));

    public T? Get<T>()
        where T : class
    {
        foreach (var controller in controllers)
            if (controller is T found)
                return found;

        return null;
    }

    public void Begin()
    {
        for (var i = 0; i < controllers.Count; i++)
            controllers[i].Begin();
    }

    public void Tick(int tick)
    {
        for (var i = 0; i < controllers.Count; i++)
            controllers[i].OnTick(tick, entity);
    }

    public void End()
    {
        for (var i = 0; i < controllers.Count; i++)
            controllers[i].End();
    }

    public void OnEvent(IHREvent hrEvent)
    {
        for (var i = 0; i < controllers.Count; i++)
            controllers[i].OnEvent(hrEvent);
    }

    public void OnMessageEvent(IMessage message)
    {
        for (var i = 0; i < controllers.Count; i++)
            controllers[i].OnMessageEvent(message);
    }

    public void OnTimeLineEvent(IHREntityEvent entityEvent)
    {
        for (var i = 0; i < controllers.Count; i++)
            (controllers[i] as ITimeLineReceiver)?.OnTimerLineEvent(entityEvent);
    }

    public void Dispose()
    {
        for (var i = 0; i < controllers.Count; i++)
            controllers[i].Dispose();
    }

    public IEnumerator<IHRController> GetEnumerator() => controllers.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
