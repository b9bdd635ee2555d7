namespace Vorn.Tiel.ApiServerResponseMap;

using System;
using Vorn.ApiServerResponseMap;

/// <summary>Where requests find the map that takes their answers. Each thread with a stage has its own.</summary>
public static class ResponseMapAccessor
{
    [field: ThreadStatic]
    public static IApiServerResponseMap? ResponseMap { get; set; }
}
