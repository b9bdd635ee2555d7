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
    public void Send(Player to, int idTemplate, IEnumerable<ObtainedRecord> items) =>
        Send(to, Begin(++to.Notes.LastMailId, idTemplate, items));

    /// <summary>
    /// Sends things, a letter for each kind. Whoever hasn't taken what came in the last one finds more in it: letters don't pile up.
    /// </summary>
    public void Leave(Player to, int idTemplate, IEnumerable<(int IdItem, int Count)> items)
    {
        foreach (var kind in items.Where(static item => item is { IdItem: > 0, Count: > 0 }).GroupBy(static item => item.IdItem))
        {
            var (held, item) = (to.Mails.FirstOrDefault(IsSame), new ObtainedRecord { ItemId = kind.Key });
            item.Count = kind.Sum(static item => item.Count) + (held is null ? 0 : Read(held)!.Count);
            if (held is null)
                Send(to, idTemplate, [item]);
            else
                Send(to, Begin(held.MailId, idTemplate, [item]));

            bool IsSame(MailRecord letter) => letter.TemplateMailId == idTemplate && !letter.Received && Read(letter)?.ItemId == kind.Key;
        }
    }

    /// <summary>What waits in a letter stays: it only ends once it is empty, and is thrown away then.</summary>
    public void TidyUp(Player of)
    {
        var now = server.GetTime();
        foreach (var letter in of.Mails.Where(letter => letter.ExpireTimeU < now + Calendar.Day))
            if (!letter.Received && Read(letter) is not null)
                letter.ExpireTimeU = now + KeptSeconds;
            else if (letter.ExpireTimeU < now)
                of.Mails.Drop(letter);
    }

    /// <summary>Sends the own words of a clan's leader.</summary>
    public void Send(Player to, Player from, string title, string text)
    {
        var letter = Begin(++to.Notes.LastMailId, ClanTemplate);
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

    /// <summary>What lies in a letter; none in one of mere words.</summary>
    private static ObtainedRecord? Read(MailRecord letter) =>
        letter.MetaItem.Length > 0 && VornJsonMapper.ToObject(letter.MetaItem) is { Count: > 0 } items
            ? new ObtainedRecord(items[0]!)
            : null;

    private MailRecord Begin(int id, int idTemplate, IEnumerable<ObtainedRecord> items)
    {
        var letter = Begin(id, idTemplate);
        letter.MetaItem = RecordPlace.ToArray(items.Select(item => item.ToJson())).ToJson();
        return letter;
    }

    private MailRecord Begin(int id, int idTemplate) =>
        new()
        {
            MailId = id,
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
