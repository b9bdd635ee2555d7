namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How the clans stand in this week's race.</summary>
public sealed class ContentClanRaceTrackRankPresenter : Presenter
{
    private const int WeekSeconds = 7 * ApiServerTime.DaySeconds;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly IRaceTrackClanRankingModel clanRankModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly TextSetter roundText = null!;

    [Part]
    private readonly TextSetterForTime roundEndTimeText = null!;

    [Part]
    private readonly Button prevRankButton = null!;

    [Part]
    private readonly Button rankRewardButton = null!;

    /// <summary>"loading", "ranking", without clans "empty", and without an answer "failed".</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly SlotClanRankPresenter myClanRankPresenter = null!;

    /// <summary>How old the ranking is.</summary>
    [Part]
    private readonly TextSetter updateTimeText = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup()
    {
        seasonModel
            .SeasonId.CombineLatest(seasonModel.Week, static (season, week) => (season, week))
            .Subscribe(now => roundText.SetTextFormat("racetrack_clan_reward_title_info", now.season, now.week))
            .DisposeOnHide(this);
        prevRankButton.BindToOnClick(OnClickPrevRank).DisposeOnHide(this);
        rankRewardButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowRaceTrackClanRankRewardPresenter>(w => w.HideOnHide(this).Show()))
            .DisposeOnHide(this);
        dataProvider.BindClans(this);
        Load(Showing).FireAndForget();
    }

    private async Task Load(CancellationToken showing)
    {
        stateActivator.SetState("loading");
        roundEndTimeText.SetActive(false);
        var ranking = await clanRankModel.RequestRank().While(showing);
        stateActivator.SetState(
            !ranking.IsKnown ? "failed"
            : ranking.RankClanInfos is { Count: > 0 } ? "ranking"
            : "empty"
        );
        roundEndTimeText.SetActive(ranking.IsKnown);
        timeModel.SecondsUntil(ranking.KeyTimestamp + WeekSeconds).Subscribe(left => roundEndTimeText.SetText(left)).DisposeOnHide(this);
        if (ranking.MyClanInfo is { } own)
            myClanRankPresenter.HideOnHide(this).Show(ranking.MyClanRank, own);
        else
            myClanRankPresenter.Hide();
        updateTimeText.Set(ClanTexts.FromAge(ApiServerTime.GetServerUnixTimestamp() - clanRankModel.SnapshotTimestamp));
        await dataProvider.ShowClans(ranking.RankClanInfos);
    }

    private async Task OnClickPrevRank()
    {
        var ranking = await clanRankModel.RequestPrevRank();
        if (ranking.RankClanInfos is { Count: > 0 })
            await rootCanvasPresenterFactory.Open<WindowRaceTrackClanPrevRankPresenter>(w => w.HideOnHide(this).Show(ranking));
        else if (ranking.IsKnown)
            systemMessage.ShowMessage("racetrack_clan_previous_empty");
    }
}
