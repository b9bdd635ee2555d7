namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The hundred players with the most crowns of a season, the player's own place, and the three best of the season before.</summary>
public sealed class ContentSeasonCrownRankPresenter : Presenter<int>
{
    [Inject]
    private readonly IRankModel rankModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly ContentSeasonBannerPresenter seasonBannerPresenter = null!;

    [Part]
    private readonly Button prevSeasonButton = null!;

    /// <summary>"loading", "ranking", with nobody in it "empty", and without an answer "failed".</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly SlotSeasonCrownRankPresenter userSeasonCrownRankPresenter = null!;

    /// <summary>Shown while the player has no place, but may still win one.</summary>
    [Part]
    private readonly SceneObject ifNotExistUserRankText = null!;

    [Part]
    private readonly SceneObject prevRank3Root = null!;

    [Part]
    private readonly TextSetter prevRank3TitleText = null!;

    [Part]
    private readonly SlotSimpleSeasonCrownRankPresenter[] prevRank3Slots = [];

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup(int seasonId)
    {
        seasonBannerPresenter.HideOnHide(this).Show(seasonId);
        prevRank3TitleText.SetTextFormat("prev_rank_title", seasonId - 1);
        prevSeasonButton.SetActive(seasonId > 1 && seasonId == seasonModel.SeasonId.CurrentValue);
        prevSeasonButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowPrevSeasonCrownRankPresenter>(w => w.Show(seasonId - 1)))
            .DisposeOnHide(this);
        dataProvider.Bind<SlotSeasonCrownRankPresenter, RankCell>(
            this,
            (slot, row) => slot.Show(seasonId, row.Model, row.Model.UserId == userInfo.UserId)
        );
        Load(seasonId, Showing).FireAndForget();
    }

    private async Task Load(int seasonId, CancellationToken showing)
    {
        stateActivator.SetState("loading");
        if (await rankModel.GetSeasonCrownRankModel(seasonId).While(showing) is not { } ranking)
        {
            stateActivator.SetState("failed");
            return;
        }

        stateActivator.SetState(ranking.Rank100.Count > 0 ? "ranking" : "empty");
        prevRank3Root.SetActive(ranking.PrevRank3.Count > 0);
        foreach (var (place, slot) in prevRank3Slots.Index())
            if (place < ranking.PrevRank3.Count)
                slot.HideOnHide(this).Show(seasonId - 1, ranking.PrevRank3[place]);
            else
                slot.Hide();

        var own = ranking.UserRank > 0 ? rankModel.GetUserSeasonCrownRankItemModel(seasonId) : null;
        ifNotExistUserRankText.SetActive(own is null && seasonId == seasonModel.SeasonId.CurrentValue);
        if (own is null)
            userSeasonCrownRankPresenter.Hide();
        else
            userSeasonCrownRankPresenter.HideOnHide(this).Show(seasonId, own, true);

        dataProvider.CellDataInfos.Clear();
        dataProvider.CellDataInfos.AddRange(ranking.Rank100.Select(static model => new RankCell(model)));
        await dataProvider.Refresh();
    }

    private sealed class RankCell(ISeasonCrownRankItemModel model) : CellDataInfo
    {
        public override string Identifier => "slot";

        public ISeasonCrownRankItemModel Model => model;
    }
}

/// <summary>The ranking of the season before.</summary>
[ResourceKey("Window_Ranking_Battle_Previous")]
public sealed class WindowPrevSeasonCrownRankPresenter : WindowPresenter<int>
{
    [Part]
    private readonly ContentSeasonCrownRankPresenter contentSeasonCrownRankPresenter = null!;

    protected override void OnSetup(int seasonId) => contentSeasonCrownRankPresenter.HideOnHide(this).Show(seasonId);
}
