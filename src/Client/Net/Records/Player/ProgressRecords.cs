namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>Tickets for the game modes that take some.</summary>
public sealed class RMGameTicketList : AnnotatedList<RMGameTicket, string>;

/// <summary>How far the player is in the tutorials.</summary>
public sealed class RMContent(RecordFile? file) : AnnotatedList<ContentKeyStep, string>(file);

public sealed partial class RMGameTicket
{
    public JsonData ToJsonData() => new() { ["game_mode_group"] = GameModeGroup, ["ticket"] = Ticket.Value };
}

public sealed partial class ContentKeyStep
{
    public JsonData ToJsonData() => new() { ["content_key"] = ContentKey, ["step"] = Step.Value };
}

public sealed partial class RMLastTimestamp
{
    /// <summary>For developers.</summary>
    public void FakeClanBonusCardRequestTimeToNow(int timestamp) => ClanCardRequestEpicTimeU.Value = timestamp;
}
