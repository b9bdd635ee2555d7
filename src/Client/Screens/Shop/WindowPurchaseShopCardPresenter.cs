namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Sells copies of a card. Once they are paid, they fly one by one to those that the player has.</summary>
[ResourceKey("Window_Shop_Purchase_Card")]
public sealed class WindowPurchaseShopCardPresenter : WindowPresenter<IShopModel, IShopProductModel>
{
    private const int MostDraws = 10;
    private const float SecondsToDraw = 0.16f;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Part]
    private readonly TextSetter titleCardNameText = null!;

    /// <summary>The stack of copies, the lowest first.</summary>
    [Part]
    private readonly CardImageSetter[] slotCards = [];

    /// <summary>The copy on its way.</summary>
    [Part]
    private readonly CardImageSetter animCard = null!;

    [Part]
    private readonly Animator cardAnimator = null!;

    [Part]
    private readonly GrayScaleController stackViewer = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly SceneObject newMark = null!;

    [Part]
    private readonly CardProgressPresenter cardProgressPresenter = null!;

    [Part]
    private readonly ButtonPurchasePresenter buttonPurchasePresenter = null!;

    /// <summary>Says that the cards are the player's.</summary>
    [Part]
    private readonly SceneObject completeNode = null!;

    protected override void OnSetup(IShopModel shopModel, IShopProductModel product)
    {
        var (cardId, count) = (product.ItemId.CurrentValue, product.ItemCount.CurrentValue);
        titleCardNameText.SetText(tableFacade.GetItemNameSid(cardId));
        foreach (var card in slotCards.Append(animCard))
            card.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
        animCard.SetActive(false);
        ShowStack(count);
        stackViewer.SetGrayScale(false);
        completeNode.SetActive(false);
        countText.SetCount(count, EIntToStringFormat.XNumber, 2);
        newMark.SetActive(!cardDeckQuery.IsOwnedCard(cardId));
        cardProgressPresenter.HideOnHide(this).Show(cardDeckQuery.GetCardInfo(cardId), count);

        var coin = product.GetCoinType(tableFacade);
        buttonPurchasePresenter.HideOnHide(this).Show(coin, product.Price.CurrentValue, null);
        shopModel.OnWithdrawn(product).Subscribe(_ => Hide()).DisposeOnHide(this);
        buttonPurchasePresenter.OnChargeCoin.Subscribe(_ => Hide()).DisposeOnHide(this);
        buttonPurchasePresenter.BindToOnClick(() => Purchase(shopModel, product.Slot, cardId, count, Showing)).DisposeOnHide(this);
    }

    /// <summary>The last card stays: it shows what was bought.</summary>
    private void ShowStack(int copies)
    {
        for (var i = 0; i < slotCards.Length; i++)
            slotCards[i].SetActive(i < Math.Max(1, copies));
    }

    private async Task Purchase(IShopModel shopModel, int slot, int cardId, int count, CancellationToken showing)
    {
        if ((await shopModel.PurchaseProduct(slot, 1)).Obtained is null)
            return;

        var isNew = cardDeckQuery.IsNewCard(cardId);
        systemMessage.ShowMessageCustom(text =>
            text.SetTextFormat("shop_product_purchased_msg", text.GetOrErrorString(tableFacade.GetItemNameSid(cardId)))
        );
        try
        {
            await HandOver(count, showing);
        }
        finally
        {
            if (isNew) // also for players who didn't wait for the last copy
                await rewardSequenceProcessor.PlayNewCardSequence(cardId);
        }
    }

    private async Task HandOver(int count, CancellationToken showing)
    {
        showing.ThrowIfCancellationRequested();
        buttonPurchasePresenter.Hide();
        countText.Text = "";
        newMark.SetActive(false);
        await Draw(Math.Min(count, MostDraws), showing);
        stackViewer.SetGrayScale(true);
        completeNode.SetActive(true);
    }

    private async Task Draw(int draws, CancellationToken showing)
    {
        var counting = cardProgressPresenter.AnimateProgress(draws * SecondsToDraw, showing);
        animCard.SetActive(true);
        for (var left = draws - 1; left >= 0; left--)
        {
            SoundSystem.PlaySFX(CommonSFXDefines.Instance.FindSFX("card_draw"), showing, FXExtraInfo.None).FireAndForget();
            cardAnimator.Play("Draw");
            ShowStack(left);
            await Task.Delay(TimeSpan.FromSeconds(SecondsToDraw), Stage.TimeProvider, showing);
        }

        animCard.SetActive(false);
        await counting;
    }
}
