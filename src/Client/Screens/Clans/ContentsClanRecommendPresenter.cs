namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Suggests clans to players who have none. It makes room for what a search finds.</summary>
[ResourceKey("Contents_Clan_Recommend")]
public sealed class ContentsClanRecommendPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IClanSearchModel clanSearchModel = null!;

    [Inject]
    private readonly IClanRecommendModel clanRecommendModel = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Part]
    private readonly CanvasGroup showRootCanvasGroup = null!;

    [Part]
    private readonly SlotClanPresenter[] slotClanPresenters = [];

    /// <summary>In the place of the list when nobody knows what is in it.</summary>
    [Part]
    private readonly SceneObject noAnswer = null!;

    [Part]
    private readonly Button refreshButton = null!;

    protected override void OnSetup()
    {
        foreach (var slot in slotClanPresenters)
            slot.SetActive(false);
        noAnswer.SetActive(false);
        clanSearchModel.KeyWord.Select(static keyWord => keyWord.Length == 0).Subscribe(SetVisible).DisposeOnHide(this);
        refreshButton.BindToOnClick(Refresh).DisposeOnHide(this);
        navigationOutGameModel
            .SelectedType.Where(static type => type == ENavigationType.Social)
            .Take(1)
            .Subscribe(_ => Fill(clanRecommendModel.GetRecommendClan()).FireAndForget())
            .DisposeOnHide(this);
    }

    private void SetVisible(bool visible) => (showRootCanvasGroup.Alpha, showRootCanvasGroup.TakesPointer) = (visible ? 1 : 0, visible);

    /// <summary>The button waits a little, so that nobody keeps the server busy with it.</summary>
    private async Task Refresh()
    {
        if (!await Fill(clanRecommendModel.RequestRefresh()))
            return;

        var delay = tableFacade.GetIntValueOrDefault("clan_recommend_refresh_delay", 1000);
        await Task.Delay(TimeSpan.FromMilliseconds(delay), Stage.TimeProvider);
    }

    /// <returns>False when the server refused; then the clans stay.</returns>
    private async Task<bool> Fill(Task<IEnumerable<ClanInfo>?> request)
    {
        var clans = await request.While(Showing);
        noAnswer.SetActive(clans is null && !Array.Exists(slotClanPresenters, static slot => slot.IsShow));
        if (clans is null)
            return false;

        PresenterUtility.ShowWithModels(slotClanPresenters, clans, (slot, clan) => slot.HideOnHide(this).Show(clan));
        return true;
    }
}
