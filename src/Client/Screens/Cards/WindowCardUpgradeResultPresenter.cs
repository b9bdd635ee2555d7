namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Celebrates a card's new level: what it has changed, and how far it is to the next one.</summary>
public sealed class WindowCardUpgradeResultPresenter : Presenter<CardInfo, IEnumerable<IRuneModel>?>
{
    /// <summary>The new level comes down as the character lands; then what it has changed, line by line.</summary>
    private const float SecondsToLevel = 0.55f;
    private const float SecondsToLines = 0.9f;
    private const float SecondsBetweenLines = 0.09f;

    private readonly Subject<Unit> onOk = new();
    private readonly Subject<Unit> onCharge = new();

    /// <summary>Experience for all levels that the card has gained here.</summary>
    private int exp;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly CardUpgradeChecker cardUpgradeChecker = null!;

    [Inject]
    private readonly AttributePresenterModelManager attributePresenterModelManager = null!;

    [Inject]
    private readonly IWindowCardInfoPresenterModel model = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Inject]
    private readonly IRewardSequenceProcessor rewardSequenceProcessor = null!;

    [Inject]
    private readonly IShopOpenProcessor shopOpenProcessor = null!;

    [Inject]
    private readonly ITutorialNotifierOutGame tutorialNotifierOutGame = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly TextSetter prevLevel = null!;

    [Part]
    private readonly TextSetter currLevel = null!;

    [Part]
    private readonly CardProgressPresenter cardProgressPresenter = null!;

    [Part]
    private readonly SlotAttributePresenter[] slotAttributePresenters = [];

    /// <summary>Raises the card once more.</summary>
    [Part]
    private readonly ButtonPurchasePresenter upgradeButton = null!;

    [Part]
    private readonly Button okButton = null!;

    /// <summary>Where the player's experience flies from.</summary>
    [Part]
    private readonly Area expEmitTransform = null!;

    /// <summary>The player has seen it.</summary>
    public Observable<Unit> OnOkAsObservable => onOk;

    /// <summary>The player goes somewhere else: for gold, to a shop that has just opened, to a pass.</summary>
    public Observable<Unit> OnCharge => onCharge;

    protected override void OnSetup(CardInfo card, IEnumerable<IRuneModel>? runes)
    {
        nameText.SetText(tableFacade.GetTable<TableCard>()[card.Id].sid_name);
        okButton
            .OnClick.Subscribe(_ =>
            {
                onOk.OnNext(Unit.Default);
                OnClickOK().FireAndForget();
            })
            .DisposeOnHide(this);
        upgradeButton.HideOnHide(this).Show(EGameCoinType.Gold, 0, TextSetter.FromSid("info_card_upgrade_btn"));
        upgradeButton.SetEventLogButtonType("cardLevelUp");
        upgradeButton.BindToOnClick(() => model.RequestUpgrade(card.Level.Value)).DisposeOnHide(this);
        upgradeButton.OnChargeCoin.Subscribe(onCharge, static (_, charge) => charge.OnNext(Unit.Default)).DisposeOnHide(this);
        IRuneModel[] all = [.. runes ?? []];
        exp = 0;
        card.Level.Subscribe(level => ShowLevel(card.Id, level, all)).DisposeOnHide(this);
        card.Level.CombineLatest(card.Count, static (level, count) => (level, count))
            .Subscribe(now => ShowNextLevel(card, now.level, now.count))
            .DisposeOnHide(this);
        tutorialNotifierOutGame.OnCardUpgradeComplete(okButton);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onOk.Dispose();
        onCharge.Dispose();
    }

    private void ShowLevel(int cardId, int level, IRuneModel[] runes)
    {
        exp += cardUpgradeChecker.GetLevelUpExp(cardId, level);
        CommonSFXDefines.Play("upgrade");
        prevLevel.SetRawText($"{level - 1}");
        currLevel.SetRawText($"{level}");
        currLevel.Text?.Area.Play(Movement.Enter, SecondsToLevel);
        attributePresenterModelManager.Reset();
        PresenterUtility.ShowWithModels(
            slotAttributePresenters,
            attributePresenterModelManager.GetModels(cardId, level - 1, runes).Where(static row => row.IsChangedAsCardLevelUp),
            (slot, row) => slot.HideOnHide(this).ShowInUpgrade(row)
        );
        var delay = SecondsToLines;
        foreach (var slot in slotAttributePresenters)
        {
            slot.Area.Play(Movement.Enter, delay);
            delay += SecondsBetweenLines;
        }
    }

    private void ShowNextLevel(CardInfo card, int level, int count)
    {
        cardProgressPresenter.HideOnHide(this).Show(card, 0);
        var maxLevel = cardUpgradeChecker.GetMaxLevel(card.Id);
        if (maxLevel == 0)
            Log.Error($"-76362|카드({card.Id})의 최대레벨을 찾지못하였다.");
        var canRise = level < maxLevel && count >= cardUpgradeChecker.GetRequiredCardCount(card.Id, level + 1);
        upgradeButton.SetActive(canRise);
        if (canRise)
            upgradeButton.SetPrice(cardUpgradeChecker.GetRequiredPrice(card.Id, level + 1));
    }

    /// <summary>What follows goes on after the panel has gone.</summary>
    private async Task OnClickOK()
    {
        using (obtainResourceManager.Lock(EObtainerType.HUDStar))
        {
            obtainResourceManager.Emit(EObtainResourceType.Star, EObtainerType.HUDStar, expEmitTransform, exp, false, null).FireAndForget();
            obtainResourceManager.ShowObtainText().FireAndForget();
        }

        var opensShop = shopOpenProcessor.CheckOpen();
        var wantsPass = await rewardSequenceProcessor.PlayLevelUpSequenceIfNecessary(opensShop);
        if (opensShop)
            await shopOpenProcessor.RunOnOutGameEnter(() => onCharge.OnNext(Unit.Default));
        else if (wantsPass)
            onCharge.OnNext(Unit.Default);
    }
}
