namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using Google.Protobuf;

/// <summary>One behaviour of an entity. It begins, ticks and ends with the entity.</summary>
public interface IHRController : IHRBase, IDisposable
{
    /// <summary>The entity, if it is of this kind.</summary>
    T? GetEntity<T>()
        where T : class, IHREntity;

    /// <summary>After the entity's own tick.</summary>
    void OnTick(int tick, IHREntity entity);

    void OnEvent(IHREvent hrEvent);

    void OnMessageEvent(IMessage message);

    /// <summary>The unit has played the effect with which it goes.</summary>
    void OnPlayEndVFX();
}
