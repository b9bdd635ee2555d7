namespace Vorn.Tiel.Api;

using Vorn.CommonData.Json;

/// <summary>The game's API as a server sees it: one operation a path. Whatever isn't overridden answers that nothing is new.</summary>
/// <remarks>
/// Who answers may differ from caller to caller: before the login nobody has records, later each player has their own. The values of a
/// body come from outside; a missing one and one of another type read as 0, no text, or an empty list.
/// </remarks>
public abstract partial class GameApi
{
    /// <summary>Answers the request to a path below "api/"; none when the API has no such path.</summary>
    public ApiAnswer? Answer(string path, JsonData? body) => Dispatch(path, new ApiBody(body));
}
