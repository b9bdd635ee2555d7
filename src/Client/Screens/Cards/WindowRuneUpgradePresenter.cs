namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// Raises a rune, or offers it, or only tells about it: the rune, what the player can do with its card, who hears that they leave for more gold,
/// and whether its last level is shown.
/// </summary>
[ResourceKey("Window_Rune_Upgrade")]
public sealed class WindowRuneUpgradePresenter : Presenter<IRuneModel, EWindowCardInfoMode, Action?, bool>
{
    /// <summary>The new level is read out of the burst, and the burst is over a little later.</summary>
    private static readonly TimeSpan UntilNewLevel = TimeSpan.FromSeconds(0.35);
    private static readonly TimeSpan UntilNextUpgrade = TimeSpan.FromSeconds(0.9);

    /// <summary>While it is on, the window shows what was there before the upgrade.</summary>
    private readonly ReactiveProperty<bool> lockUpdate = new();
    private bool enableUpgrade = true;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    /// <summary>The ground in the colour of the rune.</summary>
    [Part]
    private readonly StateActivator typeActivator = null!;

    [Part]
    private readonly SlotRuneLevelPresenter slotRuneLevelPresenter = null!;

    [Part]
    private readonly ButtonPurchasePresenter buttonPurchasePresenter = null!;

    [Part]
    private readonly Button okButton = null!;

    [Part]
    private readonly Button cancelButton = null!;

    [Part]
    private readonly Button receiveButton = null!;

    [Part]
    private readonly SceneObject levelUpEffectRoot = null!;

    /// <summary>The rune waits for its card. If it waits for a level, its slot says so.</summary>
    [Part]
    private readonly SceneObject lockRoot = null!;

    /// <summary>The player takes the rune that is offered.</summary>
    public Observable<Unit> OnReceiveAsObservable => receiveButton.AsDecision();

    protected override void OnSetup(IRuneModel rune, EWindowCardInfoMode mode, Action? onCharge, bool forceMaxLevel)
    {
        if (tableFacade.GetTable<TableCard>().GetValue(rune.CardId, false) is { } card)
            titleText.Set(setter =>
                setter.SetTextFormat(
                    "rune_public_rune_name",
                    setter.GetOrErrorString(card.sid_name),
                    setter.GetOrErrorString(rune.RuneType.ToSid())
                )
            );
        typeActivator.SetState($"{rune.RuneType}");
        slotRuneLevelPresenter.HideOnHide(this).Show(rune, lockUpdate, mode, null, forceMaxLevel);
        okButton.OnClick.Subscribe(this, static (_, window) => window.Hide()).DisposeOnHide(this);
        cancelButton.OnClick.Subscribe(this, static (_, window) => window.Hide()).DisposeOnHide(this);

        var isOffer = mode == EWindowCardInfoMode.SelectType;
        cancelButton.SetActive(isOffer);
        receiveButton.SetActive(isOffer);
        buttonPurchasePresenter
            .HideOnHide(this)
            .Show(EGameCoinType.Gold, rune.RequiredGold.CurrentValue, TextSetter.FromSid("info_card_upgrade_btn"));
        // not the binding for purchases: whoever lacks gold is asked here, because the opener wants to know that they leave
        buttonPurchasePresenter.Button.BindToOnClick(() => OnClickUpgrade(rune, onCharge, Showing)).DisposeOnHide(this);
        Observable
            .CombineLatest(
                rune.Count,
                rune.RequiredCount,
                rune.RequiredGold,
                rune.IsMaxLevel,
                rune.IsLocked,
                rune.OwnedCard,
                lockUpdate,
                static (count, required, gold, isMax, isLocked, isOwned, isFrozen) =>
                    (
                        CanRise: count >= required && isOwned && !isLocked,
                        WaitsForCard: !isOwned && !isLocked,
                        Gold: gold,
                        IsMax: isMax,
                        IsFrozen: isFrozen
                    )
            )
            .Where(static now => !now.IsFrozen)
            .Subscribe(now =>
            {
                var sells = !isOffer && !forceMaxLevel && !now.IsMax && mode != EWindowCardInfoMode.InfoOnly;
                buttonPurchasePresenter.SetActive(sells);
                buttonPurchasePresenter.SetPrice(now.Gold, now.CanRise);
                buttonPurchasePresenter.SetEnableButton(now.CanRise);
                okButton.SetActive(!isOffer && !sells);
                lockRoot.SetActive(sells && now.WaitsForCard);
            })
            .DisposeOnHide(this);
    }

    protected override void OnHide()
    {
        base.OnHide();
        levelUpEffectRoot.SetActive(false);
        lockUpdate.Value = false;
        enableUpgrade = true;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        lockUpdate.Dispose();
    }

    private async Task OnClickUpgrade(IRuneModel rune, Action? onCharge, CancellationToken showing)
    {
        if (!enableUpgrade)
            return;

        lockUpdate.Value = true;
        var result = await rune.Upgrade().While(showing);
        if (result == ERuneUpgradeResult.Success)
        {
            PlayLevelUp(showing).FireAndForget();
            return;
        }

        lockUpdate.Value = false;
        switch (result)
        {
            case ERuneUpgradeResult.NotEnoughRune:
                systemMessage.ShowMessage("rune_upgrade_fail_quantity_sys");
                break;
            case ERuneUpgradeResult.NotOwnedCard:
                systemMessage.ShowMessage("rune_upgrade_fail_not_have_sys");
                break;
            case ERuneUpgradeResult.IsLocked:
                systemMessage.ShowMessage("rune_upgrade_fail_locked_sys");
                break;
            case ERuneUpgradeResult.NotEnoughGold:
                await OfferGold(rune, onCharge).While(showing);
                break;
            default:
                Log.Error($"Error rune upgrade - {result}");
                break;
        }
    }

    private async Task OfferGold(IRuneModel rune, Action? onCharge)
    {
        var answer = new Answer<EConfirmResult>();
        var lack = new GameCoinChargingInfo(EGameCoinType.Gold, rune.RequiredGold.CurrentValue, "");
        if (
            await rootCanvasPresenterFactory.Open<WindowShopLackPresenter>(w => w.Show(lack, answer)) is null
            || await answer != EConfirmResult.Yes
        )
            return;

        onCharge?.Invoke();
        Hide();
    }

    private async Task PlayLevelUp(CancellationToken showing)
    {
        enableUpgrade = false;
        levelUpEffectRoot.SetActive(false);
        levelUpEffectRoot.SetActive(true);
        await Task.Delay(UntilNewLevel, Stage.TimeProvider, showing);
        lockUpdate.Value = false;
        slotRuneLevelPresenter.Area.Play(Movement.Jump);
        await Task.Delay(UntilNextUpgrade, Stage.TimeProvider, showing);
        levelUpEffectRoot.SetActive(false);
        enableUpgrade = true;
    }
}
