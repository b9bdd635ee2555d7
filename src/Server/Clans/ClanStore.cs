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
        clan.Info.DonatePoint = 0; // founders may still know that of the clan they left
        clan.Info.CreateTimeU = now;
        return clan;
    }

    /// <summary>The clan that a player belongs to. Their files may be of different age, so it counts only if the clan knows them, too.</summary>
    public (Clan Clan, ClanMemberRecord Member)? FindOf(Player player) =>
        Find(player.User.ClanId) is { } clan && clan.FindMember(player.Id) is { } member ? (clan, member) : null;

    /// <summary>Without a name or members, nothing is left of a clan.</summary>
    protected override (Clan? One, FileState State) Read(int id, JsonData? file)
    {
        if (file is null)
            return (null, FileState.Lost);

        var clan = new Clan(id, file);
        var isSound = clan.Mend() && clan.Info.ClanId == id;
        if (clan.Name.Length == 0 || !clan.Members.Exists)
            return (null, FileState.Lost);

        if (!isSound)
            clan.Info.ClanId = id;
        return (clan, isSound ? FileState.Whole : FileState.Damaged);
    }
}
