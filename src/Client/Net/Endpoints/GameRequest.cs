namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;
using Vorn.Tiel.Http;

/// <summary>A request to the game server. Its public fields are what it sends.</summary>
public abstract class GameRequest : HttpRequestForResponseMap
{
    public override string ServerAddress => ApiServerAddress.GameServerAPI;

    public override IApiServerResponseMap? ResponseMap => ResponseMapAccessor.ResponseMap;
}
