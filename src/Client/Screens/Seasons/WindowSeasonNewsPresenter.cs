namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What a season brings: its events, cards, emoticons and battlefields. In a new season they come one after the other.</summary>
[ResourceKey("Window_Season_News")]
public sealed class WindowSeasonNewsPresenter : Presenter<int, bool>
{
    private readonly List<Area> news = [];

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Inject]
    private readonly ICrownRecordModel crownRecordModel = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Part]
    private readonly ContentSeasonBannerPresenter seasonBannerPresenter = null!;

    [Part]
    private readonly ScrollView scrollRect = null!;

    /// <summary>Seconds before the first of the news appears.</summary>
    [Part]
    private readonly float activateStartDelay = 1;

    /// <summary>The best of the last season have presents for everybody.</summary>
    [Part]
    private readonly SceneObject prevRankRoot = null!;

    [Part]
    private readonly TextSetter prevRankTitleText = null!;

    [Part]
    private readonly TextSetter prevRankDescText = null!;

    [Part]
    private readonly TooltipTrigger prevRankTooltipTrigger = null!;

    [Part]
    private readonly SceneObject crownRecordRoot = null!;

    [Part]
    private readonly TextSetter crownRecordTitleText = null!;

    [Part]
    private readonly TooltipTrigger crownRecordTooltipTrigger = null!;

    /// <summary>While nobody has come so far.</summary>
    [Part]
    private readonly SceneObject noCrownRecordRoot = null!;

    /// <summary>For those who were first, the fewest crowns first.</summary>
    [Part]
    private readonly SlotSeasonFirstPresenter[] crownRecordSlots = [];

    [Part]
    private readonly SceneObject cardRoot = null!;

    [Part]
    private readonly SlotProfileCardPresenter[] cards = [];

    [Part]
    private readonly SceneObject emoticonRoot = null!;

    [Part]
    private readonly Area emoticonListRoot = null!;

    [Part]
    private readonly SceneObject battleSkinRoot = null!;

    [Part]
    private readonly Area battleSkinListRoot = null!;

    protected override void OnSetup(int seasonId, bool showFx)
    {
        news.Clear();
        scrollRect.Position = 0;
        crownRecordModel.ReadCurCrownRecord();
        seasonBannerPresenter.HideOnHide(this).Show(seasonId);
        ShowPrevRankEvent(seasonId);
        ShowCrownRecords(seasonId);
        ShowCards(seasonId);
        ShowRest(seasonId, showFx, Showing).FireAndForget();
    }

    private void ShowPrevRankEvent(int seasonId)
    {
        prevRankRoot.SetActive(tableFacade.IsEnablePrevRankEvent(seasonId));
        prevRankTitleText.SetTextFormat("prev_rank_title", seasonId);
        prevRankDescText.SetTextFormat("prev_rank_info", seasonId + 1);
        Explain<TooltipPrevRankInfoPresenter>(prevRankTooltipTrigger);
    }

    private void ShowCrownRecords(int seasonId)
    {
        crownRecordRoot.SetActive(tableFacade.IsEnableCrownRecordEvent(seasonId));
        crownRecordTitleText.SetTextFormat("crown_record_title", seasonId);
        foreach (var (place, slot) in crownRecordSlots.Index())
            if (crownRecordModel.CrownRecordInfos.FirstOrDefault(info => info.Type == ECrownRecordType.First6000 + place) is { } info)
                slot.HideOnHide(this).Show(info);
            else
                slot.Hide();
        noCrownRecordRoot.SetActive(crownRecordModel.CrownRecordInfos.Count == 0);
        Explain<TooltipCrownRecordInfoPresenter>(crownRecordTooltipTrigger);
    }

    private void Explain<T>(TooltipTrigger trigger)
        where T : TooltipPresenter =>
        trigger
            .OnShowAsObservable()
            .Subscribe(at => tooltipManager.Show<T>(at, static tooltip => tooltip.Show(), this).FireAndForget())
            .DisposeOnHide(this);

    private void ShowCards(int seasonId)
    {
        var rows = tableFacade
            .GetTable<TableCard>()
            .Where(card => card.season == seasonId && card.IsVisibleOnDeck())
            .OrderByDescending(static card => card.grade)
            .ThenBy(static card => card.id_card)
            .Take(cards.Length)
            .ToArray();
        Open(cardRoot, rows.Length);
        foreach (var (place, slot) in cards.Index())
        {
            if (place >= rows.Length)
            {
                slot.Hide();
                continue;
            }

            var id = rows[place].id_card;
            slot.HideOnHide(this)
                .Show(CardInfo.GetDefaultCardInfo(id, tableFacade), runeManager.GetRunes(id), EWindowCardInfoMode.InfoOnly);
            news.Add(slot.Area);
        }
    }

    /// <summary>What comes from the pool, in the order of the tables.</summary>
    private async Task ShowRest(int seasonId, bool showFx, CancellationToken showing)
    {
        var emoticons = tableFacade
            .GetTable<TableEmote>()
            .Where(emote => emote.season == seasonId)
            .OrderByDescending(static emote => emote.type)
            .ThenBy(static emote => emote.id_emote)
            .ToArray();
        Open(emoticonRoot, emoticons.Length);
        foreach (var emoticon in emoticons)
        {
            if (await Take<SlotEmoticonTextPresenter>(emoticonListRoot, showing) is not { } slot)
                continue;

            slot.Show(emoticon.id_emote, true);
            slot.TouchPlay = slot.PlaySound = true;
        }

        var skins = tableFacade
            .GetTable<TableBattleSkin>()
            .Where(skin => skin.season == seasonId)
            .OrderBy(static skin => skin.id_battle_skin)
            .ToArray();
        Open(battleSkinRoot, skins.Length);
        foreach (var skin in skins)
            (await Take<SlotBattleFieldSkinTextPresenter>(battleSkinListRoot, showing))?.Show(
                skin.id_battle_skin,
                true,
                false,
                false,
                _ => rootCanvasPresenterFactory.Open<WindowBattleSkinInfoPresenter>(w => w.Show(skin)).FireAndForget()
            );

        if (showFx)
            await Reveal(showing);
    }

    /// <summary>A part of the news, unless there is nothing in it.</summary>
    private void Open(SceneObject section, int count)
    {
        section.SetActive(count > 0);
        if (count > 0)
            news.Add(section.Area);
    }

    private async Task<T?> Take<T>(Area parent, CancellationToken showing)
        where T : PresenterBase
    {
        var slot = (await poolingPresenterFactory.Create<T>(parent, showing))?.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this);
        if (slot != null)
            news.Add(slot.Area);
        return slot;
    }

    private async Task Reveal(CancellationToken showing)
    {
        foreach (var item in news)
            item.Object.SetActive(false);
        await Task.Delay(TimeSpan.FromSeconds(activateStartDelay), Stage.TimeProvider, showing);
        foreach (var item in news)
        {
            item.Object.SetActive(true);
            item.Play(Movement.Enter);
            await Task.Delay(TimeSpan.FromSeconds(Movement.Stagger), Stage.TimeProvider, showing);
        }
    }
}
