namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Lets the player choose a deck before they join somebody who has invited them. The invitation hears whether they come.</summary>
[ResourceKey("Window_Join_Battle_Preset")]
public sealed class WindowJoinBattlePresetPresenter : WindowPresenter<BattleRequesterInfo>
{
    private bool expired;

    /// <summary>The player goes. What becomes of the invitation is no matter any more.</summary>
    private bool isOnTheWay;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    /// <summary>Whether the other still waits.</summary>
    [Part]
    private readonly TextSetter waitsText = null!;

    /// <summary>What the other plays with. Opponents don't show it.</summary>
    [Part]
    private readonly SlotBattleDeckPresenter requesterDeck = null!;

    /// <summary>The player's decks, by their ids from 1 on.</summary>
    [Part]
    private readonly DeckTab[] presets = [];

    /// <summary>The tower first.</summary>
    [Part]
    private readonly SlotProfileCardPresenter[] presetCards = [];

    [Part]
    private readonly SceneObject leftTimeRoot = null!;

    [Part]
    private readonly TextSetterForTime leftTimeText = null!;

    [Part]
    private readonly Button confirmButton = null!;

    protected override void OnSetup(BattleRequesterInfo requester)
    {
        var answer = new OwedAnswer<bool>(requester.OnConfirm).DisposeOnHide(this);
        titleText.Set(setter =>
            setter.SetTextFormat(
                "clan_contents_deck_setting_title",
                setter.GetOrErrorString(tableFacade.GetGameModeSid(requester.GameMode))
            )
        );
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, requester.CardId, false);
        nickNameSetter.Set(requester.Nick, requester.Pass);
        if (requester.BattlePresetInfo is { } deck && !requester.GameMode.HasTag_Pvp())
            requesterDeck.HideOnHide(this).Show(deck);
        else
            requesterDeck.Hide();

        foreach (var (place, preset) in presets.Index())
            Bind(preset, place + 1);
        presetModel.SelectDeckId.Subscribe(Choose).DisposeOnHide(this);
        presetModel.OnUpdateDeck.Prepend(Unit.Default).Subscribe(this, static (_, window) => window.ShowDeck()).DisposeOnHide(this);

        isOnTheWay = false;
        SetExpired(false);
        timeModel
            .ObserveSecondsUntil(Observable.Return(requester.ExpireTime))
            .Subscribe(leftTimeText, static (seconds, text) => text.SetText(seconds))
            .DisposeOnHide(this);
        requester.OnExpired.Take(1).Subscribe(SetExpired).DisposeOnHide(this);
        confirmButton.BindToOnClick(() => Confirm(answer)).DisposeOnHide(this);
    }

    private void Bind(DeckTab preset, int id)
    {
        preset.Toggle.SetActiveIfNotNull(presetModel.GetCardIdPreset(id) != null);
        preset.Toggle.OnChange.Where(static on => on).Subscribe(_ => presetModel.RequestChangePresetId(id)).DisposeOnHide(this);
        preset.Open(seasonModel, this, () => OfferPass().FireAndForget());
    }

    private void Choose(int id)
    {
        if (presets.ElementAtOrDefault(id - 1) is { } preset)
            preset.Toggle.IsOn = true;
    }

    private void ShowDeck() =>
        PresenterUtility.ShowWithModels(
            presetCards,
            presetModel.UnitCardInfos.Prepend(presetModel.TowerCardInfo),
            (slot, card) => slot.HideOnHide(this).Show(card, runeManager.GetRunes(card.Id), EWindowCardInfoMode.DeckType)
        );

    private void SetExpired(bool isExpired)
    {
        expired = isExpired;
        waitsText.SetText(isExpired ? "mode_request_time_over_msg" : "battle_waits");
        leftTimeRoot.SetActive(!isExpired);
        confirmButton.Object.SetGrayScale(isExpired);
    }

    private async Task Confirm(OwedAnswer<bool> answer)
    {
        if (isOnTheWay)
            return;

        if (expired)
        {
            systemMessage.ShowMessage("mode_request_time_over_msg");
            return;
        }

        isOnTheWay = true;
        await presetModel.RequestSync();
        answer.OnNext(true);
    }

    /// <summary>Some decks come with the season's pass.</summary>
    private async Task OfferPass()
    {
        var answer = new Answer<bool>();
        if (await rootCanvasPresenterFactory.Open<WindowDorozPassPresetPurchase>(w => w.Show(answer)) is not null && await answer)
            Hide();
    }
}
