namespace Vorn.Tiel.Http;

using Vorn.CommonData.Json;

/// <summary>A request that sends its own public fields as a JSON object and gets one back.</summary>
public abstract class JsonRequest : HttpRequest
{
    /// <summary>When the last attempt was made, in Unix milliseconds of this device.</summary>
    public double SendTimestamp { get; private set; }

    public double ElapsedSendTimestamp => ApiServerTime.GetClientUnixTimestampMilliseconds() - SendTimestamp;

    public override string GetRequestBody() => VornJsonMapper.ToJson(this);

    public override void OnBeforeSend() => SendTimestamp = ApiServerTime.GetClientUnixTimestampMilliseconds();

    /// <summary>Takes the serial number and the clock that came with an answer.</summary>
    protected static void TakeOver(JsonData extraData)
    {
        if (extraData.GetValue("sn") is { IsInt: true } serialNumber)
            SerialNumber = serialNumber.GetInt();

        if (extraData.GetValue("server_time_u") is { IsInt: true } time)
            ApiServerTime.SyncServerUnixTimestamp(time.GetInt());
    }
}
