namespace Vorn.Tiel.Server;

using System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.AI;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Takes part in a battle in place of a person. It knows no more than a client.</summary>
internal sealed class ComputerPlayer(BattlePlayer player, TimeProvider time)
{
    private readonly Client client = new(player.Id, time);
    private Bot? bot;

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

        if (client.GetGameData()!.Wave > 0) // before that, nobody else can do anything either
            bot.Update();
    }
}
