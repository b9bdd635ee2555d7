namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;

/// <summary>Where requests find the map that takes their answers.</summary>
public static class ResponseMapAccessor
{
    public static IApiServerResponseMap? ResponseMap { get; set; }
}
