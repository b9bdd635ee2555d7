namespace Vorn.Tiel.Model;

using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <summary>The rules of clans that the client knows by itself.</summary>
public static class ClanUtility
{
    public const int MaxClanMemberCount = ClanRules.MaxMembers;

    /// <summary>Seconds between two looks at the player's own clan.</summary>
    public const int GetEgoClanInfoApiCoolTime = 10;
    public const int ChangeClanMarkCoolTimeSec = 60;
    public const int LeaderSendMailCoolTimeSec = ClanRules.LeaderMailCooldown;

    /// <summary>Seconds for which a member's invitation to a battle stands.</summary>
    public const int ClanBattleWaitTimeSec = ClanRules.BattleWait;

    /// <summary>Seconds for which messages of the board are kept on the device.</summary>
    public const int ClanBoardCachingTime = 604800;

    /// <summary>The text id of a grade's name; the empty text for none.</summary>
    public static string GetClanMemberGradeSid(EClanMemberGrade grade) =>
        grade switch
        {
            EClanMemberGrade.Master => "clan_position_representative",
            EClanMemberGrade.SubMaster => "clan_position_corepresentative",
            EClanMemberGrade.Elder => "clan_position_elder",
            EClanMemberGrade.Normal => "clan_position_member",
            _ => "",
        };

    /// <summary>Whether members are told that such a message has come.</summary>
    public static bool ShowNotiIcon(EClanMessageType type) =>
        IsNoticeSlotType(type)
        || IsRequestType(type)
        || type is EClanMessageType.Chatting or EClanMessageType.Emote or EClanMessageType.BattleStart or EClanMessageType.BattleEnd;

    /// <summary>Whether the server speaks, not a member.</summary>
    public static bool IsNoticeSlotType(EClanMessageType type) =>
        type
            is EClanMessageType.ChangeClanInfo
                or EClanMessageType.Join
                or EClanMessageType.ChangeMemberGrade
                or EClanMessageType.Leave
                or EClanMessageType.BanMember
                or EClanMessageType.ChangeMaster
                or EClanMessageType.Create
                or EClanMessageType.EnterLeague
                or EClanMessageType.EnterMaxLeague;

    public static bool IsChattingSlotType(EClanMessageType type) => type == EClanMessageType.Chatting;

    /// <summary>Whether the time of the message is shown.</summary>
    public static bool HasTime(EClanMessageType type) => type is EClanMessageType.Chatting or EClanMessageType.Emote;

    /// <summary>Whether the message asks members for something.</summary>
    public static bool IsRequestType(EClanMessageType type) =>
        type is EClanMessageType.CardRequest or EClanMessageType.SeasonGoldGift or EClanMessageType.Battle;
}
