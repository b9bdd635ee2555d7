namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;
using Vorn.CommonData;
using Vorn.CommonData.Json;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

public sealed partial class ClanMessage
{
    private bool pass;

    /// <summary>What the message is about, by its type.</summary>
    public MetaJsonData Meta { get; } = new();

    /// <summary>The writer has the season's pass.</summary>
    public bool Pass => pass;

    /// <summary>The message as it came.</summary>
    public JsonData? OriginalJsonData { get; private set; }

    /// <summary>What the server tells with it.</summary>
    public ClanChatNoticeInfo? ClanChatNoticeInfo { get; private set; }

    /// <summary>What is asked for with it.</summary>
    public ClanChatRequestMetaInfo? ClanChatRequestMetaInfo { get; private set; }

    /// <summary>The battle that it tells of.</summary>
    public ClanChatBattleMetaInfo? ClanChatBattleMetaInfo { get; private set; }

    /// <summary>Not worth showing any more, such as the start of a battle whose end is known.</summary>
    public bool Invisible { get; set; }

    public bool UseRequestInfo => ClanChatRequestMetaInfo is { RequestId: > 0 };

    public void BindToClanRequest(ClanRequest? clanRequest) => ClanRequest.Value = clanRequest;

    /// <summary>Whether this player is told that it has come.</summary>
    public bool IsNotiForMe(int userId) =>
        !Invisible && !(MessageType == EClanMessageType.Battle && UserId == userId) && ClanUtility.ShowNotiIcon(MessageType);

    private partial void ReadMeta(JsonData json)
    {
        OriginalJsonData = json;
        Meta.UpdateFromJson(json.GetValue("meta"));
        Meta.JsonData?.TryGetNumericBool("has_pass", ref pass);
        ClanChatNoticeInfo = CreateNotice() ?? ClanChatNoticeInfo;
        if (Meta.JsonData is null)
            return;

        ClanChatRequestMetaInfo = MessageType switch
        {
            EClanMessageType.CardRequest => Meta.ToObject<ClanChatCardRequestMetaInfo>(),
            EClanMessageType.SeasonGoldGift => Meta.ToObject<ClanChatSeasonGoldGiftMetaInfo>(),
            EClanMessageType.Battle => Meta.ToObject<ClanChatBattleRequestMetaInfo>(),
            _ => ClanChatRequestMetaInfo,
        };
        ClanChatBattleMetaInfo = MessageType switch
        {
            EClanMessageType.BattleStart => Meta.ToObject<ClanChatBattleStartMetaInfo>(),
            EClanMessageType.BattleEnd or EClanMessageType.BattleTerminate => Meta.ToObject<ClanChatBattleEndMetaInfo>(),
            _ => ClanChatBattleMetaInfo,
        };
    }

    private ClanChatNoticeInfo? CreateNotice() =>
        MessageType switch
        {
            EClanMessageType.ChangeClanInfo => Normal(TextSetter.FromSid("clan_chat_change_info_msg")),
            EClanMessageType.Join => new(ENoticeType.Good, TextSetter.FromFormat("clan_chat_join_msg", GetMeta("nick"))),
            EClanMessageType.ChangeMemberGrade => Normal(CreateGradeText()),
            EClanMessageType.Leave => new(ENoticeType.Bad, TextSetter.FromFormat("clan_chat_leave_msg", GetMeta("nick"))),
            EClanMessageType.BanMember => new(ENoticeType.Bad, TextSetter.FromFormat("clan_chat_exile_msg", Nick, GetMeta("nick"))),
            EClanMessageType.ChangeMaster => Normal(TextSetter.FromFormat("clan_chat_mandate_msg", GetMeta("new_master_nick"))),
            EClanMessageType.Create => Normal(TextSetter.FromSid("clan_chat_create_msg")),
            EClanMessageType.EnterLeague => new(ENoticeType.Special, TextSetter.FromFormat("clan_chat_league_min_msg", Nick)),
            EClanMessageType.EnterMaxLeague => new(ENoticeType.Special, TextSetter.FromFormat("clan_chat_league_max_msg", Nick)),
            _ => null,
        };

    private static ClanChatNoticeInfo Normal(TextSetter.Setter text) => new(ENoticeType.Normal, text);

    private TextSetter.Setter CreateGradeText()
    {
        var (nick, member) = (Nick, GetMeta("nick"));
        var oldGrade = GetGrade("old_grade");
        var grade = GetGrade("grade");
        return setter =>
        {
            setter.GetOrErrorString(ClanUtility.GetClanMemberGradeSid(grade), out var gradeName);
            setter.SetTextFormat(grade < oldGrade ? "clan_chat_advancement_msg" : "clan_chat_downgrade_msg", nick, member, gradeName);
        };
    }

    private string GetMeta(string key)
    {
        var text = "";
        Meta.JsonData?.GetValue(key, ref text);
        return text ?? "";
    }

    private EClanMemberGrade GetGrade(string key)
    {
        var grade = 0;
        Meta.JsonData?.GetValue(key, ref grade);
        return grade.ToEnum<EClanMemberGrade>();
    }
}
