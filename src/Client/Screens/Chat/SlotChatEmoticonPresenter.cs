namespace Vorn.Tiel.UI;

using System.Globalization;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>An emoticon in the clan's chat. The newest one plays by itself, once.</summary>
public sealed class SlotChatEmoticonPresenter : Presenter<ClanMessage, Observable<Unit>>
{
    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly IClanMessageModel clanMessageModel = null!;

    [Inject]
    private readonly ServerCacheModel serverCacheModel = null!;

    [Part]
    private readonly ChatSenderSetter? sender;

    [Part]
    private readonly SlotEmoticonPresenter slotEmoticonPresenter = null!;

    [Part]
    private readonly ChatTimeSetter timeText = null!;

    protected override void OnSetup(ClanMessage message, Observable<Unit> onUpdate)
    {
        sender?.Set(message, this);
        timeText.Set(message, onUpdate, this);
        int.TryParse(message.Message, CultureInfo.InvariantCulture, out var emoticonId);
        slotEmoticonPresenter.HideOnHide(this).Show(emoticonId, true);
        if (
            message.MessageId != clanMessageModel.MaxMessageId.CurrentValue
            || navigationOutGameModel.SelectedType.CurrentValue != ENavigationType.Social
            || serverCacheModel.ClanStatus.LastPlayedEmoticonMessageId.CurrentValue == message.MessageId
        )
            return;

        slotEmoticonPresenter.PlayEmotion(true);
        serverCacheModel.ClanStatus.SetLastPlayedEmoticonMessageId(message.MessageId);
    }
}
