namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Sockets;

/// <summary>A player's connection to a battle, from the first greeting on.</summary>
internal sealed class BattleSession(FrameLink link, BattleServer server) : IFrameSession
{
    private HostedBattle? battle;
    private Line? line;

    /// <summary>The lobby has let them into a battle, so they play.</summary>
    public Caller? Caller => line is null ? null : new Caller(line.IdUser, HasPlayed: true);

    public void Receive(RecvPacket packet)
    {
        switch (packet.Category, packet.MsgType)
        {
            case (CategoryType.Common, (byte)CommonMsgType.Ping):
                link.Send(SendPacket.Create(CommonMsgType.Pong, packet.ReadAllBytes()));
                break;
            case (CategoryType.Login, (byte)LoginMsgType.VersionInfo):
                var isSame = packet.ReadByte() == ProtocolVersion.Number && packet.ReadInt32() == BaseReplayData.HostRevision;
                link.Send(SendPacket.Create(LoginMsgType.VersionValidate, [isSame ? (byte)1 : (byte)0]));
                break;
            case (CategoryType.Login, (byte)LoginMsgType.LoginInfo) when line is null:
                LogIn(packet.ReadInt32(), packet.ReadInt32(), packet.ReadInt32());
                break;
            case (CategoryType.Host, _) when line is not null:
                line.Take((HostMsgType)packet.MsgType, packet.ReadInt32(), packet.ReadAllBytes());
                break;
        }
    }

    public void OnClosed()
    {
        if (line is not null)
            battle!.RemoveClient(line.IdUser, line);
    }

    private void LogIn(int token, int idUser, int idBattle)
    {
        battle = server.Find(idBattle);
        if (battle is null || token == 0 || battle.GetToken(idUser) != token)
        {
            var body = new List<byte>();
            PacketUtils.Write(body, ApiCode.NoSuchBattle);
            PacketUtils.Write(body, "There is no such battle.");
            link.Send(SendPacket.Create(CommonMsgType.ErrorInfo, [.. body]));
            link.Close();
            return;
        }

        if (!server.MayCome(idUser, idBattle))
        {
            link.Close();
            return;
        }

        line = new Line(idUser, link, server.Time, server.ObeysDevelopers && !battle.IsShared);
        battle.AddClient(line, 0);
    }

    /// <summary>The battle's end of the connection.</summary>
    /// <param name="rulesTime">Whether the player may pause the battle and hurry it. Computer players can't keep up with that.</param>
    private sealed class Line(int idUser, FrameLink link, TimeProvider time, bool rulesTime) : RemoteClient(idUser, new(), new())
    {
        /// <summary>Nobody listens any more.</summary>
        private const int MaxWaiting = 500;

        private readonly Allowance requests = new(Limits.BattleRequestsPerSecond, time);
        private readonly Allowance greetings = new(Limits.GreetingsPerSecond, time);

        public override void PushPacket(HostPacket packet) => link.Send(SendPacket.Create(packet.Type, packet.SentTick, packet.Data.Span));

        public override void Disconnect() => link.Close();

        public void Take(HostMsgType type, int sentTick, byte[] message)
        {
            if (message.Length > Limits.BattleRequestBytes || !requests.Take() || !MayAsk(type, message))
                return;

            RecvQueue.Enqueue(new HostPacket(IdUser, sentTick, type, UnsafeByteOperations.UnsafeWrap(message)));
            if (RecvQueue.Count > MaxWaiting)
                Disconnect();
        }

        /// <summary>Developers' requests change a battle outside its rules, also when they come in the envelope of a bot.</summary>
        private bool MayAsk(HostMsgType type, byte[] message) =>
            type switch
            {
                >= HostMsgType.RequestCheatCombineProj and <= HostMsgType.RequestCheatWin => false,
                HostMsgType.RequestHostChangeSpeed or HostMsgType.RequestHostPause or HostMsgType.RequestHostResume => rulesTime,
                HostMsgType.RequestSendEmoticon or HostMsgType.RequestSendDialog => greetings.Take(),
                HostMsgType.BotRequestMessage => (HostMsgType)BotRequestMessage.Parser.ParseFrom(message).RequestType is var inner
                    && inner != HostMsgType.BotRequestMessage
                    && MayAsk(inner, []),
                _ => true,
            };
    }
}
