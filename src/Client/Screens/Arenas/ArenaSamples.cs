namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>The road of crowns: its ladder, and what happens at its steps.</summary>
internal static class ArenaSamples
{
    private const int Day = 24 * 3600;

    [Sample("arenas")]
    public static Task Ladder(Context services)
    {
        AddSeason(services, 1234, 7, 1000);
        return services.Open<WindowArenaInfoPresenter>(static w => w.Show());
    }

    [Sample("arenas_top")]
    public static Task Top(Context services)
    {
        AddSeason(services, 7432, 22, 7000);
        return services.Open<WindowArenaInfoPresenter>(static w => w.Show());
    }

    [Sample("arena")]
    public static Task Details(Context services)
    {
        AddSeason(services, 1234, 7, 1000);
        return services.Open<WindowArenaDetailInfoPresenter>(w => w.Show(services.CreateNow<TableFacade>().GetTable<TableBand>()[7]));
    }

    [Sample("arena_up")]
    public static Task Up(Context services)
    {
        AddSeason(services, 1234, 7, 1000);
        return services.Open<ClipChangeArenaPresenter>(static c => c.Show(true, 3));
    }

    [Sample("arena_down")]
    public static Task Down(Context services)
    {
        AddSeason(services, 1234, 7, 1000);
        return services.Open<ClipChangeArenaPresenter>(static c => c.Show(false, 13));
    }

    [Sample("crystal_crowns")]
    public static Task CrystalCrowns(Context services)
    {
        AddSeason(services, 4321, 15, 4000);
        return services.Open<WindowCrystalCrownPresenter>(static w => w.Show());
    }

    /// <summary>The third season, and how far the player has come in it. In the game they stand where they stand.</summary>
    /// <param name="rewarded">The crowns of the last reward that was taken.</param>
    public static void AddSeason(Context services, int crown, int band, int rewarded)
    {
        if (!GameStandIns.Lacks<ServerResponseMap>(services) && !GameStandIns.Lacks<ISeasonModel>(services))
            return;

        SamplePlayer.Enter(
            services,
            "{}",
            Service.Of<TimeModel>(typeof(ITimeModel)),
            Service.Of<SeasonScheduleModel>(typeof(SeasonScheduleModel), typeof(ISeasonModel)),
            Service.Of<ArenaModel>(typeof(IArenaModel)),
            Service.Of<CrystalCrownModel>(typeof(ICrystalCrownModel)),
            Service.Of<UserRecordModel>(typeof(IUserRecordModel))
        );
        var now = ApiServerTime.GetServerUnixTimestamp();
        services
            .CreateNow<ServerResponseMap>()
            .UpdateFromJson(
                VornJsonMapper.ToObject(
                    $$"""
                    {
                        "season_schedule": { "season": 3, "start_dateline": {{now - 10 * Day}}, "next_dateline": {{now + 18 * Day}} },
                        "season": {
                            "p|3": { "crown": {{crown}}, "id_band": {{band}}, "crown_highest": {{crown
                        + 60}}, "crown_reward": {{rewarded}} }
                        },
                        "user": { "crystal_crown": 2450 },
                        "user_record": { "crystal_crown": 12450 },
                        "last_timestamp": { "box_unlock_buff": {{now + 5 * 3600}} }
                    }
                    """
                )
            );
    }
}
