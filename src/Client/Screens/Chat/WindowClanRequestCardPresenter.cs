namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>All cards for which the player may ask the clan today. Once a week there are epic ones among them.</summary>
[ResourceKey("Window_Clan_Request_Card")]
public sealed class WindowClanRequestCardPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IClanRequestModel clanRequestModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly TextSetter limitTitleText = null!;

    [Part]
    private readonly TextSetter limitDescText = null!;

    /// <summary>Until the bonus ends.</summary>
    [Part]
    private readonly TextSetterForTime timeText = null!;

    [Part]
    private readonly SceneObject towersRoot = null!;

    [Part]
    private readonly SceneObject unitsRoot = null!;

    [Part]
    private readonly StateActivator bonusActivator = null!;

    protected override void OnSetup()
    {
        var isBonusDay = clanRequestModel.IsBonusRequestCardDay.CurrentValue;
        var isBonusUsed = clanRequestModel.IsEpicRequestedToday.CurrentValue;
        bonusActivator.SetState(
            !isBonusDay ? "normal"
            : isBonusUsed ? "bonus_requested"
            : "bonus"
        );
        var arenaId = seasonModel.Arena.CurrentValue;
        if (tableFacade.GetTable<TableArena>().GetValue(arenaId, false) is not { } arena)
        {
            Log.Error($"-76261|WindowClanRequestCardPresenter - invalid tcArena {arenaId}");
            return;
        }

        if (seasonModel.League.CurrentValue < 1)
            limitTitleText.SetTextFormat("clan_request_limit_info", arenaId);
        else
            limitTitleText.SetText("clan_request_limit_info_league");
        if (isBonusDay)
            limitDescText.SetTextFormat(
                "clan_request_grade_info_bonus_sunday",
                arena.card_request_1,
                arena.card_request_2,
                arena.card_request_3
            );
        else
            limitDescText.SetTextFormat("clan_request_grade_info", arena.card_request_1, arena.card_request_2);
        timeModel
            .ObserveSecondsUntil(timeModel.NextUserDayStartTimestamp)
            .Subscribe(timeText, static (seconds, text) => text.SetText(seconds))
            .DisposeOnHide(this);
        clanRequestModel
            .IsBonusRequestCardDay.Where(isBonus => isBonusDay && !isBonus)
            .Subscribe(this, static (_, window) => window.Hide())
            .DisposeOnHide(this);
        ShowCards(isBonusDay && !isBonusUsed ? ECardGrade.Epic : ECardGrade.Rare, Showing).FireAndForget();
    }

    private async Task ShowCards(ECardGrade highest, CancellationToken showing)
    {
        var cards = tableFacade.GetTable<TableCard>();
        var offered = presetModel
            .OwnedCardInfos.Select(card => (Card: card, Row: cards[card.Id]))
            .Where(offer => offer.Row.GetCardGrade() <= highest)
            .OrderBy(static offer => offer.Row.grade)
            .ThenByDescending(static offer => offer.Card.Level.Value)
            .ThenBy(static offer => offer.Card.Id)
            .ToLookup(static offer => offer.Row.type == (int)CardType.Tower, static offer => offer.Card);
        await ShowCards(offered[true], towersRoot, showing);
        await ShowCards(offered[false], unitsRoot, showing);
    }

    private async Task ShowCards(IEnumerable<CardInfo> cards, SceneObject root, CancellationToken showing)
    {
        foreach (var card in cards)
        {
            if (await poolingPresenterFactory.Create<SlotCardPresenter>(root.Transform, showing) is not { } slot)
                continue;

            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this).Show(card);
            slot.BindToOnClick(() => Ask(card)).DisposeOnHide(slot);
        }
    }

    private async Task Ask(CardInfo card)
    {
        var answer = new Answer<bool>();
        if (await rootCanvasPresenterFactory.Open<WindowClanRequestCardConfirmPresenter>(w => w.Show(card, answer)) is null)
            return;

        if (await answer && await clanRequestModel.RequestCardRequest(card.Id))
            Hide();
    }
}
