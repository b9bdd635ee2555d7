namespace Vorn.Tiel.Server;

using System.Globalization;
using Vorn.CommonData.Json;

/// <summary>All clans.</summary>
internal sealed class ClanStore(DataFolder data) : Store<Clan>(data, "clans")
{
    public Clan Create(int now)
    {
        var clan = Add(id => new Clan(id, new JsonData(JsonType.Object)));
        clan.Info.ClanId = clan.Id;
        clan.Info.Tag = clan.Id.ToString("X6", CultureInfo.InvariantCulture);
        clan.Info.ClanLevel = 1;
        clan.Info.CreateTimeU = now;
        return clan;
    }

    protected override Clan Read(JsonData file) => new(file["clan"]!.GetInt("id_clan"), file);
}
