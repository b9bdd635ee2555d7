namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using SkiaSharp;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// The button that sells something for one of the game's coins: which, how much, and a title. It says whether the player can pay, and leads
/// those who can't to the shop. The piece <c>Purchase</c> draws it.
/// </summary>
[JoinsParts("Purchase")]
public sealed class ButtonPurchasePresenter : Presenter<EGameCoinType, int, TextSetter.Setter?>
{
    /// <summary>Up to this many friends, inviting more brings gems.</summary>
    private const int FriendsToInvite = 5;

    private readonly Subject<EChargeMethod> onChargeCoin = new();
    private EGameCoinType gameCoinType;
    private string gameEventLoggerParamButtonType = "";
    private int owned;
    private int price;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IGameCoinModel coinModel = null!;

    [Inject]
    private readonly IInviteEntryModel inviteEntryModel = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button selfButton = null!;

    [Part]
    private readonly TextSetter? nameText;

    /// <summary>Holds the coin.</summary>
    [Part]
    private readonly SceneObject gameCoinNode = null!;

    [Part]
    private readonly Image resourceIconImage = null!;

    [Part]
    private readonly Label priceText = null!;

    [Part]
    private readonly TextSetter freeText = null!;

    [Part]
    private readonly GrayScaleController? buttonViewer;

    /// <summary>Without one it suits the button.</summary>
    [Part]
    private readonly SKColor? purchaseableColor;

    [Part]
    private readonly SKColor? cantPurchaseColor = Theme.Bad.Deep;

    /// <summary>What the player does about a lack of coins.</summary>
    public enum EChargeMethod
    {
        Shop = 0,
        Invite = 1,
    }

    /// <summary>The player has left for more coins.</summary>
    public Observable<EChargeMethod> OnChargeCoin => onChargeCoin;

    /// <summary>Whether a lack of coins leads to the shop.</summary>
    public bool TryGuideGoToShop { get; set; } = true;

    /// <summary>For those who ask by themselves whether the player can pay; all others bind what it sells.</summary>
    public Button Button => selfButton;

    /// <summary>Whether the player has as many coins as it takes.</summary>
    public bool CanPay => purchaseable;

    private bool purchaseable => owned >= price;

    /// <summary>Lets a tap buy, once the player can pay. Until that has ended, the button can't be pressed again.</summary>
    public IDisposable BindToOnClick(Func<Task> task) => selfButton.BindToOnClick(() => OnClicked(task)).DisposeOnDestroy(this);

    public int GetPrice() => price;

    /// <param name="isOffered">What can't be had for other reasons isn't called free.</param>
    public void SetPrice(int newPrice, bool isOffered = true)
    {
        price = newPrice;
        var isFree = price < 1;
        freeText.SetActive(isFree && isOffered);
        priceText.SetActive(!isFree);
        if (isFree)
            freeText.SetText("doroz_pass_reward_title_free");
        else
            priceText.SetCount(price, EIntToStringFormat.Number);
        ShowCoin(isFree ? EGameCoinType.None : gameCoinType);
        UpdateState();
    }

    /// <summary>Changes only the look.</summary>
    public void SetEnableButton(bool enable) => buttonViewer?.SetGrayScale(!enable);

    /// <summary>What is bought, as statistics call it: after each show.</summary>
    public void SetEventLogButtonType(string type) => gameEventLoggerParamButtonType = type;

    protected override void OnSetup(EGameCoinType coinType, int newPrice, TextSetter.Setter? title)
    {
        (gameEventLoggerParamButtonType, gameCoinType, owned) = ("", coinType, 0);
        GetBalance(coinType)
            ?.Subscribe(count =>
            {
                owned = count;
                UpdateState();
            })
            .DisposeOnHide(this);
        nameText.SetActiveIfNotNull(title != null);
        nameText?.Set(title);
        SetPrice(newPrice);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onChargeCoin.Dispose();
    }

    private ReadOnlyReactiveProperty<int>? GetBalance(EGameCoinType coinType) =>
        coinType switch
        {
            EGameCoinType.Gold => coinModel.Gold,
            EGameCoinType.Gem => coinModel.Gem,
            EGameCoinType.Onyx => coinModel.Onyx,
            EGameCoinType.BloodGem => coinModel.BloodGem,
            _ => null,
        };

    private void ShowCoin(EGameCoinType coinType)
    {
        gameCoinNode.SetActive(coinType != EGameCoinType.None);
        var icon = coinType switch
        {
            EGameCoinType.Gold => SpriteNameUtility.IconGold,
            EGameCoinType.Gem => SpriteNameUtility.IconGem,
            EGameCoinType.Onyx => SpriteNameUtility.IconOnyx,
            EGameCoinType.BloodGem => SpriteNameUtility.IconBloodGem,
            _ => "",
        };
        if (icon.Length > 0)
            resourceIconImage.SetSprite(spriteAssetContainer, icon);
    }

    private void UpdateState()
    {
        priceText.Ink = purchaseable ? purchaseableColor : cantPurchaseColor;
        selfButton.Sound = purchaseable && price > 0 ? "purchase" : "tap";
    }

    private async Task OnClicked(Func<Task> task)
    {
        if (purchaseable)
            await task();
        else if (TryGuideGoToShop)
            await OfferCoins();
        else if (gameCoinType == EGameCoinType.Gold)
            systemMessage.ShowMessage("not_enough_gold_msg");
    }

    private async Task OfferCoins()
    {
        var answer = new Answer<EConfirmResult>();
        var info = new GameCoinChargingInfo(gameCoinType, price, gameEventLoggerParamButtonType);
        WindowShopLackPresenterBase? window =
            gameCoinType == EGameCoinType.Gem && inviteEntryModel.InviteEntryCount.CurrentValue < FriendsToInvite
                ? await rootCanvasPresenterFactory.Create<WindowShopLackInvitePresenter>()
                : await rootCanvasPresenterFactory.Create<WindowShopLackPresenter>();
        if (window?.Show(info, answer) is null)
            return;

        var result = await answer;
        if (IsDestroyed)
            return;

        if (result == EConfirmResult.Yes)
            onChargeCoin.OnNext(EChargeMethod.Shop);
        else if (result == EConfirmResult.Extra1)
            onChargeCoin.OnNext(EChargeMethod.Invite);
    }
}
