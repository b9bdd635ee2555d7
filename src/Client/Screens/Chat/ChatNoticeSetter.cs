namespace Vorn.Tiel.UI;

using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>What has happened in the clan, in the colour of good or bad news.</summary>
[JoinsParts]
public sealed class ChatNoticeSetter : Component
{
    [Part]
    private readonly TextSetter text = null!;

    [Part]
    private readonly StateActivator typeStateActivator = null!;

    public void Set(ClanChatNoticeInfo? notice)
    {
        if (notice is null)
        {
            Log.Error("-76202|ChatNoticeSetter - noticeInfo is null");
            return;
        }

        text.Set(notice.MessageSetter);
        typeStateActivator.SetState($"{notice.NoticeType}");
    }
}
