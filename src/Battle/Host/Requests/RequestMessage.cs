namespace Vorn.Tiel.Host.Host;

using System.Collections.Concurrent;
using Google.Protobuf;
using Vorn.CommonData.Enum;

/// <summary>What a user asks of the host.</summary>
/// <param name="SenderId">The user.</param>
/// <param name="RecvTick">The service's tick when it came.</param>
/// <param name="SenderDelay">How many ticks it was on its way.</param>
/// <param name="Type">Which message it is.</param>
/// <param name="Message">The parsed message.</param>
public sealed record RequestMessage(int SenderId, int RecvTick, int SenderDelay, HostMsgType Type, IMessage Message);

/// <summary>Requests that wait for the end of a step. Any thread may add some.</summary>
public sealed class RequestQueue
{
    private readonly ConcurrentQueue<RequestMessage> queue = new();

    public void PushMessage(RequestMessage message) => queue.Enqueue(message);

    public RequestMessage? PopMessage() => queue.TryDequeue(out var message) ? message : null;
}
