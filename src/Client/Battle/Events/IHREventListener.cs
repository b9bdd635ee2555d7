namespace Vorn.Tiel.HostRender.System;

using Google.Protobuf;

/// <summary>Hears of the events for whose types it is registered.</summary>
public interface IHREventListener
{
    void OnEvent(IHREvent hrEvent);

    /// <summary>A message that the host sent to all.</summary>
    void OnMessageEvent(IMessage message);
}
