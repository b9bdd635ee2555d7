namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <content>What the player can do with the card.</content>
public sealed partial class WindowCardInfoDetailPresenter
{
    private const string CardLevelUp = "cardLevelUp";

    [Inject]
    private readonly IGameCoinModel gameCoinModel = null!;

    [Inject]
    private readonly ICardExchanger cardExchanger = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Part]
    private readonly SceneObject upgradeRoot = null!;

    [Part]
    private readonly ButtonPurchasePresenter upgradeButton = null!;

    [Part]
    private readonly ButtonJokerCardPresenter jokerCardButton = null!;

    /// <summary>What the player gains by the card's next level.</summary>
    [Part]
    private readonly Label expText = null!;

    /// <summary>For a card that has reached its last level.</summary>
    [Part]
    private readonly SceneObject exchangeRoot = null!;

    [Part]
    private readonly ButtonExchangePresenter onyxExchangeButton = null!;

    [Part]
    private readonly ButtonExchangePresenter bloodGemExchangeButton = null!;

    /// <summary>The card's own place: it answers to an exchange, and what was won flies from there.</summary>
    [Part]
    private readonly Area cardFeedback = null!;

    [Part]
    private readonly Button useButton = null!;

    [Part]
    private readonly TextSetter useButtonText = null!;

    [Part]
    private readonly Button okButton = null!;

    [Part]
    private readonly Button receiveButton = null!;

    [Part]
    private readonly Button cancelButton = null!;

    [Part]
    private readonly Button favoriteButton = null!;

    /// <summary>"On" for the card that stands for the player, otherwise "Off".</summary>
    [Part]
    private readonly StateActivator favoriteState = null!;

    /// <summary>How many copies the player has of those that the next level takes.</summary>
    [Part]
    private readonly SceneObject copiesRoot = null!;

    /// <summary>Puts everything aside that hides the character.</summary>
    [Part]
    private readonly Toggle enjoyCharacterToggle = null!;

    private bool IsTutorialComplete => TutorialStepUtility.IsComplete(tutorialModel.MainTutorialStep.CurrentValue);

    private void ShowActions(CardInfo card, WindowCardMode cardMode)
    {
        var mode = cardMode.Mode;
        var isOwn = mode == EWindowCardInfoMode.DeckType && cardDeckQuery.IsOwnedCard(card.Id);
        var canUse =
            mode == EWindowCardInfoMode.SettingType || isOwn && !(cardDeckQuery.IsCardInDeck(card.Id) && model.CardType == ECardType.Tower);
        useButton.SetActive(canUse);
        useButtonText.SetText(cardMode.UseButtonSid);
        useButton.OnClick.Subscribe(onUse, static (_, use) => use.OnNext(Unit.Default)).DisposeOnHide(this);
        okButton.SetActive(mode == EWindowCardInfoMode.InfoOnly || mode == EWindowCardInfoMode.DeckType && !isOwn);
        cancelButton.SetActive(mode == EWindowCardInfoMode.SelectType);
        receiveButton.SetActive(mode == EWindowCardInfoMode.SelectType);

        copiesRoot.SetActive(isOwn);
        favoriteButton.SetActive(isOwn);
        favoriteButton.BindToOnClick(() => model.RequestFavoriteCard()).DisposeOnHide(this);
        model.FavoriteCardId.Subscribe(favorite => favoriteState.SetState(favorite == card.Id ? "On" : "Off")).DisposeOnHide(this);
        enjoyCharacterToggle.IsOn = false;
        enjoyCharacterToggle.SetActive(isOwn && IsTutorialComplete);

        upgradeRoot.SetActive(false);
        exchangeRoot.SetActive(false);
        if (isOwn)
            ShowUpgrade(card);
    }

    private void ShowUpgrade(CardInfo card)
    {
        upgradeButton.HideOnHide(this).Show(EGameCoinType.Gold, 0, TextSetter.FromSid("info_card_upgrade_btn"));
        upgradeButton.SetEventLogButtonType(CardLevelUp);
        upgradeButton.TryGuideGoToShop = IsTutorialComplete;
        upgradeButton.OnChargeCoin.Subscribe(onMoveForCharging, static (_, leave) => leave.OnNext(Unit.Default)).DisposeOnHide(this);
        upgradeButton.BindToOnClick(() => Upgrade(card)).DisposeOnHide(this);
        jokerCardButton.HideOnHide(this).Show(card);
        jokerCardButton.OnExchanged.Subscribe(count => ExchangeJokers(card, count, Showing).FireAndForget()).DisposeOnHide(this);
        onyxExchangeButton
            .Button.BindToOnClick(() =>
                Exchange<WindowExchangeOnyxPresenter>(
                    card,
                    (EObtainResourceType.Onyx, EObtainerType.CardInfoOnyx),
                    cardExchanger.RequestExchangeToOnyx,
                    Showing
                )
            )
            .DisposeOnHide(this);
        bloodGemExchangeButton
            .Button.BindToOnClick(() =>
                Exchange<WindowExchangeBloodGemPresenter>(
                    card,
                    (EObtainResourceType.BloodGem, EObtainerType.CardInfoBloodGem),
                    cardExchanger.RequestExchangeToBloodGem,
                    Showing
                )
            )
            .DisposeOnHide(this);

        var maxLevel = cardUpgradeChecker.GetMaxLevel(card.Id);
        card.Level.CombineLatest(card.Count, static (level, count) => (level, count))
            .Subscribe(now =>
            {
                var isLast = now.level >= maxLevel;
                upgradeRoot.SetActive(!isLast);
                exchangeRoot.SetActive(isLast);
                if (!isLast)
                    ShowNextLevel(card.Id, now.level + 1, now.count);
            })
            .DisposeOnHide(this);
        card.Level.Where(level => level >= maxLevel).Take(1).Subscribe(_ => ShowExchange(card.Id)).DisposeOnHide(this);
    }

    private void ShowNextLevel(int cardId, int level, int count)
    {
        var isEnough = count >= cardUpgradeChecker.GetRequiredCardCount(cardId, level);
        upgradeButton.SetActive(isEnough);
        upgradeButton.SetPrice(cardUpgradeChecker.GetRequiredPrice(cardId, level));
        jokerCardButton.SetActive(!isEnough);
        expText.SetActive(isEnough);
        expText.SetCount(cardUpgradeChecker.GetLevelUpExp(cardId, level), EIntToStringFormat.PlusNumber);
    }

    private void ShowExchange(int cardId)
    {
        onyxExchangeButton.HideOnHide(this).Show(EObtainerType.CardInfoOnyx, "change_onyx_btn", gameCoinModel.Onyx);
        if (tableFacade.GetCardGrade(cardId) is ECardGrade.Legendary or ECardGrade.Champion)
            bloodGemExchangeButton.HideOnHide(this).Show(EObtainerType.CardInfoBloodGem, "change_bloodgem_btn", gameCoinModel.BloodGem);
        else
            bloodGemExchangeButton.Hide();
    }

    private async Task Upgrade(CardInfo card) => onUpgrade.OnNext(await model.RequestUpgrade(card.Level.Value).While(Showing));

    private async Task ExchangeJokers(CardInfo card, int count, CancellationToken showing)
    {
        var answer = new Answer<bool>();
        if (await rootCanvasPresenterFactory.Open<WindowExchangeCardPresenter>(w => w.Show(card, answer)) is null || !await answer)
            return;

        if (await cardExchanger.RequestExchangeJokerToCard(card.Id, count).While(showing))
            cardFeedback.Play(Movement.Jump);
    }

    /// <summary>Swaps spare copies for a coin, whose balance waits until it has flown there.</summary>
    private async Task Exchange<TWindow>(
        CardInfo card,
        (EObtainResourceType Type, EObtainerType Target) coin,
        Func<int, Task<int>> request,
        CancellationToken showing
    )
        where TWindow : WindowExchangeCoinPresenter
    {
        var answer = new Answer<bool>();
        if (await rootCanvasPresenterFactory.Open<TWindow>(w => w.Show(card, answer)) is null || !await answer)
            return;

        using var balance = obtainResourceManager.Lock(coin.Target);
        var amount = await request(card.Id).While(showing);
        if (amount == 0)
            return; // refused

        if (coin.Type == EObtainResourceType.BloodGem)
            systemMessage.ShowMessage("change_bloodgem_success_msg");
        cardFeedback.Play(Movement.Jump);
        await obtainResourceManager.Emit(coin.Type, coin.Target, cardFeedback, amount, true, null);
    }
}
