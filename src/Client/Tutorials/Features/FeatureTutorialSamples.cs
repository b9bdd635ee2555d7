namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Lessons that take a long way to get to.</summary>
internal static class FeatureTutorialSamples
{
    private const int FirstLeague = 14;

    /// <summary>Back from the battle that led to the league.</summary>
    [Sample("league_lesson", OnlyInGame = true)]
    public static Task League(Context services)
    {
        var season = services.CreateNow<ISeasonModel>().SeasonId.CurrentValue;
        var standing = $$"""{ "season": { "p|{{season}}": { "crown": 3620, "id_band": {{FirstLeague}} } } }""";
        services.CreateNow<ServerResponseMap>().UpdateFromJson(VornJsonMapper.ToObject(standing));
        var battle = services.CreateNow<SceneParameterHolderModel>().GetOrCreateOutGameSceneParameter().GetOrCreateLastBattleResult();
        (battle.IsWin, battle.Crown, battle.NewBandId) = (true, 30, FirstLeague);
        services.CreateNow<SceneProcessor>().ChangeScene(SceneProcessor.OutGameScene, false, false).FireAndForget();
        return Task.CompletedTask;
    }
}
