namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

/// <summary>How clans and their members are told.</summary>
internal static class ClanTexts
{
    public const int Month = 30 * TimeUtility.kDay;

    /// <summary>The text id that says who may join.</summary>
    public static string GetJoinMethodSid(EClanJoinMethod method) =>
        method switch
        {
            EClanJoinMethod.Everybody => "clan_join_type_free",
            EClanJoinMethod.InviteOnly => "clan_join_type_private",
            EClanJoinMethod.ConfirmedOnly => "clan_join_type_accept",
            _ => "clan_join_type_unknown",
        };

    public static string GetMemberCount(int count) => $"{count}/{ClanUtility.MaxClanMemberCount}";

    /// <summary>The name of a player's clan, or that they have none.</summary>
    public static TextSetter.Setter FromClanName(string? name) =>
        string.IsNullOrEmpty(name) ? TextSetter.FromSid("clan_not_joined") : TextSetter.FromRawText(name);

    /// <summary>How long ago something was: "2D 3H ago", or just "long ago" from so many seconds on.</summary>
    public static TextSetter.Setter FromAge(int seconds, int longAgo = int.MaxValue) =>
        seconds < longAgo ? TextSetter.FromTimeFormat(Math.Max(seconds, 0), "time_ago") : TextSetter.FromSid("time_long_ago");
}
