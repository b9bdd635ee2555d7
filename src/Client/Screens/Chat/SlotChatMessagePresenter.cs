namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A line that somebody has written to the clan. Those of others begin with who it was.</summary>
public sealed class SlotChatMessagePresenter : Presenter<ClanMessage, Observable<Unit>>
{
    [Part]
    private readonly Label messageText = null!;

    [Part]
    private readonly ChatTimeSetter timeText = null!;

    [Part]
    private readonly ChatSenderSetter? sender;

    /// <summary>How high the slot is with a text. It may be asleep.</summary>
    public float CalculateHeight(string message, float width)
    {
        messageText.Text = message;
        return Area.Measure(width).Y;
    }

    protected override void OnSetup(ClanMessage message, Observable<Unit> onUpdate)
    {
        messageText.Text = message.Message ?? "";
        timeText.Set(message, onUpdate, this);
        sender?.Set(message, this);
    }
}
