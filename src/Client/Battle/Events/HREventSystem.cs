namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using Google.Protobuf;
using R3;

/// <summary>
/// Tells the views of one battle what happened, each only the types that it asked for. Listeners may come and go while an
/// event is on its way: who has left hears nothing, who comes waits for the next.
/// </summary>
public sealed class HREventSystem : IDisposable
{
    [ThreadStatic]
    private static HREventSystem? instance;

    /// <summary>Lists are replaced, never changed, so that an event walks those who listened when it was raised.</summary>
    private readonly Dictionary<Type, IHREventListener[]> eventListenerMap = [];

    public HREventSystem() => instance = this;

    /// <summary>The one of the battle that is shown, or none.</summary>
    public static HREventSystem? Instance => instance;

    /// <summary>Who registers twice hears everything twice.</summary>
    public void RegisterEvent(Type eventType, IHREventListener listener) =>
        eventListenerMap[eventType] = [.. eventListenerMap.GetValueOrDefault(eventType, []), listener];

    /// <summary>Takes back one registration.</summary>
    public void UnregisterEvent(Type eventType, IHREventListener listener)
    {
        if (eventListenerMap.TryGetValue(eventType, out var listeners) && Array.IndexOf(listeners, listener) is var at and >= 0)
            eventListenerMap[eventType] = [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    /// <summary>Tells the listener of such events until the result is disposed.</summary>
    public IDisposable Register<T>(IHREventListener listener)
    {
        RegisterEvent(typeof(T), listener);
        return Disposable.Create((Events: this, listener), static told => told.Events.UnregisterEvent(typeof(T), told.listener));
    }

    public void RaiseEvent<T>(T hrEvent)
        where T : IHREvent => Raise(typeof(T), (IHREvent)hrEvent, static (listener, e) => listener.OnEvent(e));

    public void RaiseMessageEvent(IMessage message) =>
        Raise(message.GetType(), message, static (listener, m) => listener.OnMessageEvent(m));

    /// <summary>Forgets all listeners.</summary>
    public void Clear() => eventListenerMap.Clear();

    public void Dispose()
    {
        Clear();
        if (instance == this)
            instance = null;
    }

    private void Raise<T>(Type eventType, T what, Action<IHREventListener, T> tell)
    {
        if (!eventListenerMap.TryGetValue(eventType, out var listeners))
            return;

        foreach (var listener in listeners)
        {
            if (!eventListenerMap.TryGetValue(eventType, out var now))
                return;
            if (now == listeners || Array.IndexOf(now, listener) >= 0)
                tell(listener, what);
        }
    }
}
