namespace Vorn.Tiel.UI.Samples;

using System.IO;
using System.Threading.Tasks;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>The season's pass on its way.</summary>
internal static class PassSamples
{
    private const int Days = 24 * 3600;

    [Sample("season_pass")]
    public static Task SeasonPass(Context services)
    {
        AddSeason(services, """ "soul": 127, "tier_free": 10, "tier_pass": -1 """);
        return services.Open<WindowDorozPassPresenter>(static w => w.Show(null));
    }

    /// <summary>With the pass, far up the road.</summary>
    [Sample("season_pass_bought")]
    public static Task SeasonPassBought(Context services)
    {
        AddSeason(services, """ "soul": 356, "tier_free": 33, "tier_pass": 34, "pass": 1 """);
        return services.Open<WindowDorozPassPresenter>(static w => w.Show(null));
    }

    [Sample("season_pass_unlock")]
    public static Task Unlock(Context services)
    {
        PurchaseSamples.AddCoins(services);
        return services.Open<WindowDorozPassSoulUnlockPresenter>(static w =>
            w.Show(100, new Answer<WindowDorozPassSoulUnlockPresenter.EResult>())
        );
    }

    [Sample("season_pass_unlocked")]
    public static Task Unlocked(Context services) => services.Open<ClipDorozPassUnlockTierPresenter>(static c => c.Show(13));

    [Sample("season_pass_bonus")]
    public static Task Bonus(Context services)
    {
        AddSeason(services, """ "soul": 460 """);
        return services.Open<WindowDorozPassBonusVaultPresenter>(static w => w.Show(3));
    }

    [Sample("season_pass_purchase")]
    public static Task Purchase(Context services)
    {
        AddSeason(services, """ "soul": 127 """);
        return services.Open<WindowDorozPassPurchasePresenter>(static w => w.Show(null));
    }

    [Sample("season_pass_upgrade")]
    public static Task Upgrade(Context services)
    {
        AddSeason(services, """ "soul": 127, "pass": 1 """);
        return services.Open<WindowDorozPassPurchasePresenter>(static w => w.Show(null));
    }

    [Sample("season_pass_benefits")]
    public static Task Benefits(Context services)
    {
        AddSeason(services, """ "soul": 127 """);
        return services.Open<WindowDorozPassPurchaseInfoPresenter>(static w => w.Show());
    }

    [Sample("season_pass_presets")]
    public static Task Presets(Context services)
    {
        AddSeason(services, """ "soul": 127 """);
        return services.Open<WindowDorozPassPresetPurchase>(static w => w.Show(new Answer<bool>()));
    }

    /// <summary>The third season, ten days old, and how the player stands in it.</summary>
    public static void AddSeason(Context services, string standing)
    {
        PurchaseSamples.AddCoins(services);
        if (services.TryResolve<ServerResponseMap>() is null)
        {
            services.RegisterInstance(new ServerResponseMap(new RecordCache(Path.GetTempPath(), "0123456789abcdef")));
            services.RegisterInstance(new Preferences(Path.Join(Path.GetTempPath(), Path.GetRandomFileName())));
            services.Register<ITimeModel, TimeModel>();
            services.Register(typeof(SeasonScheduleModel), typeof(SeasonScheduleModel), typeof(ISeasonModel));
            services.Register<IDorozPassModel, DorozPassModel>();
        }

        int now = ApiServerTime.GetServerUnixTimestamp();
        services
            .Resolve<ServerResponseMap>()!
            .UpdateFromJson(
                VornJsonMapper.ToObject(
                    $$"""
                    {
                        "season_schedule": { "season": 3, "start_dateline": {{now - 10 * Days}}, "next_dateline": {{now
                        + 18 * Days
                        + 999}} },
                        "season": { "p|3": { {{standing}} } }
                    }
                    """
                )
            );
    }
}
