namespace Vorn.Tiel.Server;

using System.Globalization;
using Vorn.CommonData.Json;

/// <summary>All clans.</summary>
internal sealed class ClanStore(DataFolder data) : Store<Clan>(data, "clans")
{
    public Clan Create(int now)
    {
        var clan = Add(id => new Clan(id, new JsonData(JsonType.Object)));
        clan.Records["clan.id_clan"] = clan.Id;
        clan.Records.Set("clan.tag", clan.Id.ToString("X6", CultureInfo.InvariantCulture));
        clan.Records["clan.clan_level"] = 1;
        clan.Records["clan.create_time_u"] = now;
        return clan;
    }

    protected override Clan Read(JsonData file) => new(file["clan"]!.GetInt("id_clan"), file);
}
