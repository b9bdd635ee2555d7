namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

/// <summary>Shows the player what those who run the game tell everybody.</summary>
public sealed class ChatNoticeToasts : ModelBase
{
    public ChatNoticeToasts(INotiMessage notiMessage, IChatSocketConnection chat) =>
        chat
            .OnNotice.SelectMany(notice => notiMessage.Show<NotiMessageTitleTextPresenter>(), static (notice, toast) => (notice, toast))
            .Subscribe(static shown => shown.toast.Show(TextSetter.FromSid("text_notice"), TextSetter.FromRawText(shown.notice)))
            .AddToModel(this);
}
