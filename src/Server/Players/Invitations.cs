namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;

/// <summary>Players who came because another one invited them. Both win something when the new one gets far.</summary>
internal sealed class Invitations(GameServer server, Player player)
{
    private const string List = "list_inv_entry";
    private const int WelcomeLetter = 1;

    private TableMap Tables => server.Content.Map;

    public int Count => player.Records.GetList(List).Count;

    public JsonData? Find(int idEntry) => player.Records.Find(List, entry => entry.GetInt("entry_id_user") == idEntry);

    /// <returns>Not if the player has a host, or is theirs.</returns>
    public bool SetHost(Player host)
    {
        if (player.Records["user.host_id_user"] > 0 || host == player || host.Records["user.host_id_user"] == player.Id)
            return false;

        player.Records["user.host_id_user"] = host.Id;
        host.Records.Put(List, Describe(host, player, 0));
        return true;
    }

    /// <summary>Brings the list of those whom the player invited up to date, and sends the player what they have won as an invited one.</summary>
    public void Refresh()
    {
        foreach (var entry in player.Records.GetList(List))
            if (server.Players.Find(entry.GetInt("entry_id_user")) is { } invited && entry.GetInt("entry_id_band") != GetBand(invited))
                player.Records.Put(List, Describe(player, invited, entry.GetInt("reward_id_band")));

        if (player.Records["user.host_id_user"] == 0 || GetBand(player) is var band && band <= player.Notes["invited.band"])
            return;

        foreach (var row in Tables.inv_entry_reward.Where(row => row.id_band > player.Notes["invited.band"] && row.id_band <= band))
            server.Post.Send(
                player,
                WelcomeLetter,
                new JsonData
                {
                    new JsonData { ["id_item"] = row.id_item, ["cnt"] = row.cnt },
                }
            );
        player.Notes["invited.band"] = band;
    }

    /// <summary>Takes what the host wins when an invited player reaches a band; in the order of the bands.</summary>
    public tc_inv_entry_reward? TakeHostReward(int idEntry, int idBand)
    {
        if (Find(idEntry) is not { } entry)
            return null;

        var next = Tables
            .inv_entry_reward.Where(row => row.host_id_item > 0 && row.id_band > entry.GetInt("reward_id_band"))
            .MinBy(row => row.id_band);
        if (next?.id_band != idBand || idBand > entry.GetInt("entry_id_band"))
            return null;

        player.Records.Put(List, Describe(player, server.GetPlayer(idEntry), idBand));
        return next;
    }

    /// <summary>The farthest that somebody ever was.</summary>
    private int GetBand(Player other) =>
        Tables.band.Where(row => row.crown <= other.Records["user_record.crown_highest"]).MaxBy(row => row.crown)?.id_band ?? 0;

    private JsonData Describe(Player host, Player invited, int idRewardBand) =>
        new()
        {
            ["id_user"] = host.Id,
            ["entry_id_user"] = invited.Id,
            ["entry_id_band"] = GetBand(invited),
            ["reward_id_band"] = idRewardBand,
        };
}
