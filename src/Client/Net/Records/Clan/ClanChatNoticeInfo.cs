namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.Tiel.Texts;

/// <summary>What the server tells the clan.</summary>
public sealed class ClanChatNoticeInfo(ENoticeType noticeType, TextSetter.Setter messageSetter)
{
    public ENoticeType NoticeType { get; } = noticeType;

    public TextSetter.Setter MessageSetter { get; } = messageSetter;
}

/// <summary>The tone of a notice.</summary>
public enum ENoticeType
{
    Good = 0,
    Normal = 1,
    Bad = 2,
    Special = 3,
}
