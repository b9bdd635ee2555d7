namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// A line that somebody has written to the clan. Of several in a row only the first one has a tail, and for others a name.
/// </summary>
public sealed class SlotChatMessagePresenter : Presenter<ClanMessage, bool, Observable<Unit>>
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

    protected override void OnSetup(ClanMessage message, bool goesOn, Observable<Unit> onUpdate)
    {
        messageText.Text = message.Message ?? "";
        messageText.Object.GetComponent<Panel>()?.HasTail = !goesOn;
        timeText.Set(message, onUpdate, this);
        sender?.Set(message, this);
    }
}
