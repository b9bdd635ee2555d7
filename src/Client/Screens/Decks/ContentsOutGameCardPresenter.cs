namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// The player's decks and cards. What they change stays on this device until they leave the page. Shown with a card, it
/// puts that card into the deck.
/// </summary>
[ResourceKey("Contents_OutGame_Card")]
public sealed partial class ContentsOutGameCardPresenter : Presenter<CardInfo?>
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Inject]
    private readonly ITrainingProcessor trainingProcessor = null!;

    [Inject]
    private readonly ServerCacheModel serverCacheModel = null!;

    [Part]
    private readonly DeckTab[] presets = [];

    [Part]
    private readonly SlotTowerWidePresenter towerPresenter = null!;

    [Part]
    private readonly SlotCardPresenter[] deckCardUnitPresenters = [];

    [Part]
    private readonly CompactDeckBar simpleDeckInfo = null!;

    [Part]
    private readonly SlotCardPresenter simpleDeckTowerSlot = null!;

    [Part]
    private readonly SlotCardPresenter[] simpleDeckUnitSlots = [];

    [Part]
    private readonly Button masteryButton = null!;

    [Part]
    private readonly Button copyPresetButton = null!;

    [Part]
    private readonly Button practiceButton = null!;

    /// <summary>Points at the button until the player has practised once.</summary>
    [Part]
    private readonly SceneObject practiceBalloonRoot = null!;

    /// <summary>One for each grade.</summary>
    [Part]
    private readonly SlotJokerCardBarPresenter[] jokerCardBarPresenters = [];

    protected override void OnSetup(CardInfo? useCardInfo)
    {
        scrollRect.Position = 0;
        ShowPresets();
        foreach (var slots in new[] { deckCardUnitPresenters, simpleDeckUnitSlots })
        foreach (var (place, slot) in slots.Index())
            slot.BindToOnClick(() => OnClickDeckUnit(place)).DisposeOnHide(this);
        foreach (var slot in new[] { towerPresenter, simpleDeckTowerSlot })
            slot.BindToOnClick(OnClickDeckTower).DisposeOnHide(this);
        masteryButton.BindToOnClick(OnClickMastery).DisposeOnHide(this);
        copyPresetButton.OnClick.Subscribe(this, static (_, page) => page.OnClickCopy()).DisposeOnHide(this);
        practiceButton.BindToOnClick(StartPractice).DisposeOnHide(this);
        serverCacheModel
            .ContentOpen.ConfirmTrainingContentOpen.Select(static isKnown => !isKnown)
            .SubscribeToGameObjectActive(practiceBalloonRoot)
            .DisposeOnHide(this);
        foreach (var bar in jokerCardBarPresenters)
            bar.HideOnHide(this).Show();
        simpleDeckInfo.Follow(scrollRect, this);
        FollowNavigation();

        presetModel
            .OnUpdateDeck.Prepend(Unit.Default)
            .Where(_ => IsShow)
            .Subscribe(this, static (_, page) => page.UpdateDeck())
            .DisposeOnHide(this);
        ShowCollection();
        if (useCardInfo != null)
            OnClickToUse(useCardInfo);
    }

    /// <summary>Only what has changed is sent.</summary>
    protected override void OnHide()
    {
        changeCardPresenter.Hide();
        presetModel.RequestSync().FireAndForget();
    }

    private void ShowPresets()
    {
        presetModel
            .SelectDeckId.Subscribe(id =>
            {
                if (presets.ElementAtOrDefault(id - 1) is { } chosen)
                    chosen.Toggle.IsOn = true;
            })
            .DisposeOnHide(this);
        foreach (var (index, preset) in presets.Index())
        {
            preset.Toggle.SetActiveIfNotNull(presetModel.GetCardIdPreset(index + 1) != null);
            preset
                .Toggle.OnChange.Where(static isOn => isOn)
                .Subscribe(_ =>
                {
                    changeCardPresenter.Finish();
                    presetModel.RequestChangePresetId(index + 1);
                })
                .DisposeOnHide(this);
            preset.Open(seasonModel, this, OnClickPurchaseDorozPass);
        }
    }

    private void UpdateDeck()
    {
        Show(towerPresenter, presetModel.TowerCardInfo);
        Show(simpleDeckTowerSlot, presetModel.TowerCardInfo);
        var units = presetModel.UnitCardInfos;
        PresenterUtility.ShowWithModels(deckCardUnitPresenters, units, Show);
        PresenterUtility.ShowWithModels(simpleDeckUnitSlots, units, Show);
    }

    private void Show(SlotCardPresenter slot, CardInfo? card)
    {
        slot.Hide();
        if (card is null)
            return;

        slot.HideOnHide(this).Show(card);
        if (slot.Object.GetComponentInChildren<SlotNotiSetter>() is { } badge)
            badge.BindTo(ENotiWithParamType.ExistNewlyAcquiredUnreadRune, card.Id).DisposeOnHide(slot);
    }

    private async Task OnClickMastery()
    {
        var model = new UserMasteryPresenterModel(presetModel, userInfo);
        var window = await rootCanvasPresenterFactory.Open<WindowMasteryPresenter>(w =>
            w.Show(model, presetModel.TowerCardInfo, presetModel.UnitCardInfos)
        );
        window?.HideOnHide(this);
    }

    private void OnClickCopy()
    {
        if (presetModel.GetMasteryAccessor(presetModel.SelectDeckId.CurrentValue) is { } masteries)
            tooltipManager
                .Show<TooltipCopyDeckPresenter>(
                    copyPresetButton.Area,
                    EAnchorEdge.Bottom,
                    tooltip => tooltip.Show(presetModel, masteries, true),
                    this
                )
                .FireAndForget();
    }

    private Task StartPractice()
    {
        serverCacheModel.ContentOpen.SetTrainingContentConfirm(true);
        return trainingProcessor.StartTraining(null, presetModel);
    }

    private void OnClickPurchaseDorozPass() =>
        rootCanvasPresenterFactory.Open<WindowDorozPassPresetPurchase>(static window => window.Show(new Answer<bool>())).FireAndForget();
}
