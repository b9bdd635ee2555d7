namespace Vorn.Tiel.UI;

using System;
using R3;
using SkiaSharp;
using Vorn.Table;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The tower's card during a battle. On the player's side it is the button that fires the tower's skill.</summary>
[ResourceKey("Slot_InGame_Tower_Card")]
public sealed class SlotInGameTowerCardPresenter
    : Presenter<bool, ITowerCardSlot, ReadOnlyReactiveProperty<int>?, IInGameModel?>,
        IFrameStep
{
    private const float NoticeSeconds = 1.2f;

    private static readonly SKColor Dimmed = new(0xFFDDD8EE);

    private readonly SerialDisposable notice = new();

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ITickObserver tickObserver = null!;

    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly Button? button;

    /// <summary>Lies over the card while the skill waits for a unit, and calls it off, as a touch on the empty ground does.</summary>
    [Part]
    private readonly Button? cancelSign;

    [Part]
    private readonly CardImageSetter iconImage = null!;

    [Part]
    private readonly TextSetter? levelText;

    [Part]
    private readonly Label? skillCostText;

    [Part]
    private readonly CoolTimeShade? coolTime;

    /// <summary>Seconds that are left, in place of the price.</summary>
    [Part]
    private readonly Label? coolTimeText;

    [Part]
    private readonly SceneObject? costRoot;

    /// <summary>Shows while somebody keeps the tower silent.</summary>
    [Part]
    private readonly SceneObject? inactiveRemainedTimeNode;

    [Part]
    private readonly Label? inactiveRemainedTimeText;

    /// <summary>A change of the price or of the wait, for a moment.</summary>
    [Part]
    private readonly Label? noticeText;

    /// <summary>Shows while the next use costs more.</summary>
    [Part]
    private readonly SceneObject? manaPlus;

    /// <summary>How strong the card is that the skill summons.</summary>
    [Part]
    private readonly TextSetter? summoneeBuffLvTxt;

    [Part]
    private readonly CardGradeTypesPresenter? cardGradeTypesPresenter;

    [Part]
    private readonly KeikaTowerPresenter? keikaTowerPresenter;

    /// <summary>All that the card shows: horns, masks and prices would look out behind the cancel sign.</summary>
    [Part]
    private readonly SceneObject? face;

    private ITowerCardSlot cardSlot = null!;
    private ReadOnlyReactiveProperty<int>? curMana;
    private IInGameModel? inGameModel;
    private int shownCost;
    private int shownSeconds;
    private int shownTenths;

    /// <summary>Unknown before the first look: the card may still look as another battle left it.</summary>
    private bool? wasReady;

    /// <summary>Whether it has had to wait since it was last announced: mana comes and goes too often to be told each time.</summary>
    private bool wasUsed;

    private bool isAsking;

    /// <summary>What the skill does with a unit, while it waits for the player to choose one.</summary>
    public string? Question => isAsking ? $"ingame_choose_unit_{cardSlot.CardId}" : null;

    /// <summary>Whether the player may use it already. The first lessons come to it late.</summary>
    public bool IsOffered
    {
        set
        {
            if (button != null)
                button.Interactable = value;
        }
    }

    public bool CanUseSkill => cardSlot.SkillState == TowerSkillState.Ready;

    private int Cost => cardSlot.FreeSkill.CurrentValue ? 0 : cardSlot.TowerSkillCost.CurrentValue;

    private bool IsSufficientMana => (curMana?.CurrentValue ?? 0) >= Cost;

    private bool IsUnitSelectState => inGameModel?.PlayerBoardState.CurrentValue == BoardEntity.State.SelectUnit;

    void IFrameStep.OnFrame()
    {
        if (!IsShow)
            return;

        var tick = tickObserver.Tick;
        ShowCoolTime();
        ShowBlock(tick);
        HideCancelSign();
        if (inGameModel == null)
            return;

        if (skillCostText != null && shownCost != Cost)
            skillCostText.Text = $"{shownCost = Cost}";
        if (skillCostText != null)
            skillCostText.Ink =
                !IsSufficientMana ? Theme.Bad.Light
                : cardSlot.NextTowerSkillCostRate.CurrentValue >= 1 ? Theme.Go.Light
                : null;

        var state = cardSlot.SkillState;
        wasUsed |= state == TowerSkillState.CoolTime;
        var isReady = state == TowerSkillState.Ready && button is not { Interactable: false };
        if (isReady == wasReady)
            return;

        wasReady = isReady;
        if (iconImage.Object.GetComponent<FigureView>() is { } figure)
            figure.Colour = isReady ? SKColors.White : Dimmed;
        if (!isReady)
            return;

        Area.Play(Movement.Jump);
        if (wasUsed)
            CommonSFXDefines.Play("skill_ready", FXExtraInfo.FactionAlly);
        wasUsed = false;
    }

    protected override void OnSetup(bool ally, ITowerCardSlot cardSlot, ReadOnlyReactiveProperty<int>? curMana, IInGameModel? inGameModel)
    {
        (this.cardSlot, this.curMana, this.inGameModel) = (cardSlot, curMana, inGameModel);
        (shownCost, shownSeconds, shownTenths, wasReady, wasUsed) = (-1, -1, -1, null, true);
        iconImage.SetCardImage(spriteAssetContainer, tableFacade, cardSlot.CardId, cardSlot.SpecialRuneEquipped);
        levelText.SetTextFormatIfNotNull("card_level", cardSlot.Level);
        FollowSpecialties();
        if (!ally || inGameModel is not { CanControl: true })
            button?.SetEnable(false);
        else
            button?.OnClick.Subscribe(this, static (_, slot) => slot.OnTap()).DisposeOnHide(this);
        cancelSign
            ?.OnClick.Subscribe(this, static (_, slot) => slot.worldObserver.CardActionSystem.WaitUnitSelect(null, true, null))
            .DisposeOnHide(this);
    }

    /// <summary>What only some towers have.</summary>
    private void FollowSpecialties()
    {
        noticeText.SetActiveIfNotNull(false);
        if (inGameModel != null)
        {
            cardSlot.OnTowerSkillCostChange.Subscribe(this, static (cost, slot) => slot.Notify($"{cost:+0;-0}")).DisposeOnHide(this);
            cardSlot
                .OnTowerSkillCoolTimeReduced.Subscribe(
                    this,
                    static (ticks, slot) => slot.Notify((ticks > 0 ? "+" : "") + Numerals.WriteSeconds(ticks / 100))
                )
                .DisposeOnHide(this);
        }

        cardSlot
            .NextTowerSkillCostRate.Subscribe(this, static (rate, slot) => slot.manaPlus.SetActiveIfNotNull(rate > 0))
            .DisposeOnHide(this);
        cardSlot
            .HasSummonee.CombineLatest(cardSlot.SummoneeBuffLevel, static (isThere, level) => isThere ? level : -1)
            .Subscribe(this, static (level, slot) => slot.ShowSummonee(level))
            .DisposeOnHide(this);
        cardSlot
            .CardGradeTypes.Where(static types => types >= 1)
            .Subscribe(this, static (types, slot) => slot.cardGradeTypesPresenter?.Show(types, slot.cardSlot.Faction).HideOnHide(slot))
            .DisposeOnHide(this);
        keikaTowerPresenter?.Show(cardSlot.TowerEntity).HideOnHide(this);
    }

    private void Notify(string text)
    {
        if (noticeText is null)
            return;

        noticeText.Object.SetActive(true);
        noticeText.Text = text;
        noticeText.Area.Play(Movement.Enter);
        notice.Disposable = Observable
            .Timer(TimeSpan.FromSeconds(NoticeSeconds), Stage.TimeProvider)
            .Subscribe(noticeText, static (_, label) => label.Object.SetActive(false));
    }

    /// <param name="level">-1 for towers that summon nobody.</param>
    private void ShowSummonee(int level)
    {
        if (summoneeBuffLvTxt is null)
            return;

        summoneeBuffLvTxt.Object.SetActive(level >= 0);
        summoneeBuffLvTxt.SetTextFormat("card_level", level);
        if (level > 0)
            summoneeBuffLvTxt.Text?.Area.Play(Movement.Jump);
    }

    private void OnTap()
    {
        switch (cardSlot.SkillState)
        {
            case TowerSkillState.Ready:
                isAsking = true; // whoever hears of the question wants to know whose it is
                inGameModel!.RequestTowerSkill();
                ShowCancelSign(IsUnitSelectState);
                break;
            case TowerSkillState.Fallen:
                systemMessage.RefuseForFallenTower(Area, inGameModel!);
                break;
            case TowerSkillState.CoolTime:
                systemMessage.Refuse(Area, "ingame_cooltime_msg");
                break;
            case TowerSkillState.InsufficientMana:
                Refusal.RefuseForMana(Area);
                break;
            case TowerSkillState.NoUnit:
                systemMessage.Refuse(Area, "ingame_no_unit_msg");
                break;
            case TowerSkillState.Empty:
                systemMessage.Refuse(Area, "dummy_tower_ingame_sys");
                break;
        }
    }

    private void HideCancelSign()
    {
        if (isAsking && !IsUnitSelectState)
            ShowCancelSign(false);
    }

    private void ShowCancelSign(bool isThere)
    {
        isAsking = isThere;
        cancelSign.SetActiveIfNotNull(isThere);
        face.SetActiveIfNotNull(!isThere);
    }

    private void ShowCoolTime()
    {
        if (coolTime != null)
            coolTime.Rate = cardSlot.CoolTimeRate.CurrentValue;
        var seconds = (int)MathF.Ceiling(cardSlot.CoolTime.CurrentValue);
        if (seconds == shownSeconds)
            return;

        shownSeconds = seconds;
        costRoot.SetActiveIfNotNull(seconds == 0 && cardSlot.CardId != ConstCommon.blank_id_tower);
        coolTimeText.SetActiveIfNotNull(seconds > 0);
        coolTimeText.SetTextIfNotNull($"{seconds}");
    }

    private bool IsSilenced(int tick) =>
        cardSlot.InactiveSkillTickBegin.CurrentValue <= tick && tick < cardSlot.InactiveSkillTickEnd.CurrentValue;

    private void ShowBlock(int tick)
    {
        var isBlocked = IsSilenced(tick);
        var tenths = isBlocked ? (cardSlot.InactiveSkillTickEnd.CurrentValue - tick) / 100 : 0;
        if (tenths == shownTenths)
            return;

        shownTenths = tenths;
        inactiveRemainedTimeNode.SetActiveIfNotNull(isBlocked);
        inactiveRemainedTimeText.SetTextIfNotNull(Numerals.WriteSeconds(tenths));
    }
}
