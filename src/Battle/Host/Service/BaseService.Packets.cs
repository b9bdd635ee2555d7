namespace Vorn.Tiel.Host.Service;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;

/// <summary>What clients ask: some of it the service answers itself, the rest goes to the host.</summary>
public abstract partial class BaseService
{
    /// <summary>Between two cheers, and between two emoticons, of one observer.</summary>
    public const int ObserverActionCooltimeSec = 3;

    /// <summary>A request in more envelopes than this was made to do harm.</summary>
    private const int MaxBotEnvelopes = 4;

    /// <summary>Whoever is further away than this gets no more allowance for it.</summary>
    private const int MaxDelayTick = 1000;

    private readonly Dictionary<int, long> observerLastCheeringTime = [];
    private readonly Dictionary<int, long> observerLastEmoticonTime = [];

    /// <summary>None for a packet that is no request.</summary>
    public static RequestMessage? ToRequestMessage(HostPacket packet, int currentTick, int senderDelay)
    {
        try
        {
            return SyncDataUtils.Create(packet.Type, packet.Data) is { } message
                ? new RequestMessage(packet.SenderId, currentTick, senderDelay, packet.Type, message)
                : null;
        }
        catch (InvalidProtocolBufferException)
        {
            return null;
        }
    }

    protected virtual void ProcessPacket(int currentTick)
    {
        foreach (var client in clients.Values)
        {
            while (client.PopPacket() is { } packet)
            {
                var delay = GetDelay(currentTick, packet.SentTick);
                // A client speaks for itself and for bots, whose ids are negative.
                var allowed = packet.SenderId == client.IdUser || packet.SenderId < 1;
                if (!allowed || ToRequestMessage(packet, currentTick, delay) is not { } request)
                    HostLogger.Log(LogLevel.Error, $"Invalid packet (sender: {packet.SenderId}, type: {packet.Type})");
                else if (!ProcessExtraMessage(request))
                    Host.PushRequest(request);
            }
        }
    }

    /// <summary>How many ticks a packet was on its way. When it was sent, only its sender says.</summary>
    private static int GetDelay(int currentTick, int sentTick) =>
        (int)Math.Clamp((long)currentTick - sentTick - GameData.StepTick, 0, MaxDelayTick);

    /// <returns>Whether the service took it; the host gets the others.</returns>
    private bool ProcessExtraMessage(RequestMessage request)
    {
        var playing = !Host.GetGameRule().IsEnded;
        switch (request.Message)
        {
            case BotRequestMessage:
                ProcessBotRequest(request);
                return true;
            case ReportClientReady:
                if (waitingIdUsers.Remove(request.SenderId) && waitingIdUsers.Count == 0)
                    StartPlaying();
                return true;
            case RequestHostChangeSpeed or RequestHostPause or RequestHostResume:
                ProcessServiceControl(request);
                return true;
            case RequestSendCheering cheering:
                if (!IsPlayer(request.SenderId) && MayAct(observerLastCheeringTime, request.SenderId))
                    Host.SendCheering(request.SenderId, cheering);
                return true;
            case RequestSendDialog dialog when !playing:
                Host.SendDialog(request.SenderId, dialog);
                return true;
            case RequestSendEmoticon emoticon when !playing || !IsPlayer(request.SenderId):
                if (IsPlayer(request.SenderId) || MayAct(observerLastEmoticonTime, request.SenderId))
                    Host.SendEmoticon(request.SenderId, emoticon);
                return true;
            default:
                return false;
        }
    }

    private bool MayAct(Dictionary<int, long> lastTimes, int idUser)
    {
        if (lastTimes.TryGetValue(idUser, out var last) && time.GetElapsedTime(last).TotalSeconds < ObserverActionCooltimeSec)
        {
            HostLogger.Log(LogLevel.Info, "관전자 액션 쿨타임");
            return false;
        }

        lastTimes[idUser] = time.GetTimestamp();
        return true;
    }

    /// <summary>A client speaks for its own bot, or for one without a person.</summary>
    private void ProcessBotRequest(RequestMessage request)
    {
        for (var envelopes = 0; request.Message is BotRequestMessage bot; envelopes++)
        {
            var type = (HostMsgType)bot.RequestType;
            if (envelopes == MaxBotEnvelopes || request.SenderId != bot.IdUser && bot.IdUser >= 1)
            {
                HostLogger.LogError(
                    LogLevel.Error,
                    -75250,
                    $"봇 요청 권한이 없음 (service_id: {ServiceId}, sender: {request.SenderId}, id_user: {bot.IdUser}, msg_type: {type})"
                );
                return;
            }

            var packet = new HostPacket(bot.IdUser, 0, type, bot.RequestMessage);
            if (ToRequestMessage(packet, request.RecvTick, request.SenderDelay) is not { } inner)
            {
                HostLogger.Log(LogLevel.Error, $"Invalid packet (sender: {bot.IdUser}, type: {type})");
                return;
            }

            request = inner;
        }

        if (!ProcessExtraMessage(request))
            Host.PushRequest(request);
    }
}
