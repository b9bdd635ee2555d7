namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <summary>Players who came because another one invited them. Both win something when the new one gets far.</summary>
internal sealed class Invitations(GameServer server, Player player)
{
    private const int ArenaLetter = 7;

    private TableMap Tables => server.Content.Map;

    public int Count => player.Invited.Count;

    public InvitedRecord? Find(int idEntry) => player.Invited.FirstOrDefault(entry => entry.EntryUserId == idEntry);

    /// <returns>Not if the player has a host, or is theirs.</returns>
    public bool SetHost(Player host)
    {
        if (player.User.HostUserId > 0 || host == player || host.User.HostUserId == player.Id)
            return false;

        player.User.HostUserId = host.Id;
        return true;
    }

    /// <summary>The host hears of a player who has played a battle here: only to log in takes a program no time at all.</summary>
    public void Arrive()
    {
        if (server.Players.Find(player.User.HostUserId) is { } host && new Invitations(server, host).Find(player.Id) is null)
            Tell(host, 0);
    }

    /// <summary>Brings the list of those whom the player invited up to date, and what the player has won as an invited one.</summary>
    public void Refresh()
    {
        foreach (var entry in player.Invited)
            if (server.Players.Find(entry.EntryUserId) is { } invited && entry.EntryBandId != GetBand(invited))
                player.Invited.Put(Describe(player, invited, entry.RewardBandId));
        Advance();
    }

    /// <summary>Sends an invited player what they have won on their way up, and shows their host how far they are.</summary>
    public void Advance()
    {
        if (player.User.HostUserId == 0 || GetBand(player) is var band && band <= player.Notes.InvitedBand)
            return;

        foreach (var row in Tables.inv_entry_reward.Where(row => row.id_band > player.Notes.InvitedBand && row.id_band <= band))
            server.Post.Send(player, ArenaLetter, [new ObtainedRecord { ItemId = row.id_item, Count = row.cnt }]);
        player.Notes.InvitedBand = band;
        if (server.Players.Find(player.User.HostUserId) is { } host && new Invitations(server, host).Find(player.Id) is { } entry)
            Tell(host, entry.RewardBandId);
    }

    /// <summary>Takes what the host wins when an invited player reaches a band; in the order of the bands.</summary>
    public tc_inv_entry_reward? TakeHostReward(int idEntry, int idBand)
    {
        if (Find(idEntry) is not { } entry)
            return null;

        var next = Tables.inv_entry_reward.Where(row => row.host_id_item > 0 && row.id_band > entry.RewardBandId).MinBy(row => row.id_band);
        if (next?.id_band != idBand || idBand > entry.EntryBandId)
            return null;

        player.Invited.Put(Describe(player, server.GetPlayer(idEntry), idBand));
        return next;
    }

    /// <summary>The farthest that somebody ever was.</summary>
    private int GetBand(Player other) => Tables.band.FindBand(other.Best.CrownHighest)?.id_band ?? 0;

    private void Tell(Player host, int idRewardBand)
    {
        var entry = Describe(host, player, idRewardBand);
        host.Invited.Put(entry);
        server.TellEntry(host.Id, "list_inv_entry", "@insert", entry);
    }

    private InvitedRecord Describe(Player host, Player invited, int idRewardBand) =>
        new()
        {
            UserId = host.Id,
            EntryUserId = invited.Id,
            EntryBandId = GetBand(invited),
            RewardBandId = idRewardBand,
        };
}
