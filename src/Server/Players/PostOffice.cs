namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;

/// <summary>Writes to players. What lies in a letter is theirs when they take it.</summary>
internal sealed class PostOffice(GameServer server)
{
    private const int KeptSeconds = 30 * Calendar.Day;

    /// <summary>Letters of a clan's leader. They name the clan and show its mark.</summary>
    private const int ClanTemplate = 102;

    /// <summary>Sends a letter that the tables have the words for.</summary>
    public void Send(Player to, int idTemplate, IEnumerable<ObtainedRecord> items)
    {
        var letter = Begin(to, idTemplate);
        letter.MetaItem = RecordPlace.ToArray(items.Select(item => item.ToJson())).ToJson();
        Send(to, letter);
    }

    /// <summary>Sends the own words of a clan's leader.</summary>
    public void Send(Player to, Player from, string title, string text)
    {
        var letter = Begin(to, ClanTemplate);
        letter.SenderId = from.Id;
        letter.Meta = new JsonData
        {
            ["nick"] = from.Nick,
            ["id_card"] = from.User.FavoriteCardId,
            ["clan_name"] = from.User.ClanName,
            ["clan_mark"] = from.User.ClanMark,
        };
        (letter.CustomTitle, letter.CustomText) = (title, text);
        Send(to, letter);
    }

    private MailRecord Begin(Player to, int idTemplate) =>
        new()
        {
            MailId = ++to.Notes.LastMailId,
            SenderId = 0,
            RecvType = 0,
            Received = false,
            TemplateMailId = idTemplate,
            MailIconId = 0,
            CustomTitle = "",
            CustomText = "",
            CreateTimeU = server.GetTime(),
            ExpireTimeU = server.GetTime() + KeptSeconds,
            ReceiveTimeU = 0,
            Meta = new JsonData(JsonType.Object),
        };

    private void Send(Player to, MailRecord letter)
    {
        to.Mails.Put(letter);
        server.Afterwards(() => server.Chat.Notify(to.Id, "new_mail"));
    }
}
