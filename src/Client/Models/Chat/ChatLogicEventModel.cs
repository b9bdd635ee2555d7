namespace Vorn.Tiel.Model;

using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

/// <summary>Takes what the server calls out to its player, and remembers it until somebody has dealt with it.</summary>
public sealed class ChatLogicEventModel : INewMailEvent, INewCardDonateEvent, IShutdownRequired
{
    private readonly ReactiveDirtyFlag isExistNewMail = new();
    private readonly ReactiveDirtyFlag isExistNewCardDonate = new();

    ReadOnlyReactiveProperty<bool> INewMailEvent.Value => isExistNewMail.Value;

    ReadOnlyReactiveProperty<bool> INewCardDonateEvent.Value => isExistNewCardDonate.Value;

    public string ShutDownMessageSid { get; private set; } = "";

    public bool IsRequired { get; private set; }

    void INewMailEvent.Clear() => isExistNewMail.ClearDirty();

    void INewCardDonateEvent.Clear() => isExistNewCardDonate.ClearDirty();

    /// <param name="eventName">What has happened.</param>
    /// <param name="jsonData">More about it.</param>
    public void OnEvent(string eventName, JsonData jsonData)
    {
        Log.Info($"ChatLogicEvent - {eventName}");
        switch (eventName)
        {
            case "new_mail":
                isExistNewMail.SetDirty();
                break;
            case "guarantee":
                isExistNewCardDonate.SetDirty();
                break;
            case "invoice_issued":
                RequireShutDown("text_notice_error_refund");
                break;
            case "shutdown":
                RequireShutDown("text_notice_error_reboot");
                break;
            case "clan_match_ready":
                MessageBroker.Default.Publish(ReadMember(jsonData));
                break;
            case "clan_match_ready_cancel":
                MessageBroker.Default.Publish(MatchReadyInfo.CreateCancelled());
                break;
        }
    }

    private static MatchReadyInfo ReadMember(JsonData json)
    {
        var (userId, cardId, pass) = (0, 0, false);
        var nick = "";
        json.TryGetInt("id_user", ref userId);
        json.TryGetString("nick", ref nick);
        json.TryGetInt("id_card", ref cardId);
        json.TryGetNumericBool("pass", ref pass);
        return MatchReadyInfo.Create(userId, nick ?? "", cardId, pass);
    }

    private void RequireShutDown(string messageSid) => (ShutDownMessageSid, IsRequired) = (messageSid, true);
}
