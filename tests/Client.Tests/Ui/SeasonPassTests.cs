namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Control;
using Vorn.Tiel.UI.Samples;

[Collection("HTTP")] // seasons end when others set the servers' clock
public sealed class SeasonPassTests : UiTest
{
    private readonly Context context;

    public SeasonPassTests()
    {
        var tables = new TableFacade(new TableSetting("", "0123456789abcdef"), null!);
        ContentTables.Fill(tables.GetTableMap());
        context = CreateServices();
        InterfaceServices.AddTo(context);
        context.RegisterParentInstance(tables);
    }

    public override void Dispose()
    {
        context.Destroy();
        base.Dispose();
    }

    [Theory]
    [InlineData(""" "soul": 127, "tier_free": 10, "tier_pass": -1 """, 11, "CanReceive UnLocked PassLock")]
    [InlineData(""" "soul": 127, "tier_free": 10, "tier_pass": -1 """, 12, "CanNotReceiveAndUnLocked UnLocked PassLock")]
    [InlineData(""" "soul": 127, "tier_free": 10, "tier_pass": -1 """, 13, "CanNotReceive SoulLock PassLock")]
    [InlineData(""" "soul": 340, "tier_free": 12, "tier_pass": -1 """, 14, "CanNotReceive TimeLock PassLock")] // eleven days open thirteen
    [InlineData(""" "soul": 127, "tier_free": 11, "tier_pass": 11, "pass": 1 """, 12, "CanNotReceiveAndUnLocked UnLocked CanReceive")]
    [InlineData(""" "soul": 400, "tier_free": 35, "tier_pass": 35, "pass": 1 """, 36, "TimeLock PassPlusLock")]
    public void Each_tier_says_what_can_be_taken_and_where_the_way_ends(string standing, int tier, string expected)
    {
        PassSamples.AddSeason(context, standing);
        var window = Now(context.Resolve<RootCanvasPresenterFactory>()!.Open<WindowDorozPassPresenter>(static w => w.Show(null)))!;
        window.Object.GetComponentInChildren<WindowDorozPassTierListPresenter>()!.RequestScrollTo(tier);
        for (var i = 0; i < 10; i++)
            Step(0.2);

        var row = window
            .Object.GetComponentsInChildren<SlotDorozPassTierPresenter>()
            .Single(r =>
                r.Object.GetComponentInChildren<DorozPassTierIconSetter>()!
                    .Object.GetComponentsInChildren<Label>()
                    .Any(l => l.Text == $"{tier}")
            );
        var states = row.Object.GetComponentsInChildren<StateActivator>().Where(static s => s.Object.Name is "rewardState" or "lockState");
        Assert.Equal(expected, string.Join(' ', states.Select(static s => s.CurrentState ?? "-")));
    }

    [Fact]
    public void What_a_season_offers_goes_with_it()
    {
        SampleScenes.Define(Stage);
        Check<WindowDorozPassPresenter>("season_pass");
        Check<WindowDorozPassPurchasePresenter>("season_pass_purchase");
        Check<WindowSeasonAttendanceEventPresenter>("season_attendance");

        Check<WindowDorozPassSoulUnlockPresenter>("season_pass", "soulUnlockButton");

        void Check<T>(string scene, string? press = null)
            where T : PresenterBase
        {
            Stage.Scenes.LoadAsync($"ui/{scene}");
            Step(0.1, 0.1, 0.5, 0.5, 0.5);
            var buttons = Stage.Scenes.Active.Roots.SelectMany(static root => root.GetComponentsInChildren<Button>());
            buttons.FirstOrDefault(button => button.Object.Name == press)?.Click();
            Step(0.1, 0.1);
            var window = Stage.Scenes.Active.GetComponent<T>()!;
            Stage.Contexts.Get("outgame").Resolve<SeasonScheduleModel>()!.CheatRaiseOnChangeSeason();
            Assert.False(window.IsShow, $"{window} stays.");
        }
    }

    [Fact]
    public void A_season_greets_the_player_once_also_when_a_battle_has_told_of_it_first()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/season_open");
        Step(0.1, 0.1, 0.5);
        var services = Stage.Contexts.Get("outgame");
        var clip = Stage.Scenes.Active.GetComponent<ClipSeasonOpenPresenter>()!;
        services.Register<SeasonOpenProcessor>();
        _ = services.CreateNow<SeasonOpenProcessor>();
        Assert.Equal((true, false), (IsGreeted(), IsGreeted()));

        bool IsGreeted()
        {
            clip.Hide();
            services.Resolve<SeasonScheduleModel>()!.CheatRaiseOnChangeSeason();
            Step(0.1);
            return clip.IsShow;
        }
    }
}
