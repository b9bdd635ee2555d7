namespace Vorn.Tiel.UI;

using System;
using R3;
using SkiaSharp;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A card of the deck during a battle. On the player's side it is the button that powers the card up, or at full power fires its skill.
/// </summary>
[ResourceKey("Slot_InGame_Card")]
public sealed partial class SlotInGameCardPresenter : Presenter<int, IInGameUnitCardSlot, FactionType>, IFrameStep
{
    private const int MostSecondsShown = 30;

    /// <summary>How a card looks that can't be bought now.</summary>
    private static readonly SKColor Dimmed = new(0xFFDDD8EE);

    /// <summary>One of its units appears. It stretches rather than jumps: the price of the next one stands just above.</summary>
    private static readonly Movement Called = new(0.26f, static t => new Moment(1, 1 + 0.1f * MathF.Sin(t * MathF.PI)));

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    [Inject]
    private readonly IManaObserver manaObserver = null!;

    [Part]
    private readonly CardImageSetter iconImage = null!;

    [Part]
    private readonly TextSetter? levelText;

    /// <summary>Shows the power by cells that fill up.</summary>
    [Part]
    private readonly PowerCells? powerCells;

    [Part]
    private readonly SceneObject? manaRoot;

    [Part]
    private readonly Label? manaText;

    /// <summary>Shows in place of the price when there is nothing more to buy.</summary>
    [Part]
    private readonly SceneObject? maxRoot;

    [Part]
    private readonly Button? button;

    /// <summary>Tried in their order: the first that suits the card counts its stars.</summary>
    [Part]
    private readonly UISlotStarPresenter[]? slotStarPresenters;

    /// <summary>The stars of a card's shapes, where it has several.</summary>
    [Part]
    private readonly UISlotStarPresenter[]? shapeStarPresenters;

    /// <summary>What the card has collected for buffs.</summary>
    [Part]
    private readonly UISlotRgbPresenter[]? rgbPresenters;

    /// <summary>Shows on the card while a tap uses its skill.</summary>
    [Part]
    private readonly Image? cardSkillIconImage;

    /// <summary>Flashes when the skill is used.</summary>
    [Part]
    private readonly Area? cardSkillVfx;

    /// <summary>For cards whose skill runs on.</summary>
    [Part]
    private readonly CardEnhancementPresenter? enhancementPresenter;

    /// <summary>Covers what is left of the wait for the next power-up.</summary>
    [Part]
    private readonly CoolTimeShade? coolTime;

    /// <summary>Seconds that are left of a wait that the card itself has, when there are few.</summary>
    [Part]
    private readonly Label? coolTimeText;

    private IInGameUnitCardSlot cardSlot = null!;
    private FactionType faction;
    private int slotIndex;
    private bool? isDimmed;
    private int shownPrice;
    private int shownSeconds;

    public ESlotInGameCardState State { get; private set; }

    public bool CanPowerUp => cardSlot.CanPowerUp;

    public bool CanUseCardSkill => cardSlot.CanUseCardSkill;

    private bool HasSkill => cardSlot.CardSkillType != CardSkillType.None;

    /// <summary>Whether a tap uses the skill instead of buying power.</summary>
    private bool IsSkillReady => HasSkill && CanUseCardSkill;

    private int Price =>
        enhancementPresenter is { IsShow: true, OverrideManaCost: true } ? enhancementPresenter.ManaCost
        : HasSkill && State.HasFlag(ESlotInGameCardState.MaxPower) ? cardSlot.CardSkillManaCost.CurrentValue
        : cardSlot.PowerUpCost.CurrentValue;

    /// <summary>A score for one of the card's buffs; the slot shows those that it has a place for.</summary>
    public void SetBoardLogicBuffModel(BoardLogicBuffModel model)
    {
        foreach (var score in rgbPresenters ?? [])
            if (IsShow && model.IdCard == cardSlot.CardId && score.CardId == model.IdCard && score.BuffType == model.BuffType)
                score.Show(model.Score).HideOnHide(this);
    }

    /// <summary>One of the player's units of this card appears.</summary>
    public void OnSummonCard(UnitStateReason reason)
    {
        if (reason == UnitStateReason.Summon)
            Area.Play(Called);
    }

    void IFrameStep.OnFrame()
    {
        if (!IsShow)
            return;

        State = cardSlot.State;
        if (coolTime != null)
            coolTime.Rate = GetCoolTimeRate();
        ShowSeconds();
        if (faction != FactionType.Ally)
            return;

        ShowPrice();
        var isSkillReady = IsSkillReady;
        cardSkillIconImage?.Object.SetActive(isSkillReady);
        var dim = HasSkill && State.HasFlag(ESlotInGameCardState.MaxPower) ? !isSkillReady : !CanPowerUp;
        if (isDimmed == dim)
            return;

        isDimmed = dim;
        if (iconImage.Object.GetComponent<FigureView>() is { } figure)
            figure.Colour = dim ? Dimmed : SKColors.White;
    }

    protected override void OnSetup(int slotIndex, IInGameUnitCardSlot cardSlot, FactionType faction)
    {
        (this.slotIndex, this.cardSlot, this.faction) = (slotIndex, cardSlot, faction);
        (isDimmed, shownPrice, shownSeconds) = (null, -1, -1);
        foreach (var score in rgbPresenters ?? [])
            score.Hide();
        iconImage.SetCardImage(spriteAssetContainer, tableFacade, cardSlot.CardId, cardSlot.SpecialRuneEquipped);
        levelText.SetTextFormatIfNotNull("card_level", cardSlot.Level);
        cardSlot.Power.Subscribe(this, static (power, slot) => slot.OnPower(power)).DisposeOnHide(this);
        powerCells?.Object.SetActive(!cardSlot.IgnoresPower);
        ShowStars();
        SetupSkill();
        manaRoot.SetActiveIfNotNull(faction == FactionType.Ally);
        if (faction == FactionType.Ally && inGameModel.CanControl)
            button?.OnClick.Subscribe(this, static (_, slot) => slot.OnButtonClicked()).DisposeOnHide(this);
        State = cardSlot.State;
    }

    private void SetupSkill()
    {
        enhancementPresenter?.Hide();
        if (!HasSkill)
            return;

        var card = tableFacade.GetTable<TableCard>()[cardSlot.CardId];
        cardSkillIconImage.SetSprite(spriteAssetContainer, SpriteNameUtility.GetCardSkillIconName(card));
        cardSlot
            .OnCardSkill.Where(id => id == cardSlot.CardId)
            .Subscribe(cardSkillVfx ?? Area, static (_, flash) => flash.Play(Movement.Reward))
            .DisposeOnHide(this);
        if (enhancementPresenter?.IsFor(cardSlot.CardId) == true)
            enhancementPresenter.Show(cardSlot, faction).HideOnHide(this);
    }

    private void OnPower(int power)
    {
        if (powerCells != null)
            powerCells.Power = power;
        if (power == cardSlot.MaxPower)
            BlockSkill();
    }

    private float GetCoolTimeRate()
    {
        if (cardSlot.CardCoolTimeProperty is { CoolTimeRate.CurrentValue: > 0 and var rate })
            return rate;
        if (!HasSkill || !State.HasFlag(ESlotInGameCardState.MaxPower))
            return cardSlot.PowerUpCoolTimeRate.CurrentValue;

        var left = cardSlot.CardSkillActiveTick.CurrentValue - worldObserver.TickValue.CurrentValue;
        return left <= 0 || cardSlot.CardSkillCoolTime == 0 ? 0 : left / (float)cardSlot.CardSkillCoolTime;
    }

    private void ShowSeconds()
    {
        var seconds = cardSlot.CardCoolTimeProperty is { CoolTimeRate.CurrentValue: > 0 } wait ? wait.CoolTime.CurrentValue + 1 : 0;
        if (coolTimeText is null || seconds == shownSeconds)
            return;

        shownSeconds = seconds;
        coolTimeText.Object.SetActive(seconds is > 0 and <= MostSecondsShown);
        coolTimeText.Text = $"{seconds}";
    }

    private void ShowPrice()
    {
        var isMax = State.HasFlag(ESlotInGameCardState.MaxPower) && !HasSkill;
        maxRoot.SetActiveIfNotNull(isMax && !cardSlot.IgnoresPower);
        manaRoot.SetActiveIfNotNull(!isMax);
        if (manaText is null || isMax)
            return;

        if (shownPrice != Price)
            manaText.Text = $"{shownPrice = Price}";
        manaText.Ink = manaObserver.GetMana(faction).Value >= Price ? null : Theme.Bad.Light;
    }

    private void ShowStars()
    {
        if (cardSlot.TransformCardId00 > 0 && shapeStarPresenters is { Length: 3 })
        {
            FollowStars(shapeStarPresenters[0], cardSlot.TransformCardId00, cardSlot.TotalStarCount00);
            FollowStars(shapeStarPresenters[1], cardSlot.TransformCardId01, cardSlot.TotalStarCount01);
            FollowStars(shapeStarPresenters[2], cardSlot.TransformCardId02, cardSlot.TotalStarCount02);
            return;
        }

        foreach (var widget in slotStarPresenters ?? [])
            if (widget.IsApplicable(cardSlot.CardId))
            {
                FollowStars(widget, cardSlot.CardId, cardSlot.TotalStarCount);
                return;
            }
    }

    /// <summary>Counts while there is something to count.</summary>
    private void FollowStars(UISlotStarPresenter widget, int cardId, ReadOnlyReactiveProperty<int> stars)
    {
        if (cardId > 0)
            stars
                .Subscribe(count =>
                {
                    if (count < 1)
                        widget.Hide();
                    else
                        widget.Show(stars, worldObserver.RuleType, cardId, cardSlot.Level, faction).HideOnHide(this);
                })
                .DisposeOnHide(this);
    }
}
