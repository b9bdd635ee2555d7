namespace Vorn.Tiel.UI;

using System;
using System.Numerics;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.UI.Control;

/// <summary>
/// One thing that the player gets, whatever it is: item, count, whether it is new, whether luck had a hand in it, and what a tap does. Without
/// the last it can't be pressed.
/// </summary>
[ResourceKey("Slot_Reward")]
public sealed class SlotRewardPresenter : Presenter<int, int, bool, bool, Func<Unit, Observable<Unit>>?>, IPoolItem
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    /// <summary>Cards, in the colour of their grade.</summary>
    [Part]
    private readonly CardImageSetter iconCardImage = null!;

    /// <summary>All other items.</summary>
    [Part]
    private readonly Image iconItemImage = null!;

    /// <summary>What the others lie on.</summary>
    [Part]
    private readonly SceneObject iconBgImage = null!;

    [Part]
    private readonly Label? countText;

    /// <summary>"None", "Normal", "Rare", "Epic" or "Legend".</summary>
    [Part]
    private readonly StateActivator? stateActivator;

    [Part]
    private readonly GrayScaleController? viewer;

    [Part]
    private readonly SceneObject? redDot;

    [Part]
    private readonly SceneObject? newMark;

    [Part]
    private readonly SceneObject? luckyMark;

    [Part]
    private readonly SlotRuneRewardPresenter? slotRuneRewardPresenter;

    private Button? slotButton;

    /// <summary>Only to look at.</summary>
    public void Show(int itemId, int count) => Show(itemId, count, false, false, null);

    /// <summary>Shows that it isn't to be had yet, or was taken.</summary>
    public void SetGrayScale(bool grayScale) => viewer?.SetGrayScale(grayScale);

    public void SetActiveRedDot(bool active) => redDot.SetActiveIfNotNull(active);

    void IPoolItem.OnGet() { }

    /// <summary>Whoever takes it next finds it in the middle of its place.</summary>
    void IPoolItem.OnReturn() => Area.Align = new Vector2(0.5f);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        slotButton = Object.GetComponent<Button>();
    }

    protected override void OnSetup(int itemId, int count, bool isNew, bool isLucky, Func<Unit, Observable<Unit>>? asyncOnClick)
    {
        BindButton(asyncOnClick);
        var category = tableFacade.GetTable<TableItem>().GetValue(itemId, false).GetItemCategory();
        var isCard = category == EItemCategory.card;
        var isRune = category == EItemCategory.rune;
        iconCardImage.SetActive(isCard);
        iconItemImage.SetActive(!isCard && !isRune);
        iconBgImage.SetActive(!isCard && !isRune);
        newMark.SetActiveIfNotNull(isNew && (isCard || isRune));
        luckyMark.SetActiveIfNotNull(isLucky && isCard);
        slotRuneRewardPresenter?.SetActive(false);
        var grade = isCard ? tableFacade.GetTable<TableItem>().GetItemGrade(itemId) : ECardGrade.Undefined;
        stateActivator?.SetState(StateOf(grade));
        if (isRune)
        {
            ShowRune(tableFacade, itemId, count);
            return;
        }

        if (isCard)
            iconCardImage.SetImage(spriteAssetContainer, tableFacade.GetItemIconRid(itemId), grade, false);
        else
            iconItemImage.SetSprite(spriteAssetContainer, IconOf(tableFacade, category, itemId));
        countText.SetTextIfNotNull(WriteCount(tableFacade, category, itemId, count));
    }

    private static string StateOf(ECardGrade grade) =>
        grade switch
        {
            ECardGrade.Common => "Normal",
            ECardGrade.Rare => "Rare",
            ECardGrade.Epic => "Epic",
            ECardGrade.Legendary => "Legend",
            _ => "None",
        };

    private static string? IconOf(TableFacade tables, EItemCategory category, int itemId) =>
        category is EItemCategory.rrune or EItemCategory.rdrune ? tables.GetRuneTypeIcon(itemId) : tables.GetItemIconRid(itemId);

    private static string WriteCount(TableFacade tables, EItemCategory category, int itemId, int count) =>
        category switch
        {
            EItemCategory.gold or EItemCategory.gem or EItemCategory.exp or EItemCategory.onyx or EItemCategory.bloodgem =>
                RewardCount.ToNumber(count),
            EItemCategory.box_unlock_buff => RewardCount.ToTime(count),
            EItemCategory.rcard or EItemCategory.rdcard or EItemCategory.rrune or EItemCategory.rdrune => RewardCount.ToTimes(
                RewardCount.InSurprise(tables, category, itemId, count) ?? 0
            ),
            _ => RewardCount.ToTimes(count, 2),
        };

    private void BindButton(Func<Unit, Observable<Unit>>? asyncOnClick)
    {
        if (slotButton is null)
            return;

        slotButton.SetEnable(asyncOnClick != null);
        if (asyncOnClick != null)
            this.BindToOnClick(asyncOnClick).DisposeOnHide(this);
    }

    private void ShowRune(TableFacade tables, int itemId, int count)
    {
        if (tables.GetTable<TableRune>().GetValue(itemId, false) is not { } rune)
        {
            Log.Error($"-76056|not exist tc_rune.({itemId})");
            return;
        }

        countText.SetTextIfNotNull("");
        slotRuneRewardPresenter?.HideOnHide(this).Show(rune.id_card, (ERuneType)rune.type, count);
    }
}
