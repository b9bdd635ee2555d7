namespace Vorn.Tiel.Api;

using System;
using System.Globalization;
using Vorn.CommonData.Json;

/// <summary>What a server answers: records that changed, and whatever else the caller asked for.</summary>
public sealed class ApiAnswer(int code = 0)
{
    /// <summary>0 when all went well; the client shows the meaning of any other code to the player.</summary>
    public int Code { get; } = code;

    /// <summary>The player's records by their keys, each with the members that changed.</summary>
    public JsonData Data { get; } = new(JsonType.Object);

    /// <summary>Takes the place of <see cref="Data"/>: something large that was written once for all who ask.</summary>
    public PreparedData? Prepared { get; init; }

    /// <summary>How long the caller has to wait for it.</summary>
    public TimeSpan Delay { get; init; }

    /// <summary>What belongs to this call only.</summary>
    public JsonData ExtraData { get; } = new(JsonType.Object);

    /// <summary>
    /// The text to send; after <see cref="Prepared"/> data the rest of it. The client quotes the serial number in its next request and sets
    /// its clock by the time.
    /// </summary>
    public string ToJson(int serialNumber, int serverUnixTimestamp)
    {
        ExtraData["sn"] = serialNumber;
        ExtraData["server_time_u"] = serverUnixTimestamp;
        var rest = $",\"extra_data\":{ExtraData.ToJson()}}}";
        return Prepared is null
            ? string.Create(CultureInfo.InvariantCulture, $$"""{"code":{{Code}},"data":{{Data.ToJson()}}{{rest}}""")
            : rest;
    }
}
