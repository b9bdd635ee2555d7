namespace Vorn.Tiel.Server;

using System;
using System.Net.WebSockets;
using System.Text;
using System.Threading.Tasks;
using Vorn.CommonData.Json;

public abstract partial class ServerTest
{
    /// <summary>A client of the chat, as Socket.IO writes.</summary>
    private protected sealed class Chat : IDisposable
    {
        private readonly ClientWebSocket socket = new();

        public static string GetAddress(GameServer server) => $"ws{server.Address[4..]}socket.io/?EIO=4&transport=websocket";

        public static async Task<Chat> Join(GameServer server, string token)
        {
            var chat = new Chat();
            await chat.socket.ConnectAsync(new Uri(GetAddress(server)), default);
            Assert.StartsWith("0{", await chat.Read());
            await chat.Write($"40{ChatServer.Namespace},");
            Assert.StartsWith($"40{ChatServer.Namespace},{{", await chat.Read());
            await chat.Say("login", new JsonData { ["session_token"] = token, ["init_room"] = "" });
            return chat;
        }

        public Task Say(string type, JsonData about)
        {
            var packet = new JsonData { ["type"] = type, ["data"] = about }.ToJson();
            return Write($"42{ChatServer.Namespace},{new JsonData { "c_net_event", packet }.ToJson()}");
        }

        /// <summary>Waits for a message of a type, past others.</summary>
        public async Task<JsonData> Expect(string type)
        {
            while (true)
            {
                var text = await Read();
                var packet = VornJsonMapper.ToObject(VornJsonMapper.ToObject(text[(text.IndexOf(',') + 1)..])![1]!.GetString())!;
                if (packet["type"]!.GetString() == type)
                    return packet["data"]!;
            }
        }

        public void Dispose() => socket.Dispose();

        private Task Write(string text) => socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default);

        private async Task<string> Read()
        {
            var buffer = new byte[65536];
            var message = await socket.ReceiveAsync(buffer, default);
            return Encoding.UTF8.GetString(buffer, 0, message.Count);
        }
    }
}
