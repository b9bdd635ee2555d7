namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.AI;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>What the player asks of the battle.</summary>
public sealed partial class HRGame : IPlayerCommand
{
    // Each request is one message, filled anew for every send.
    private readonly RequestCardAction rqCardAction = new();
    private readonly RequestCardSkill rqCardSkill = new();
    private readonly RequestChangeFastMode rqChangeFastMode = new();
    private readonly RequestPowerUp rqPowerUp = new();
    private readonly ReportClientReady rqReportClientReady = new();
    private readonly RequestSendDialog rqSendDialog = new();
    private readonly RequestSendEmoticon rqSendEmoticon = new();
    private readonly RequestSummonCard rqSummonCard = new();
    private readonly RequestSurrender rqSurrender = new();
    private readonly RequestTowerSkill rqUseTowerSkill = new();
    private readonly RequestUseUsable rqUseUsable = new();

    /// <summary>What hasty players have asked for before the first wave.</summary>
    private readonly Queue<Action> waitingDeeds = new();

    /// <summary>Whether the first wave has begun; what would change the battle is dropped before that.</summary>
    private bool CanRequest => GameData is { Wave: > 0 };

    public void ReportClientReady(int userId)
    {
        // Without a person, this client speaks for the player.
        var packet =
            userId >= 0
                ? new HostPacket(userId, 0, HostMsgType.ReportClientReady, rqReportClientReady.ToByteString())
                : AbstractAi.ToBotPacket(rqReportClientReady, userId, Tick);
        client?.Client.SendPacket(packet);
    }

    public void WhenTaken(Action deed)
    {
        waitingDeeds.Enqueue(deed);
        DoWaitingDeeds();
    }

    public void RequestSummonCard()
    {
        if (CanRequest)
            Send(rqSummonCard);
    }

    public void RequestPowerUp(int cardId)
    {
        if (!CanRequest)
            return;

        rqPowerUp.IdCard = cardId;
        Send(rqPowerUp);
    }

    public void RequestCardAction(int source, int target)
    {
        if (!CanRequest)
            return;

        (rqCardAction.Source, rqCardAction.Target) = (source, target);
        Send(rqCardAction);
    }

    public bool RequestSendEmotion(int emotionId)
    {
        rqSendEmoticon.IdEmote = emotionId;
        return IsConnected && Send(rqSendEmoticon);
    }

    public bool RequestSendDialog(int dialogId)
    {
        rqSendDialog.IdDialog = dialogId;
        return IsConnected && Send(rqSendDialog);
    }

    public void RequestUseTowerSkill(int arg)
    {
        if (!CanRequest)
            return;

        rqUseTowerSkill.Arg1 = arg;
        Send(rqUseTowerSkill);
    }

    public bool IsLocalPlayer(int userId) => userId == PlayerUserId && !replay;

    public void RequestSurrender()
    {
        if (CanRequest)
            Send(rqSurrender);
    }

    public void RequestUseUsable(int usableIndex, int sn, int arg1, int arg2)
    {
        if (!CanRequest)
            return;

        (rqUseUsable.UsableIndex, rqUseUsable.Sn, rqUseUsable.Arg1, rqUseUsable.Arg2) = (usableIndex, sn, arg1, arg2);
        Send(rqUseUsable);
    }

    public void RequestCardSkill(int cardId, int toggle, int targetCellIndex)
    {
        if (!CanRequest)
            return;

        (rqCardSkill.IdCard, rqCardSkill.Toggle, rqCardSkill.TargetCellIndex) = (cardId, toggle, targetCellIndex);
        Send(rqCardSkill);
    }

    public void RequestChangeFastMode(int fastMode)
    {
        rqChangeFastMode.FastMode = fastMode;
        Send(rqChangeFastMode);
    }

    private void DoWaitingDeeds()
    {
        while (CanRequest && waitingDeeds.TryDequeue(out var deed))
            deed();
    }

    /// <returns>Whether there was a battle to send it to.</returns>
    private bool Send(IMessage message)
    {
        client?.Client.SendPacket(SyncDataUtils.TypeToEnum(message), message.ToByteString());
        return client != null;
    }
}
