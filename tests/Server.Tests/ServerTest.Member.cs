namespace Vorn.Tiel.Server;

using System;
using System.IO;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

public abstract partial class ServerTest
{
    /// <summary>A client without windows.</summary>
    private protected sealed class Member : IDisposable
    {
        private readonly ServerTest test;
        private int serialNumber;

        public Member(ServerTest test, string name)
        {
            this.test = test;
            var folder = Directory.CreateDirectory(Path.Join(test.Folder, $"client {name}")).FullName;
            Records = new ServerResponseMap(new RecordCache(folder, "0123456789abcdef"));
            test.clients.Add(this);
            var login = test.Ask("login", $$"""{"id_platform":80,"id_platform_account":"{{name}} of these tests"}""")["extra_data"]!;
            (Token, Id) = (login["session_token"]!.GetString(), login.GetInt("id_user"));
            Do("user/getInfo");
        }

        public int Id { get; }

        public string Token { get; }

        public ServerResponseMap Records { get; }

        public GameServer Server => test.Server;

        public ClanInfo Clan => Records.Get<RMClan>().Data;

        public JsonData Do(string path, string body = "{}")
        {
            var answer = test.Ask(path, body, Token, ++serialNumber);
            if (answer.GetInt("code") == 0)
                Records.UpdateFromJson(answer["data"]);
            return answer;
        }

        public void Dispose() => Records.Dispose();

        public void Change(Action<Player> change) =>
            test.Server.Do(() =>
            {
                change(test.Server.GetPlayer(Id));
                return 0;
            });
    }
}
