namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Tutorials;

/// <summary>Lessons that take a long way to get to. Only "game/" has the screen where they are given.</summary>
internal static class FeatureTutorialSamples
{
    [Sample("league_lesson")]
    public static Task League(Context services)
    {
        if (services.TryResolve<LeagueTutorialProcessor>() is not { } lesson)
            return Task.CompletedTask;

        int season = services.TryResolve<ISeasonModel>()!.SeasonId.CurrentValue;
        var standing = VornJsonMapper.ToObject($$"""{ "season": { "p|{{season}}": { "crown": 3650, "id_band": 14 } } }""");
        services.TryResolve<ServerResponseMap>()!.UpdateFromJson(standing);
        lesson.RunTutorial().FireAndForget();
        return Task.CompletedTask;
    }
}
