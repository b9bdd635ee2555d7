namespace Vorn.Tiel.Model;

using System;
using System.Threading;
using System.Threading.Tasks;
using SocketIOClient;
using SocketIOClient.Transport;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

/// <summary>One connection to the chat, which comes back by itself a few times. It says everything on the thread that made it.</summary>
internal sealed class ChatLine : IDisposable
{
    private const int ReconnectionAttempts = 5;

    /// <summary>So long the client may take to notice that it shall not come back. It ends the game if it finds itself disposed.</summary>
    private static readonly TimeSpan LongestSurprise = TimeSpan.FromSeconds(2);

    /// <summary>The channels on which the server speaks.</summary>
    private static readonly string[] Channels =
    [
        "s_net_event",
        "s_chat_event",
        "s_notice_event",
        "s_sync_event",
        "s_logic_event",
        "s_client_event",
    ];

    private readonly SchedulerEx.IgnoreTimeScaleMainThreadScheduler mainThread = SchedulerEx.MainThreadIgnoreTimeScale;
    private readonly TaskCompletionSource closed = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly SocketIO socket;
    private volatile bool isDisposed;

    public ChatLine(string address)
    {
        socket = new SocketIO(
            address,
            new SocketIOOptions
            {
                Transport = TransportProtocol.WebSocket,
                AutoUpgrade = false,
                ReconnectionAttempts = ReconnectionAttempts,
            }
        );
        socket.OnConnected += (_, _) => Post(() => Connected?.Invoke());
        socket.OnReconnectError += (_, e) =>
        {
            if (!isDisposed) // a try that was under way then may fail later
                Log.Warning($"The chat doesn't answer: {e.Message}");
        };
        socket.OnReconnectFailed += (_, _) => closed.TrySetResult();
        socket.OnDisconnected += (_, reason) =>
        {
            Post(() => Disconnected?.Invoke());

            // The client doesn't come back by itself to a server that has sent it away.
            if (reason == DisconnectReason.IOServerDisconnect)
                closed.TrySetResult();
        };
        foreach (var channel in Channels)
            socket.On(
                channel,
                response =>
                {
                    if (response.Count > 0 && response.GetValue<string>() is { } text)
                        Post(() => Take(channel, text));
                }
            );
    }

    /// <summary>The server listens, and wants to know who this is.</summary>
    public event Action? Connected;

    public event Action? Disconnected;

    /// <summary>A channel, and the text that came on it.</summary>
    public event Action<string, string>? Received;

    /// <summary>Ends when the connection is lost for good.</summary>
    public async Task Run(CancellationToken token)
    {
        try
        {
            await socket.ConnectAsync();
        }
        catch (Exception) when (isDisposed)
        {
            return;
        }

        await closed.Task.WaitAsync(token);
    }

    /// <param name="isSecret">Whether the log must not show it.</param>
    public void Send(string channel, string type, JsonData data, bool isSecret = false)
    {
        var text = new JsonData { ["type"] = type, ["data"] = data }.ToJson();
        Log.Info($"<color=green><b>socket send:</b></color> {channel} - {(isSecret ? type : text)}");
        socket.EmitAsync(channel, text).FireAndForget();
    }

    public void Dispose()
    {
        if (isDisposed)
            return;

        isDisposed = true;
        socket.Options.Reconnection = false; // the server may have left just now
        closed.TrySetResult();
        Close().FireAndForget();
    }

    private void Take(string channel, string text)
    {
        Log.Info($"<color=green><b>socket recv:</b></color> {channel} - {text}");
        Received?.Invoke(channel, text);
    }

    /// <summary>Disposing alone would leave the connection open.</summary>
    private async Task Close()
    {
        try
        {
            await socket.DisconnectAsync();
            await Task.Delay(LongestSurprise);
            await socket.DisconnectAsync(); // it may have been on its way back
        }
        finally
        {
            socket.Dispose();
        }
    }

    private void Post(Action action) =>
        mainThread.Schedule(
            TimeSpan.Zero,
            () =>
            {
                if (!isDisposed)
                    action();
            }
        );
}
