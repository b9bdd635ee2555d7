namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A card or rune to choose, how many of it, and who hears that the player takes it. It shows how far they are with it; a tap tells the rest.
/// </summary>
[ResourceKey("Slot_Reward_Offer")]
public sealed class SlotRewardOfferPresenter : Presenter<int, int, Action<int>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    /// <summary>"Type1" to "Type4"; nothing for a card.</summary>
    [Part]
    private readonly StateActivator typeActivator = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly ClipProgressPresenter progressPresenter = null!;

    /// <summary>Runes that wait for their card, or for its level.</summary>
    [Part]
    private readonly Label lockedCountText = null!;

    [Part]
    private readonly SceneObject newMark = null!;

    protected override void OnSetup(int itemId, int count, Action<int> onTake)
    {
        countText.Text = $"x{count}";
        if (tableFacade.GetTable<TableRune>().GetValue(itemId, false) is { } rune)
            ShowRune(rune, onTake);
        else
            ShowCard(itemId, onTake);
    }

    private void ShowCard(int cardId, Action<int> onTake)
    {
        var card = cardDeckQuery.GetCardInfo(cardId).CloneWithDetachReactive();
        ShowPicture(cardId, ERuneType.Undefined);
        newMark.SetActive(!cardDeckQuery.IsOwnedCard(cardId));
        lockedCountText.SetActive(false);
        int grade = (int)tableFacade.GetCardGrade(cardId);
        int? required = tableFacade.GetTable<TableCardLv>().GetValue(grade, card.Level.Value + 1, false)?.req_card;
        ShowProgress(card.Count.Value, required ?? CountProgress.NoNextLevel);
        slotButton
            .BindToOnClick(async () =>
            {
                var window = await rootCanvasPresenterFactory.Open<WindowCardInfoPresenter>(w =>
                    w.HideOnHide(this).Show(card, runeManager.GetRunes(cardId), WindowCardMode.Create(EWindowCardInfoMode.SelectType))
                );
                window?.OnReceiveAsObservable.Take(1).Subscribe(_ => Take(window, cardId, onTake)).DisposeOnHide(window);
            })
            .DisposeOnHide(this);
    }

    private void ShowRune(tc_rune row, Action<int> onTake)
    {
        var rune = runeManager.GetRune(row.id_rune);
        ShowPicture(row.id_card, row.GetRuneType());
        newMark.SetActive(!runeManager.IsOwnedRune(row.id_rune));
        bool canRise = rune is { IsLocked.CurrentValue: false, OwnedCard.CurrentValue: true };
        lockedCountText.SetActive(!canRise);
        lockedCountText.Text = $"{rune?.Count.CurrentValue ?? 0}";
        if (canRise)
            ShowProgress(
                rune!.Count.CurrentValue,
                rune.IsMaxLevel.CurrentValue ? CountProgress.NoNextLevel : rune.RequiredCount.CurrentValue
            );
        else
            progressPresenter.Hide();
        slotButton
            .BindToOnClick(async () =>
            {
                var window = await rootCanvasPresenterFactory.Open<WindowRuneUpgradePresenter>(w =>
                    w.HideOnHide(this)
                        .Show(rune ?? new InfoRuneModel(row.id_rune, 0, false, tableFacade), EWindowCardInfoMode.SelectType, null, false)
                );
                window?.OnReceiveAsObservable.Take(1).Subscribe(_ => Take(window, row.id_rune, onTake)).DisposeOnHide(window);
            })
            .DisposeOnHide(this);
    }

    private static void Take(PresenterBase window, int itemId, Action<int> onTake)
    {
        window.Hide();
        onTake(itemId);
    }

    private void ShowPicture(int cardId, ERuneType type)
    {
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
        typeActivator.SetState($"{type}");
        nameText.SetText(tableFacade.GetTable<TableCard>().GetValue(cardId, false)?.sid_name);
    }

    private void ShowProgress(int count, int required) => progressPresenter.HideOnHide(this).Show(count, count, required);
}
