namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>The ladder of crowns with all arenas, leagues and rewards. It opens where something waits, or where the player is.</summary>
[ResourceKey("Window_Full_Arena_Info")]
public sealed class WindowArenaInfoPresenter : WindowPresenter
{
    private const float SecondsToScroll = 0.5f;

    private readonly ReactiveProperty<bool> seasonSlotOverlayActive = new();

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IArenaModel arenaModel = null!;

    [Inject]
    private readonly ITutorialNotifierOutGame tutorialNotifierOutGame = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    /// <summary>They lead back to the player's place when it is out of sight.</summary>
    [Part]
    private readonly Button? arrowUpButton;

    [Part]
    private readonly Button? arrowDownButton;

    /// <summary>Lies over the lower end of the list while the season's own row is further down.</summary>
    [Part]
    private readonly SlotArSeasonPresenter seasonTitlePresenter = null!;

    [Part]
    private readonly ButtonCrystalCrownPresenter crystalCrownPresenter = null!;

    private int lastSeasonId = -1;

    protected override void OnSetup()
    {
        seasonModel.League.Subscribe(ShowCrystalCrowns).DisposeOnHide(this);
        CreateCellData(seasonModel.SeasonId.CurrentValue);
        dataProvider.Bind<SlotArBandPresenterBase, BandCell>(this, static (slot, cell) => slot.Show(cell));
        dataProvider.Bind<SlotArSeasonPresenter, SeasonCell>(this, (slot, _) => slot.Show(seasonSlotOverlayActive));
        dataProvider.Refresh();

        var isOpen = false;
        arenaModel
            .ReceivableReward.CombineLatest(seasonModel.Crown, static (reward, crown) => reward?.crown ?? crown)
            .Subscribe(crown => ScrollToCrown(crown, isOpen ? SecondsToScroll : 0))
            .DisposeOnHide(this);
        isOpen = true;

        Observable
            .EveryUpdate()
            .Prepend(Unit.Default)
            .Select(dataProvider.View, static (_, view) => (view.FirstVisibleDataIndex, view.LastVisibleDataIndex))
            .CombineLatest(seasonModel.Crown, static (seen, crown) => (seen, crown))
            .DistinctUntilChanged()
            .Subscribe(now => OnScroll(now.seen.FirstVisibleDataIndex, now.seen.LastVisibleDataIndex, now.crown))
            .DisposeOnHide(this);
        foreach (var arrow in new[] { arrowUpButton, arrowDownButton })
            arrow
                ?.OnClick.Subscribe(
                    this,
                    static (_, window) => window.ScrollToCrown(window.seasonModel.Crown.CurrentValue, SecondsToScroll)
                )
                .DisposeOnHide(this);
        tutorialNotifierOutGame.OnShowOutGameArenaPresenter();
    }

    protected override void OnHide() => dataProvider.ClearAll();

    private void ShowCrystalCrowns(int league)
    {
        if (league > 0)
            crystalCrownPresenter.HideOnHide(this).Show();
        else
            crystalCrownPresenter.Hide();
    }

    private void CreateCellData(int season)
    {
        if (lastSeasonId == season)
            return;

        lastSeasonId = season;
        dataProvider.CellDataInfos.Clear();
        dataProvider.CellDataInfos.AddRange(LadderCell.CreateAll(tableFacade, season));
    }

    /// <summary>Brings the place of these crowns to the middle.</summary>
    private void ScrollToCrown(int crown, float seconds)
    {
        var band = tableFacade.GetTable<TableBand>().GetBandFromCrown(crown)?.id_band ?? 0;
        var index = dataProvider.CellDataInfos.FindIndex(cell => cell is BandCell row && row.Band.id_band == band);
        if (index < 0)
            dataProvider.View.JumpToDataIndex(dataProvider.CellDataInfos.Count - 1, 1, 1, true, duration: seconds);
        else
            dataProvider.View.JumpToDataIndex(
                index,
                0.5f,
                ((BandCell)dataProvider.CellDataInfos[index]).GetRateFromCrown(crown),
                true,
                duration: seconds
            );
    }

    private void OnScroll(int firstVisible, int lastVisible, int crown)
    {
        var own = dataProvider.CellDataInfos.FindIndex(cell => ((LadderCell)cell).MinCrown <= crown);
        arrowUpButton?.SetActive(own < firstVisible);
        arrowDownButton?.SetActive(own > lastVisible);

        var season = dataProvider.CellDataInfos.FindIndex(static cell => cell is SeasonCell);
        var isBelow = season >= 0 && season >= lastVisible;
        if (isBelow == seasonSlotOverlayActive.Value && seasonTitlePresenter.IsShow == isBelow)
            return;

        seasonSlotOverlayActive.Value = isBelow;
        if (isBelow)
            seasonTitlePresenter.HideOnHide(this).Show(null);
        else
            seasonTitlePresenter.Hide();
    }
}
