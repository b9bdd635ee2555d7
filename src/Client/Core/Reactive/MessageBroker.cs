namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using R3;

/// <summary>Carries messages between parts that don't know each other, by the type of the message.</summary>
/// <remarks>
/// Subscribers are called at once, in the order of their subscription: some prepare what later ones need.
/// </remarks>
public sealed class MessageBroker
{
    private readonly Dictionary<Type, object> channels = [];

    /// <summary>The one for the whole application. Each thread with a stage has its own.</summary>
    [field: ThreadStatic]
    public static MessageBroker Default => field ??= new MessageBroker();

    public void Publish<T>(T message) => GetChannel<T>().Publish(message);

    public Observable<T> Receive<T>() => GetChannel<T>();

    private Channel<T> GetChannel<T>()
    {
        if (!channels.TryGetValue(typeof(T), out var channel))
            channels.Add(typeof(T), channel = new Channel<T>());

        return (Channel<T>)channel;
    }

    /// <summary>A subject would give the place of one who left to the next who comes.</summary>
    private sealed class Channel<T> : Observable<T>
    {
        private readonly List<Observer<T>> observers = [];

        public void Publish(T message)
        {
            foreach (var observer in observers.ToArray())
                observer.OnNext(message);
        }

        protected override IDisposable SubscribeCore(Observer<T> observer)
        {
            observers.Add(observer);
            return Disposable.Create(() => observers.Remove(observer));
        }
    }
}
