namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A card or rune to choose, how many of it, whether its window asks first, and who hears that the player takes it. It shows how far they are
/// with it.
/// </summary>
[ResourceKey("Slot_Reward_Offer")]
public sealed class SlotRewardOfferPresenter : Presenter<int, int, bool, Action>
{
    private Tween waiting;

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

    /// <summary>Tells all about it, where a tap on the rest takes it.</summary>
    [Part]
    private readonly Button infoButton = null!;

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

    public int ItemId { get; private set; }

    /// <summary>Hops now and then until it is chosen.</summary>
    public void Wait(float delay) => waiting = Area.Play(Movement.Hop, delay).Repeated();

    /// <summary>It is the player's: nothing else can be done with it.</summary>
    public void Take()
    {
        waiting.Kill(true);
        slotButton.Enabled = false;
        infoButton.SetActive(false);
        Area.Play(Movement.Jump);
    }

    protected override void OnSetup(int itemId, int count, bool asks, Action onTake)
    {
        ItemId = itemId;
        countText.Text = $"x{Numerals.Write(count)}";
        slotButton.Enabled = true;
        infoButton.SetActive(!asks);
        if (tableFacade.GetTable<TableRune>().GetValue(itemId, false) is { } rune)
            ShowRune(rune, asks, onTake);
        else
            ShowCard(itemId, asks, onTake);
    }

    protected override void OnHide() => waiting.Kill(true);

    private void ShowCard(int cardId, bool asks, Action onTake)
    {
        var card = cardDeckQuery.GetCardInfo(cardId).CloneWithDetachReactive();
        ShowPicture(cardId, ERuneType.Undefined);
        newMark.SetActive(!cardDeckQuery.IsOwnedCard(cardId));
        lockedCountText.SetActive(false);
        var grade = (int)tableFacade.GetCardGrade(cardId);
        var required = tableFacade.GetTable<TableCardLv>().GetValue(grade, card.Level.Value + 1, false)?.req_card;
        ShowProgress(card.Count.Value, required ?? CountProgress.NoNextLevel);
        Bind(
            asks,
            onTake,
            async mode =>
            {
                var window = await rootCanvasPresenterFactory.Open<WindowCardInfoPresenter>(w =>
                    w.HideOnHide(this).Show(card, runeManager.GetRunes(cardId), WindowCardMode.Create(mode))
                );
                window?.OnReceiveAsObservable.Take(1).Subscribe(_ => Take(window, onTake)).DisposeOnHide(window);
            }
        );
    }

    private void ShowRune(tc_rune row, bool asks, Action onTake)
    {
        var rune = runeManager.GetRune(row.id_rune);
        ShowPicture(row.id_card, row.GetRuneType());
        newMark.SetActive(!runeManager.IsOwnedRune(row.id_rune));
        var canRise = rune is { IsLocked.CurrentValue: false, OwnedCard.CurrentValue: true };
        lockedCountText.SetActive(!canRise);
        lockedCountText.Text = Numerals.Write(rune?.Count.CurrentValue ?? 0);
        if (canRise)
            ShowProgress(
                rune!.Count.CurrentValue,
                rune.IsMaxLevel.CurrentValue ? CountProgress.NoNextLevel : rune.RequiredCount.CurrentValue
            );
        else
            progressPresenter.Hide();
        Bind(
            asks,
            onTake,
            async mode =>
            {
                var window = await rootCanvasPresenterFactory.Open<WindowRuneUpgradePresenter>(w =>
                    w.HideOnHide(this).Show(rune ?? new InfoRuneModel(row.id_rune, 0, false, tableFacade), mode, null, false)
                );
                window?.OnReceiveAsObservable.Take(1).Subscribe(_ => Take(window, onTake)).DisposeOnHide(window);
            }
        );
    }

    /// <param name="open">Opens the window of the card or rune.</param>
    private void Bind(bool asks, Action onTake, Func<EWindowCardInfoMode, Task> open)
    {
        infoButton.BindToOnClick(() => open(EWindowCardInfoMode.InfoOnly)).DisposeOnHide(this);
        if (asks)
            slotButton.BindToOnClick(() => open(EWindowCardInfoMode.SelectType)).DisposeOnHide(this);
        else
            slotButton.AsDecision().Subscribe(onTake, static (_, take) => take()).DisposeOnHide(this);
    }

    private static void Take(PresenterBase window, Action onTake)
    {
        window.Hide();
        onTake();
    }

    private void ShowPicture(int cardId, ERuneType type)
    {
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
        typeActivator.SetState($"{type}");
        nameText.SetText(tableFacade.GetTable<TableCard>().GetValue(cardId, false)?.sid_name);
    }

    private void ShowProgress(int count, int required) => progressPresenter.HideOnHide(this).Show(count, count, required);
}
