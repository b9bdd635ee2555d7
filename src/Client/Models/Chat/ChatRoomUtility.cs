namespace Vorn.Tiel.Model;

using System;
using System.Globalization;

/// <summary>How rooms of the chat are called.</summary>
public static class ChatRoomUtility
{
    private const string ClanRoomPrefix = "clan@ch_";

    /// <summary>The empty text without a clan.</summary>
    public static string GetClanRoomName(int clanId) =>
        clanId < 1 ? "" : string.Create(CultureInfo.InvariantCulture, $"{ClanRoomPrefix}{clanId}");

    public static bool IsClanTypeRoom(string room) => room.StartsWith(ClanRoomPrefix, StringComparison.Ordinal);

    /// <summary>What stands where clan rooms have their clan; 0 if that is no number.</summary>
    public static int ClanIdFromClanRoomName(string room) =>
        room.Length > ClanRoomPrefix.Length
        && int.TryParse(room.AsSpan(ClanRoomPrefix.Length), NumberStyles.Integer, CultureInfo.InvariantCulture, out var id)
            ? id
            : 0;
}
