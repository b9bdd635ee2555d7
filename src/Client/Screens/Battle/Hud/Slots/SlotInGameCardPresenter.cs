namespace Vorn.Tiel.UI;

using R3;
using SkiaSharp;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A card of the deck during a battle. On the player's side it is the button that powers the card up, or at full power fires its skill.
/// </summary>
[ResourceKey("Slot_InGame_Card")]
public sealed partial class SlotInGameCardPresenter
    : Presenter<int, IInGameUnitCardSlot, ReadOnlyReactiveProperty<BoardEntity.State>, FactionType>,
        IFrameStep
{
    /// <summary>How a card looks that can't be bought now.</summary>
    private static readonly SKColor Dimmed = new(0xFFDDD8EE);

    private readonly ReactiveProperty<ESlotInGameCardState> stateValue = new();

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

    [Part]
    private readonly UISlotStarPresenter[]? slotStarPresenters;

    /// <summary>Covers what is left of the wait for the next power-up.</summary>
    [Part]
    private readonly CoolTimeShade? coolTime;

    private IInGameUnitCardSlot cardSlot = null!;
    private ReadOnlyReactiveProperty<BoardEntity.State> boardState = null!;
    private FactionType faction;
    private int slotIndex;
    private bool? isDimmed;
    private int shownPrice;

    public ESlotInGameCardState State => stateValue.Value;

    public bool CanPowerUp =>
        (State & (ESlotInGameCardState.MaxPower | ESlotInGameCardState.CoolTime | ESlotInGameCardState.UnitSelect)) == 0
        && State.HasFlag(ESlotInGameCardState.SufficientMana);

    public bool CanUseCardSkill =>
        State.HasFlag(ESlotInGameCardState.MaxPower | ESlotInGameCardState.CardSkillSufficientMana)
        && (State & (ESlotInGameCardState.CardSkillCollTime | ESlotInGameCardState.UnitSelect)) == 0;

    private bool HasSkill => cardSlot.CardSkillType != CardSkillType.None;

    private int Price =>
        HasSkill && State.HasFlag(ESlotInGameCardState.MaxPower)
            ? cardSlot.CardSkillManaCost.CurrentValue
            : cardSlot.PowerUpCost.CurrentValue;

    /// <summary>One of the player's units of this card appears.</summary>
    public void OnSummonCard(UnitStateReason reason)
    {
        if (reason == UnitStateReason.Summon)
            Area.Play(Movement.Jump);
    }

    void IFrameStep.OnFrame()
    {
        if (!IsShow)
            return;

        RefreshState();
        if (coolTime != null)
            coolTime.Rate = GetCoolTimeRate();
        if (faction != FactionType.Ally)
            return;

        ShowPrice();
        bool dim = HasSkill && State.HasFlag(ESlotInGameCardState.MaxPower) ? !CanUseCardSkill : !CanPowerUp;
        if (isDimmed == dim)
            return;

        isDimmed = dim;
        if (iconImage.Object.GetComponent<FigureView>() is { } figure)
            figure.Colour = dim ? Dimmed : SKColors.White;
    }

    protected override void OnSetup(
        int slotIndex,
        IInGameUnitCardSlot cardSlot,
        ReadOnlyReactiveProperty<BoardEntity.State> boardState,
        FactionType faction
    )
    {
        (this.slotIndex, this.cardSlot, this.boardState, this.faction) = (slotIndex, cardSlot, boardState, faction);
        (isDimmed, shownPrice) = (null, -1);
        iconImage.SetCardImage(spriteAssetContainer, tableFacade, cardSlot.CardId, cardSlot.SpecialRuneEquipped);
        levelText.SetTextFormatIfNotNull("card_level", cardSlot.Level);
        cardSlot.Power.Subscribe(this, static (power, slot) => slot.OnPower(power)).DisposeOnHide(this);
        ShowStars();
        manaRoot.SetActiveIfNotNull(faction == FactionType.Ally);
        if (faction == FactionType.Ally)
            button?.OnClick.Subscribe(this, static (_, slot) => slot.OnButtonClicked()).DisposeOnHide(this);
        RefreshState();
    }

    private void OnPower(int power)
    {
        if (powerCells != null)
            powerCells.Power = power;
        if (power == cardSlot.MaxPower)
            BlockSkill();
    }

    private void RefreshState()
    {
        var state = ESlotInGameCardState.None;
        int mana = manaObserver.GetMana(faction).Value;
        Set(ESlotInGameCardState.MaxPower, cardSlot.Power.CurrentValue == cardSlot.MaxPower);
        Set(ESlotInGameCardState.CoolTime, cardSlot.PowerUpCoolTimeRate.CurrentValue > 0);
        Set(ESlotInGameCardState.SufficientMana, mana >= cardSlot.PowerUpCost.CurrentValue);
        Set(ESlotInGameCardState.UnitSelect, boardState.CurrentValue == BoardEntity.State.SelectUnit);
        if (HasSkill)
        {
            Set(ESlotInGameCardState.CardSkillCollTime, worldObserver.TickValue.CurrentValue < cardSlot.CardSkillActiveTick.CurrentValue);
            Set(ESlotInGameCardState.CardSkillSufficientMana, mana >= cardSlot.CardSkillManaCost.CurrentValue);
        }

        stateValue.Value = state;

        void Set(ESlotInGameCardState flag, bool isSet)
        {
            if (isSet)
                state |= flag;
        }
    }

    private float GetCoolTimeRate()
    {
        if (!HasSkill || !State.HasFlag(ESlotInGameCardState.MaxPower))
            return cardSlot.PowerUpCoolTimeRate.CurrentValue;

        int left = cardSlot.CardSkillActiveTick.CurrentValue - worldObserver.TickValue.CurrentValue;
        return left <= 0 || cardSlot.CardSkillCoolTime == 0 ? 0 : left / (float)cardSlot.CardSkillCoolTime;
    }

    private void ShowPrice()
    {
        bool isMax = State.HasFlag(ESlotInGameCardState.MaxPower) && !HasSkill;
        maxRoot.SetActiveIfNotNull(isMax);
        manaRoot.SetActiveIfNotNull(!isMax);
        if (manaText is null || isMax)
            return;

        if (shownPrice != Price)
            manaText.Text = $"{shownPrice = Price}";
        manaText.Ink = manaObserver.GetMana(faction).Value >= Price ? null : Theme.Bad.Light;
    }

    /// <summary>The first widget that suits the card follows its stars.</summary>
    private void ShowStars()
    {
        foreach (var widget in slotStarPresenters ?? [])
            if (widget.IsApplicable(cardSlot.CardId))
            {
                cardSlot
                    .TotalStarCount.Subscribe((this, widget), static (count, s) => s.Item1.ShowStars(s.widget, count))
                    .DisposeOnHide(this);
                return;
            }
    }

    private void ShowStars(UISlotStarPresenter widget, int count)
    {
        if (count < 1)
            widget.Hide();
        else
            widget.Show(cardSlot.TotalStarCount, worldObserver.RuleType, cardSlot.CardId, cardSlot.Level, faction).HideOnHide(this);
    }
}
