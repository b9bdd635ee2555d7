namespace Vorn.Tiel.Server;

using Vorn.CommonData.Json;

/// <summary>Writes to players. What lies in a letter is theirs when they take it.</summary>
internal sealed class PostOffice(GameServer server)
{
    private const int KeptSeconds = 30 * Calendar.Day;

    /// <summary>Letters of a clan's leader. They name the clan and show its mark.</summary>
    private const int ClanTemplate = 102;

    /// <summary>Sends a letter that the tables have the words for.</summary>
    public void Send(Player to, int idTemplate, JsonData items) =>
        Send(to, new JsonData { ["id_mail_template"] = idTemplate, ["meta_item"] = items.ToJson() });

    /// <summary>Sends the own words of a clan's leader.</summary>
    public void Send(Player to, Player from, string title, string text) =>
        Send(
            to,
            new JsonData
            {
                ["id_user_sender"] = from.Id,
                ["id_mail_template"] = ClanTemplate,
                ["meta"] = new JsonData
                {
                    ["nick"] = from.Nick,
                    ["id_card"] = from.Records["user.id_card"],
                    ["clan_name"] = from.Records.GetText("user.clan_name"),
                    ["clan_mark"] = from.Records["user.clan_mark"],
                },
                ["custom_title"] = title,
                ["custom_text"] = text,
            }
        );

    private void Send(Player to, JsonData written)
    {
        var letter = new JsonData
        {
            ["id_mail"] = ++to.Notes["last.id_mail"],
            ["id_user_sender"] = 0,
            ["recv_type"] = 0,
            ["received"] = 0,
            ["id_mail_template"] = 0,
            ["id_mail_icon"] = 0,
            ["custom_title"] = "",
            ["custom_text"] = "",
            ["create_time_u"] = server.GetTime(),
            ["expire_time_u"] = server.GetTime() + KeptSeconds,
            ["recv_time_u"] = 0,
            ["meta"] = new JsonData(JsonType.Object),
        };
        foreach (var (name, value) in written.Members)
            letter[name] = value;
        to.Records.Put("list_mail", letter);
        server.Afterwards(() => server.Chat.Notify(to.Id, "new_mail"));
    }
}
