namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;

/// <summary>The player's own clan.</summary>
public sealed class RMClan : ApiResponseObject<ClanInfo>
{
    protected override void OnChangeUser() => Data.Forget();
}

/// <summary>The members of the player's clan.</summary>
public sealed class RMClanMemberList : AnnotatedList<ClanMemberInfo, int>;

/// <summary>Who waits to be let into it.</summary>
public sealed class RMClanStandbyMemberList : AnnotatedList<ClanMemberInfo, int>;

/// <summary>What its members ask for.</summary>
public sealed class RMClanRequestList : AnnotatedList<ClanRequest, int>
{
    public void ClearAll() => Clear();
}

/// <summary>Who reached which number of crowns first, by season.</summary>
public sealed class RMCrownRecord : AnnotatedList<CrownRecordSchema, int, int>
{
    /// <summary>For developers: adds a record, unless there is one for its crowns.</summary>
    public void CheatAdd(CrownRecordSchema schema)
    {
        if (!Container.ContainsKey(schema.GetKey()))
            Add(schema);
    }
}

/// <summary>Clans found or suggested.</summary>
public sealed class ExtraDataClanList : NkList<ClanInfo>;

/// <summary>The members of a clan looked at.</summary>
public sealed class ExtraDataClanMemberList : NkList<ClanMemberInfo>;

/// <summary>Clans by rank.</summary>
public sealed class ExtraDataClanRankingChart : NkList<ClanInfo>;

public sealed partial class ClanMemberInfo
{
    /// <summary>Whether the server has told of all members anew since, or of this one's leave.</summary>
    public bool IsGone => MemberGrade.IsDisposed;
}
