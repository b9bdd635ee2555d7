namespace Vorn.Tiel.Api;

using System.Globalization;
using Vorn.CommonData.Json;

/// <summary>What a server answers: records that changed, and whatever else the caller asked for.</summary>
public sealed class ApiAnswer(int code = 0)
{
    /// <summary>0 when all went well; the client shows the meaning of any other code to the player.</summary>
    public int Code { get; } = code;

    /// <summary>The player's records by their keys, each with the members that changed.</summary>
    public JsonData Data { get; } = new(JsonType.Object);

    /// <summary>Goes out in place of <see cref="Data"/>: something large that was written once for all who ask.</summary>
    public string? DataText { get; init; }

    /// <summary>What belongs to this call only.</summary>
    public JsonData ExtraData { get; } = new(JsonType.Object);

    /// <summary>The text to send. The client quotes the serial number in its next request and sets its clock by the time.</summary>
    public string ToJson(int serialNumber, int serverUnixTimestamp)
    {
        ExtraData["sn"] = serialNumber;
        ExtraData["server_time_u"] = serverUnixTimestamp;
        return string.Create(
            CultureInfo.InvariantCulture,
            $$"""{"code":{{Code}},"data":{{DataText ?? Data.ToJson()}},"extra_data":{{ExtraData.ToJson()}}}"""
        );
    }
}
