namespace Vorn.Tiel.CommonPacket.Utils;

using System;
using System.Collections.Concurrent;
using System.Linq;
using System.Threading;
using Google.Protobuf;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.CommonPacket.PacketData.Utils;

/// <summary>Takes the answer to a request. A failure is a <see cref="PacketFailInfo"/> with a negative code.</summary>
public delegate void ActHandler(PacketDataType type, IMessage? data);

/// <summary>Brings answers to the requests whose token they carry. Each request hears exactly once, on whatever thread tells.</summary>
/// <param name="singleActionMode">Whether there should be one request at a time.</param>
/// <param name="time">The clock.</param>
public sealed class ActManager(bool singleActionMode, TimeProvider? time = null) : IDisposable
{
    /// <summary>In seconds. So long a request may wait.</summary>
    public const int MaxWaitingTime = 30;

    public const int Error_ActManagerCancelled = -75204;

    private readonly TimeProvider time = time ?? WakingTime.Shared;
    private readonly ConcurrentDictionary<int, (ActHandler Handler, long Since)> actHandlers = new();
    private int lastToken;
    private long lastRequestTime;

    /// <summary>Whether an answer should have come long ago.</summary>
    public bool IsOverdue => actHandlers.Values.Any(waiting => IsOver(waiting.Since));

    public int GetNewToken() => Interlocked.Increment(ref lastToken);

    /// <summary>Expects the answer for a token, unless one before it seems to be stuck.</summary>
    public void AddCallback(int act, ActHandler handler)
    {
        if (singleActionMode && !actHandlers.IsEmpty)
        {
            CommonLogger.Log(LogLevel.Error, "ActManager.AddCallback 이전에 등록한 콜백이 완료되지 않았음");
            if (IsOver(lastRequestTime))
            {
                ProcessFailed(handler, -75239, "요청이 중복됨");
                return;
            }
        }

        lastRequestTime = time.GetTimestamp();
        actHandlers.TryAdd(act, (handler, lastRequestTime));
    }

    /// <returns>Whether somebody waited for it and could use it.</returns>
    public bool OnActResponse(int act, PacketDataType type, byte[] data)
    {
        if (!actHandlers.TryRemove(act, out var waiting))
            return false;

        try
        {
            waiting.Handler(type, PacketDataUtils.Create(type, data));
            return true;
        }
        catch (Exception e)
        {
            CommonLogger.LogException(e, $"ActManager Exception:\n{e}", LogLevel.Error);
            return false;
        }
    }

    public static void ProcessFailed(ActHandler? handler, int errorCode, string errorMsg)
    {
        CommonLogger.LogError(LogLevel.Debug, errorCode, $"ActManager process failed. ({errorMsg})");
        handler?.Invoke(PacketDataType.PacketFailInfo, new PacketFailInfo { ErrorCode = errorCode, Message = errorMsg });
    }

    /// <summary>Lets all that wait fail.</summary>
    public void Clear(int errorCode, string errorMsg)
    {
        var failure = new PacketFailInfo { ErrorCode = errorCode, Message = errorMsg };
        foreach (var act in actHandlers.Keys)
        {
            if (!actHandlers.TryRemove(act, out var waiting))
                continue;

            try
            {
                waiting.Handler(PacketDataType.PacketFailInfo, failure);
            }
            catch (Exception e)
            {
                CommonLogger.LogException(e, $"ActManager clear callback 호출 실패.\n{e}", LogLevel.Error);
            }
        }
    }

    public void Dispose() => Clear(-75205, "dispose");

    private bool IsOver(long since) => time.GetElapsedTime(since).TotalSeconds > MaxWaitingTime;
}
