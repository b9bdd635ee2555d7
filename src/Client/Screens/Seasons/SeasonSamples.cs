namespace Vorn.Tiel.UI.Samples;

using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>A new season, and what it brings.</summary>
internal static class SeasonSamples
{
    /// <summary>Whoever stood in a league sees it begin anew.</summary>
    [Sample("season_open")]
    public static Task Open(Context services)
    {
        AddSeason(services, 3820, 14, 5400);
        return services.Open<ClipSeasonOpenPresenter>(c => c.Show(services.CreateNow<ISeasonModel>()));
    }

    [Sample("season_open_first")]
    public static Task OpenFirst(Context services)
    {
        AddSeason(services, 1234, 7, 1234);
        return services.Open<ClipSeasonOpenPresenter>(c => c.Show(services.CreateNow<ISeasonModel>()));
    }

    [Sample("season_news")]
    public static Task News(Context services)
    {
        AddSeason(services, 3820, 14, 5400);
        return services.Open<WindowSeasonNewsPresenter>(static w => w.Show(3, true));
    }

    /// <param name="crownBefore">At the end of the last season.</param>
    private static void AddSeason(Context services, int crown, int band, int crownBefore)
    {
        ArenaSamples.AddSeason(services, crown, band, 3600);
        if (GameStandIns.Lacks<IObtainResourceManager>(services))
        {
            services.Register<IObtainResourceManager>(static s => new ObtainResourceManager(
                s.CreateNow<UIRoot>(),
                ObtainResourceSetting.Instance
            ));
            services.Register<ServerCacheModel>();
            services.Register<ICrownRecordModel, CrownRecordModel>();
        }

        var now = ApiServerTime.GetServerUnixTimestamp();
        var records = string.Join(
            ',',
            new[] { "Mirabel", "소나기", "Tumble" }.Select(
                (name, place) =>
                    $$"""
                        {
                            "season": 3, "crown": {{6000 + place * 1000}}, "id_user": {{place + 7}}, "nick": {{SampleWords.InJson(name)}}, "id_card": {{12009
                            + place}},
                            "clan_name": {{SampleWords.InJson("Night Owls")}}, "id_clan": 1, "clan_mark": 4, "pass": {{place % 2}}, "update_time_u": {{now
                            - 90_000 * place}}
                        }
                        """
            )
        );
        services
            .CreateNow<ServerResponseMap>()
            .UpdateFromJson(
                VornJsonMapper.ToObject(
                    $$"""
                    {
                        "season": {
                            "p|2": { "crown": {{crownBefore}} },
                            "p|3": { "crown": {{crown}}, "id_band": {{band}}, "crown_highest": {{crown}}, "prev_crown": {{crownBefore}} }
                        },
                        "list_crown_record": { "@load": [{{records}}] }
                    }
                    """
                )
            );
    }
}
