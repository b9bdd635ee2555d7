namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Lessons that take a long way to get to. Only "game/" has the screen where they are given.</summary>
internal static class FeatureTutorialSamples
{
    private const int FirstLeague = 14;

    /// <summary>Back from the battle that led to the league.</summary>
    [Sample("league_lesson")]
    public static Task League(Context services)
    {
        if (services.TryResolve<SceneProcessor>() is not { } scenes || services.TryResolve<ISeasonModel>() is not { } season)
            return Task.CompletedTask;

        var standing = $$"""{ "season": { "p|{{season.SeasonId.CurrentValue}}": { "crown": 3620, "id_band": {{FirstLeague}} } } }""";
        services.TryResolve<ServerResponseMap>()!.UpdateFromJson(VornJsonMapper.ToObject(standing));
        var battle = services.TryResolve<SceneParameterHolderModel>()!.GetOrCreateOutGameSceneParameter().GetOrCreateLastBattleResult();
        (battle.IsWin, battle.Crown, battle.NewBandId) = (true, 30, FirstLeague);
        scenes.ChangeScene(SceneProcessor.OutGameScene, false, false).FireAndForget();
        return Task.CompletedTask;
    }
}
