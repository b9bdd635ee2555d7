namespace Vorn.Tiel.Http;

using System.Collections.Generic;

/// <summary>A typed request that proves the player's session.</summary>
public abstract class HttpSessionRequest<T, TE> : HttpRequest<T, TE>
    where T : class
    where TE : ExtraDataBase
{
    public override IReadOnlyDictionary<string, string> Header => StaticHttpHeaders.SessionHeaders;
}
