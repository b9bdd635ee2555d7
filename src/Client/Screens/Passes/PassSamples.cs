namespace Vorn.Tiel.UI.Samples;

using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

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

    /// <summary>At the end of the road, where an emoticon waits.</summary>
    [Sample("season_pass_end")]
    public static Task SeasonPassEnd(Context services)
    {
        AddSeason(services, """ "soul": 700, "tier_free": 35, "tier_pass": 69, "pass": 1, "pass_plus": 1 """);
        return services.Open<WindowDorozPassPresenter>(static w => w.Show(null));
    }

    [Sample("season_pass_unlock")]
    public static Task Unlock(Context services)
    {
        AddSeason(services, """ "soul": 127 """);
        return services.Open<WindowDorozPassSoulUnlockPresenter>(static w =>
            w.Show(30, new Answer<WindowDorozPassSoulUnlockPresenter.EResult>())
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

    [Sample("level_pass")]
    public static Task LevelPass(Context services)
    {
        AddSeason(services, """ "soul": 127 """, """ "level": 8, "level_pass": 6, "level_pass_reward": 6 """);
        return services.Open<WindowLevelPassPresenter>(static w => w.Show());
    }

    [Sample("league_pass")]
    public static Task LeaguePass(Context services)
    {
        AddSeason(services, """ "soul": 127 """, """ "league_pass": 16, "league_pass_reward": 4 """);
        return services.Open<WindowLeaguePassPresenter>(static w => w.Show());
    }

    [Sample("level_pass_ad")]
    public static Task LevelPassAd(Context services)
    {
        AddSeason(services, """ "soul": 127 """);
        return services.Open<WindowLevelPassAdPresenter>(static w => w.Show(new Answer<EConfirmResult>()));
    }

    [Sample("login_pass")]
    public static Task LoginPass(Context services)
    {
        AddSeason(
            services,
            """ "soul": 127 """,
            $""" "login_pass": 30, "login_pass_time_u": {ApiServerTime.GetServerUnixTimestamp() - Days} """
        );
        return services.Open<ClipLoginPassRewardPresenter>(c => c.Show(services.Resolve<ILoginPass1Model>()!));
    }

    /// <summary>The passes on the shop page.</summary>
    [Sample("pass_offers")]
    public static Task Offers(Context services)
    {
        AddSeason(
            services,
            """ "soul": 127 """,
            $""" "level": 8, "level_pass": 6, "login_pass": 30, "login_pass_time_u": {ApiServerTime.GetServerUnixTimestamp() - Days} """
        );
        return services.Open<SamplePassOffersPresenter>(static page => page.Show());
    }

    /// <summary>The third season, ten days old, and how the player stands in it.</summary>
    public static void AddSeason(Context services, string standing, string user = "")
    {
        PurchaseSamples.AddCoins(services);
        if (GameStandIns.Lacks<IPassPurchaseModel>(services))
            services.RegisterInstance<IPassPurchaseModel>(new ClosedShop());

        var now = ApiServerTime.GetServerUnixTimestamp();
        SamplePlayer.Enter(
            services,
            $$"""
            {
                "season_schedule": { "season": 3, "start_dateline": {{now - 10 * Days}}, "next_dateline": {{now + 18 * Days}} },
                "user": { {{user}} },
                "season": { "p|3": { {{standing}} } }
            }
            """,
            Service.Of<TimeModel>(typeof(ITimeModel)),
            Service.Of<SeasonScheduleModel>(typeof(SeasonScheduleModel), typeof(ISeasonModel)),
            Service.Of<ServerCacheModel>(),
            Service.Of<UserRecordModel>(typeof(IUserRecordModel)),
            Service.Of<DorozPassModel>(typeof(IDorozPassModel)),
            Service.Of<LeaguePassModel>(typeof(ILeaguePassModel)),
            Service.Of<LevelPassModel>(typeof(ILevelPassModel)),
            Service.Of<LoginPass1Model>(typeof(ILoginPass1Model)),
            Service.Of<LoginPass2Model>(typeof(ILoginPass2Model)),
            Service.Of<LeagueStagePass>(),
            Service.Of<LevelStagePass>()
        );
    }

    private sealed class ClosedShop : IPassPurchaseModel
    {
        public Task<bool> RequestPurchaseDorozPass(EDorozPassProductType type) => Task.FromResult(false);

        public Task<bool> RequestPurchaseSeasonQuestPass() => Task.FromResult(false);

        public Task<(bool Success, List<ItemInfo>? Items)> RequestPurchaseLevelPass(ELevelPassStage stage) => Refuse();

        public Task<(bool Success, List<ItemInfo>? Items)> RequestPurchaseLeaguePass(ELeaguePassStage stage) => Refuse();

        public Task<(bool Success, List<ItemInfo>? Items)> RequestPurchaseLoginPass(ILoginPassModelBase loginPassModel) => Refuse();

        private static Task<(bool Success, List<ItemInfo>? Items)> Refuse() => Task.FromResult<(bool, List<ItemInfo>?)>((false, null));
    }
}

/// <summary>All passes as the shop page offers them.</summary>
[ResourceKey("Sample_Pass_Offers")]
public sealed class SamplePassOffersPresenter : Presenter
{
    [Inject]
    private readonly LevelStagePass levelPass = null!;

    [Inject]
    private readonly LeagueStagePass leaguePass = null!;

    [Part]
    private readonly ContentsShopDorozPassPresenter seasonPass = null!;

    [Part]
    private readonly PanelShopStagePassPresenter[] stagePasses = null!;

    [Part]
    private readonly ContentsShopLoginPassPresenter loginPasses = null!;

    protected override void OnSetup()
    {
        seasonPass.HideOnHide(this).Show(0);
        stagePasses[0].HideOnHide(this).Show(levelPass);
        stagePasses[1].HideOnHide(this).Show(leaguePass);
        loginPasses.HideOnHide(this).Show(0);
    }
}
