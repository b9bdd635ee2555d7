namespace Vorn.Tiel.ApiServerResponseMap;

/// <summary>How players come into a clan.</summary>
public enum EClanJoinMethod
{
    Everybody = 0,
    InviteOnly = 1,
    Nobody = 2,

    /// <summary>Whoever applies waits until a member agrees.</summary>
    ConfirmedOnly = 3,
}

public enum EClanMemberState
{
    None = 0,
    WaitConfirm = 1,
    Invited = 2,
    Normal = 3,
}

/// <summary>A lower number is a higher grade.</summary>
public enum EClanMemberGrade
{
    None = 0,
    Master = 1,
    SubMaster = 2,
    Elder = 3,
    Normal = 4,
}

/// <summary>What a message of a clan's board tells.</summary>
public enum EClanMessageType
{
    Chatting = 1,
    ChangeClanName = 2,
    ChangeClanMark = 3,
    ChangeClanInfo = 4,
    Join = 5,
    AcceptJoin = 6,
    ChangeMemberGrade = 7,
    Leave = 8,
    BanMember = 9,
    ChangeMaster = 10,
    WaitJoinConfirm = 11,
    RejectJoin = 12,
    CancelJoin = 13,
    ClanLevelUp = 14,
    ForceLeave = 15,
    Invite = 16,
    AcceptInvite = 17,
    Create = 18,
    CardRequest = 19,
    SeasonGoldGift = 20,

    /// <summary>An invitation to a battle.</summary>
    Battle = 21,
    Emote = 22,
    BattleStart = 24,
    BattleEnd = 25,
    BattleTerminate = 26,
    EnterLeague = 30,
    EnterMaxLeague = 31,
}
