namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.Tiel.Http;

public sealed partial class ClanRequest
{
    public bool IsExpired => ExpireTime.Value < ApiServerTime.GetServerUnixTimestamp();
}
