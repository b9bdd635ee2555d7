namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.UI.Control;

/// <summary>What there is to know about a card, and to do with it: its lines, its runes, its skill.</summary>
public sealed partial class WindowCardInfoDetailPresenter : Presenter<CardInfo, IEnumerable<IRuneModel>?, WindowCardMode>
{
    private readonly Subject<Unit> onUse = new();
    private readonly Subject<bool> onUpgrade = new();
    private readonly Subject<Unit> onMoveForCharging = new();

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly CardUpgradeChecker cardUpgradeChecker = null!;

    [Inject]
    private readonly IWindowCardInfoPresenterModel model = null!;

    [Inject]
    private readonly AttributePresenterModelManager attributePresenterModelManager = null!;

    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly ITutorialModel tutorialModel = null!;

    [Inject]
    private readonly ITutorialNotifierOutGame tutorialNotifierOutGame = null!;

    [Part]
    private readonly SlotCardInfoPresenter slotCardInfoPresenter = null!;

    [Part]
    private readonly SlotRuneInfoPresenter slotRuneInfoPresenter = null!;

    [Part]
    private readonly SlotSkillInfoPresenter slotSkillInfoPresenter = null!;

    [Part]
    private readonly SlotAttributePresenter[] slotAttributePresenters = [];

    [Part]
    private readonly SlotAttributePresenter[] slotSkillAttributePresenters = [];

    /// <summary>The power and the stars at which the lines are shown; towers have neither.</summary>
    [Part]
    private readonly CycleButton powerSelector = null!;

    [Part]
    private readonly CycleButton starSelector = null!;

    [Part]
    private readonly SceneObject selectorsRoot = null!;

    [Part]
    private readonly Toggle maxLevelToggle = null!;

    /// <summary>Leads to what there is besides the card itself.</summary>
    [Part]
    private readonly SceneObject tabsRoot = null!;

    [Part]
    private readonly Toggle cardToggle = null!;

    [Part]
    private readonly Toggle runeToggle = null!;

    [Part]
    private readonly Toggle skillToggle = null!;

    [Part]
    private readonly SlotNotiSetter runeButtonSlotNotiSetter = null!;

    public Observable<Unit> OnUseAsObservable => onUse;

    public Observable<Unit> OnOkAsObservable => okButton.OnClick;

    public Observable<Unit> OnCancelAsObservable => cancelButton.OnClick;

    public Observable<Unit> OnReceiveAsObservable => receiveButton.AsDecision();

    /// <summary>Whether the card has got the new level that the player has asked for.</summary>
    public Observable<bool> OnUpgradeAsObservable => onUpgrade;

    /// <summary>The player has left for more gold.</summary>
    public Observable<Unit> OnMoveForCharging => onMoveForCharging;

    /// <summary>Whether the player only wants to see the character.</summary>
    public Observable<bool> OnEnjoyAsObservable => enjoyCharacterToggle.OnChange;

    protected override void OnInitialize()
    {
        powerSelector
            .Setup([.. Enumerable.Range(0, 5).Select(static at => Picture(SpriteNameUtility.GetCardPowerUpSpriteName(at, false)))], 0)
            .FireAndForget();
        starSelector
            .Setup([.. Enumerable.Range(1, 7).Select(static at => Picture(SpriteNameUtility.GetStarSpriteName(at)))], 0)
            .FireAndForget();

        static CycleButton.Mode Picture(string name) => new(SpriteName: name);
    }

    protected override void OnSetup(CardInfo card, IEnumerable<IRuneModel>? runes, WindowCardMode cardMode)
    {
        var mode = cardMode.Mode;
        IRuneModel[] all = [.. runes ?? []];
        IRuneModel[] released = [.. all.Where(static rune => rune.RuneDevState == ERuneDevState.Release)];
        model.Update(card.Id);
        cardToggle.IsOn = true;
        maxLevelToggle.IsOn = false;
        powerSelector.Reset();
        starSelector.Reset();
        ShowLines(card, all, mode);
        ShowViews(card, released, mode);
        ShowActions(card, cardMode);
        tutorialNotifierOutGame.OnShowCardInfoDetailInfo(upgradeButton.Object);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onUse.Dispose();
        onUpgrade.Dispose();
        onMoveForCharging.Dispose();
    }

    /// <summary>The lines tell what the card does in battles, which play it on a lent level if that is higher.</summary>
    private void ShowLines(CardInfo card, IRuneModel[] runes, EWindowCardInfoMode mode)
    {
        var level = int.Max(card.Level.Value, card.BoosterLevel.Value);
        if (level > card.Level.Value)
            mode = EWindowCardInfoMode.InfoOnly; // what the player's next level adds is of no use then
        attributePresenterModelManager.Reset();
        selectorsRoot.SetActive(model.CardType != ECardType.Tower);
        powerSelector.index.Subscribe(at => attributePresenterModelManager.UpdateByPower(at + 1)).DisposeOnHide(this);
        starSelector.index.Subscribe(at => attributePresenterModelManager.UpdateByStar(at + 1)).DisposeOnHide(this);
        Fill(slotAttributePresenters, attributePresenterModelManager.GetModels(card.Id, level, runes));
        Fill(slotSkillAttributePresenters, attributePresenterModelManager.GetSkillModels(card.Id, level, runes));
        card.Level.CombineLatest(card.BoosterLevel, int.Max)
            .Skip(1)
            .Subscribe(attributePresenterModelManager.UpdateByCardLevel)
            .DisposeOnHide(this);

        void Fill(SlotAttributePresenter[] slots, IReadOnlyList<IAttributePresenterModel> rows) =>
            PresenterUtility.ShowWithModels(slots, rows, (slot, row) => slot.HideOnHide(this).Show(row, mode));
    }

    /// <summary>The card itself, its runes, and for some its skill. All of them can be seen as they are on the last level.</summary>
    private void ShowViews(CardInfo card, IRuneModel[] runes, EWindowCardInfoMode mode)
    {
        var hasRunes = RuneConfig.On && runes.Length > 0;
        runeToggle.SetActive(hasRunes);
        var hasSkill = tableFacade.GetTable<TableCard>()[card.Id].card_attr_skill_ui is not (null or "" or "0");
        skillToggle.SetActive(hasSkill);
        tabsRoot.SetActive(hasRunes || hasSkill);
        if (hasSkill)
            slotSkillInfoPresenter.HideOnHide(this).Show(card);
        if (mode == EWindowCardInfoMode.DeckType)
            runeButtonSlotNotiSetter.BindTo(ENotiWithParamType.ExistNewlyAcquiredUnreadRune, card.Id).DisposeOnHide(this);

        var maxLevel = cardUpgradeChecker.GetMaxLevel(card.Id);
        if (maxLevel == 0)
            Log.Error($"-76243|Card({card.Id}) max level is 0.");
        var areRunesDone =
            runes.Length == 0
                ? Observable.Return(true)
                : Observable.CombineLatest(runes.Select(static rune => rune.IsMaxLevel)).Select(static all => !all.Contains(false));
        card.Level.CombineLatest(
                areRunesDone,
                runeToggle.OnChange.Prepend(runeToggle.IsOn),
                (level, isDone, isRuneView) => isRuneView ? !isDone : level < maxLevel
            )
            .Subscribe(canRise => maxLevelToggle.SetActive(canRise))
            .DisposeOnHide(this);
        maxLevelToggle
            .OnChange.Prepend(maxLevelToggle.IsOn)
            .Subscribe(isOn =>
            {
                attributePresenterModelManager.UpdateByMaxLevel(isOn);
                slotCardInfoPresenter
                    .HideOnHide(this)
                    .Show(isOn && card.Level.Value < maxLevel ? new CardInfo(card.Id, maxLevel, 0, card.IsActiveSpecialRune.Value) : card);
                slotRuneInfoPresenter.HideOnHide(this).Show(runes, mode, () => onMoveForCharging.OnNext(Unit.Default), isOn);
            })
            .DisposeOnHide(this);
    }
}
