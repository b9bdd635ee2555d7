namespace Vorn.Tiel.Http;

using System.Collections.Generic;
using Vorn.ApiServerResponseMap;

/// <summary>A request of a logged-in player. What its answer tells about the player goes into the response map.</summary>
public abstract class HttpRequestForResponseMap : HttpRequestForJsonData
{
    public abstract IApiServerResponseMap? ResponseMap { get; }

    public override IReadOnlyDictionary<string, string> Header => StaticHttpHeaders.SessionHeaders;

    public override void OnComplete()
    {
        base.OnComplete();
        if (Data is not null)
            ResponseMap?.UpdateFromJson(Data);
    }
}
