namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <summary>Windows around the modes.</summary>
public static class ModeSamples
{
    /// <summary>All ways to play, for a player who has opened all of them.</summary>
    [Sample("modes", OnlyInGame = true)]
    public static async Task Modes(Context services)
    {
        services
            .CreateNow<ServerResponseMap>()
            .UpdateFromJson(
                VornJsonMapper.ToObject(
                    """
                    {
                        "user": { "level": 12 },
                        "racetrack": { "score": 820, "reward_score": 350 },
                        "quest": { "inf_first_wave": 31, "inf_daily_wave": 25 },
                        "daily_counter": { "push_random_win_cnt": 2, "push_random_reward_cnt": 1 }
                    }
                    """
                )
            );
        await services.Open<WindowGameModePresenter>(static w => w.Show());
    }

    [Sample("training")]
    public static Task Training(Context services) =>
        services.Open<WindowTrainingConfirmPresenter>(static w => w.Show(new Answer<EConfirmResult>()));
}
