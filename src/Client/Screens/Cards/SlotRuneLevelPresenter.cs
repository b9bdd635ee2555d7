namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A rune in its place on a card, and how far it is to its next level; a tap leads there. Shown with the rune, whether to hold still, what the
/// player can do with the card, who hears that they leave for more gold, and whether the last level is shown.
/// </summary>
[JoinsParts("RuneSlot")]
public sealed class SlotRuneLevelPresenter : Presenter<IRuneModel, ReadOnlyReactiveProperty<bool>, EWindowCardInfoMode, Action?, bool>
{
    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button? slotButton;

    [Part]
    private readonly TextSetter? runeTypeNameText;

    [Part]
    private readonly SlotRunePresenter slotRunePresenter = null!;

    /// <summary>What the rune does, where there is room for it.</summary>
    [Part]
    private readonly SlotRuneStatPresenter? slotRuneStatPresenter;

    /// <summary>The level is lent by a running booster.</summary>
    [Part]
    private readonly SceneObject? boosterMark;

    /// <summary>Shows only what the player can raise.</summary>
    [Part]
    private readonly ClipProgressPresenter? progressPresenter;

    [Part]
    private readonly SceneObject? upgradeAvailableMark;

    [Part]
    private readonly SceneObject? lockObject;

    [Part]
    private readonly TextSetter? lockText;

    /// <summary>The player has never had this rune.</summary>
    [Part]
    private readonly SceneObject? noHaveObject;

    /// <summary>Runes that wait for their card, or for its level.</summary>
    [Part]
    private readonly SceneObject? lockedCountBar;

    [Part]
    private readonly Label? lockedRuneCountText;

    [Part]
    private readonly SlotNotiSetter? slotNotiSetter;

    protected override void OnSetup(
        IRuneModel rune,
        ReadOnlyReactiveProperty<bool> lockUpdate,
        EWindowCardInfoMode mode,
        Action? onCharge,
        bool forceMaxLevel
    )
    {
        slotButton?.BindToOnClick(() => OnClickSlot(rune, mode, onCharge, forceMaxLevel)).DisposeOnHide(this);
        runeTypeNameText?.SetText(rune.RuneType.ToSid(), text => rune.RuneType.InColour(text));
        lockText.SetTextFormatIfNotNull("deck_rune_req_card_lv", rune.UnlockLevel);
        if (lockedRuneCountText != null)
            lockedRuneCountText.Icon = Icons.Find(SpriteNameUtility.GetRuneTypeIconName(rune.RuneType));
        slotRuneStatPresenter?.HideOnHide(this).Show(rune, lockUpdate, true, mode, forceMaxLevel);

        var isBoosted = rune
            .Level.CombineLatest(rune.BoosterLevel, rune.OwnedCard, static (own, lent, isOwned) => isOwned && lent > own)
            .ToReadOnlyReactiveProperty()
            .DisposeOnHide(this);
        isBoosted.Subscribe(isOn => boosterMark.SetActiveIfNotNull(isOn && !forceMaxLevel)).DisposeOnHide(this);
        var level = forceMaxLevel
            ? rune.MaxLevel
            : rune
                .Level.CombineLatest(rune.BoosterLevel, isBoosted, static (own, lent, isOn) => isOn ? lent : own)
                .ToReadOnlyReactiveProperty()
                .DisposeOnHide(this);
        slotRunePresenter.HideOnHide(this).Show(rune.CardId, rune.RuneType, level, lockUpdate);

        progressPresenter?.HideOnHide(this).Show(0, 0, 0);
        Observable
            .CombineLatest(
                rune.Level,
                rune.Count,
                rune.RequiredCount,
                rune.IsMaxLevel,
                rune.IsLocked,
                rune.OwnedCard,
                isBoosted,
                lockUpdate,
                static (level, count, required, isMax, isLocked, isOwned, isBoosted, isFrozen) =>
                    (State: new State(level, count, required, isMax, isLocked, isOwned, isBoosted), IsFrozen: isFrozen)
            )
            .Subscribe(now =>
            {
                var state = forceMaxLevel
                    ? now.State with
                    {
                        Level = rune.MaxLevel.CurrentValue,
                        Count = 0,
                        IsLocked = false,
                        IsMaxLevel = true,
                    }
                    : now.State;
                if (rune.RuneDevState == ERuneDevState.Release)
                    ShowPlace(state, mode);
                if (!now.IsFrozen)
                    ShowProgress(state, mode);
            })
            .DisposeOnHide(this);
        if (mode == EWindowCardInfoMode.DeckType)
            slotNotiSetter?.BindTo(ENotiWithParamType.IsNewlyAcquiredUnreadRuneId, rune.RuneId).DisposeOnHide(this);
    }

    private void ShowPlace(State rune, EWindowCardInfoMode mode)
    {
        var isDeck = mode == EWindowCardInfoMode.DeckType;
        var isEmpty = rune is { Level: < 1, Count: < 1 };
        var canRise = rune is { IsOwned: true, IsLocked: false };
        lockObject.SetActiveIfNotNull(rune is { IsLocked: true, IsBoosted: false } && (isDeck || mode == EWindowCardInfoMode.SettingType));
        noHaveObject.SetActiveIfNotNull(isDeck && isEmpty);
        lockedCountBar.SetActiveIfNotNull(isDeck && !isEmpty && !canRise);
        progressPresenter?.SetActive(isDeck && !isEmpty && canRise);
        if (lockedRuneCountText != null)
            lockedRuneCountText.Text = Numerals.Write(rune.Count);
    }

    private void ShowProgress(State rune, EWindowCardInfoMode mode)
    {
        progressPresenter?.UpdateCount(rune.Count, rune.IsMaxLevel ? CountProgress.NoNextLevel : rune.Required);
        upgradeAvailableMark.SetActiveIfNotNull(
            mode == EWindowCardInfoMode.DeckType
                && rune is { IsMaxLevel: false, IsLocked: false, IsOwned: true }
                && rune.Count >= rune.Required
        );
    }

    private async Task OnClickSlot(IRuneModel rune, EWindowCardInfoMode mode, Action? onCharge, bool forceMaxLevel)
    {
        if (rune.IsUpgradable() != ERuneUpgradeResult.Success)
            return;

        if (mode == EWindowCardInfoMode.DeckType)
            runeManager.ReadAcquiredRuneId(rune.RuneId);
        await rootCanvasPresenterFactory.Open<WindowRuneUpgradePresenter>(w =>
            w.Show(rune, rune is InfoRuneModel ? EWindowCardInfoMode.InfoOnly : mode, onCharge, forceMaxLevel)
        );
    }

    private readonly record struct State(int Level, int Count, int Required, bool IsMaxLevel, bool IsLocked, bool IsOwned, bool IsBoosted);
}
