namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>When something was written. Of several lines that a member writes within a minute only the last one says so.</summary>
[JoinsParts("note")]
public sealed class ChatTimeSetter : Component
{
    [Inject]
    private readonly IClanMessageModel clanMessageModel = null!;

    /// <summary>In the device's time zone.</summary>
    public static DateTime GetTime(ClanMessage message) => DateTimeOffset.FromUnixTimeSeconds(message.WriteTime).LocalDateTime;

    public static bool IsSameMinute(ClanMessage message, ClanMessage other) =>
        message.UserId == other.UserId && message.WriteTime / 60 == other.WriteTime / 60;

    /// <param name="onUpdate">Others have written.</param>
    public void Set(ClanMessage message, Observable<Unit> onUpdate, PresenterBase slot)
    {
        if (Object.GetComponent<Label>() is not { } label)
            return;

        label.Text = GetTime(message).ToString("HH:mm", CultureInfo.InvariantCulture);
        onUpdate.Prepend(Unit.Default).Subscribe(_ => label.Enabled = !GoesOn(message)).DisposeOnHide(slot);
    }

    private bool GoesOn(ClanMessage message) =>
        clanMessageModel.ClanMessages.TryGetValue(message.MessageId + 1, out var next)
        && ClanUtility.HasTime(next.MessageType)
        && IsSameMinute(message, next);
}
