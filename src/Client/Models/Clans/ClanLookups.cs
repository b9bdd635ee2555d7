namespace Vorn.Tiel.Model;

using Vorn.Tiel.ApiServerResponseMap;

/// <summary>What the answers about other clans have in common.</summary>
internal static class ClanLookups
{
    /// <summary>None of both after a refusal. When members of other clans were there last is nobody's business.</summary>
    public static ClanInfoAndMember ReadClan(this GameRequest request)
    {
        if (request.IsError || request.GetExtraData<ClanInfo>("clan") is not { } clan)
            return default;

        var members = new ReactiveDictionary<int, ClanMemberInfo>();
        foreach (var member in request.GetExtraData<ExtraDataClanMemberList>("nklist_clan_member") ?? [])
        {
            member.LoginTime.Value = 0;
            members[member.UserId] = member;
        }

        return new ClanInfoAndMember(clan, members);
    }
}
