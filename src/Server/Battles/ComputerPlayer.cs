namespace Vorn.Tiel.Server;

using System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.AI;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Takes part in a battle in place of a person. It knows no more than a client.</summary>
internal sealed class ComputerPlayer
{
    /// <summary>Nobody answers a greeting at once, nor each of many.</summary>
    private const int AnswerDelay = 1500;
    private const int AnswerInterval = 8000;

    /// <summary>The emoticons that everybody has.</summary>
    private const int Emoticons = 4;

    private readonly BattlePlayer player;
    private readonly Client client;
    private Bot? bot;

    /// <summary>When the last greeting was answered, or will be.</summary>
    private int answerTick = -AnswerInterval;
    private bool isGreeted;

    public ComputerPlayer(BattlePlayer player, TimeProvider time)
    {
        (this.player, client) = (player, new Client(player.Id, time));
        client.OnRecvPacket += Hear;
    }

    /// <summary>The battle's end of the line.</summary>
    public RemoteClient CreateRemoteClient() => client.CreateRemoteClientForLocalHost();

    /// <summary>To be called after each step of the battle.</summary>
    public void Play(int currentTick)
    {
        client.Process(currentTick);
        if (client.GetGameData() is null)
            return;

        if (bot is null)
        {
            bot = new Bot(client, player.Id, player.AiName, Bot.DefaultAiTick, Bot.DefaultAiActionTick, 0);
            bot.GetAi().SetPowerUpLimit(player.PowerUpLimit);
            client.SendPacket(HostMsgType.ReportClientReady, new ReportClientReady().ToByteString());
        }

        if (client.GetGameData()!.Wave < 1) // before that, nobody else can do anything either
            return;

        bot.Update();
        if (isGreeted && currentTick >= answerTick)
            Greet();
    }

    private void Hear(HostPacket packet)
    {
        var speaker = packet.Type switch
        {
            HostMsgType.EventSendEmoticon => EventSendEmoticon.Parser.ParseFrom(packet.Data).IdUser,
            HostMsgType.EventSendDialog => EventSendDialog.Parser.ParseFrom(packet.Data).IdUser,
            _ => player.Id,
        };
        if (speaker != player.Id && !isGreeted && client.LastLogicTick >= answerTick + AnswerInterval)
            (isGreeted, answerTick) = (true, client.LastLogicTick + AnswerDelay);
    }

    private void Greet()
    {
        isGreeted = false;
        var emoticon = new RequestSendEmoticon { IdEmote = 1 + (player.Id + answerTick) % Emoticons };
        client.SendPacket(HostMsgType.RequestSendEmoticon, emoticon.ToByteString());
    }
}
