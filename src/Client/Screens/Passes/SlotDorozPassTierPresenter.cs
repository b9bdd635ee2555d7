namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>One tier of the season's pass, with its two rewards. Where the player's way ends, it has a lock.</summary>
public sealed class SlotDorozPassTierPresenter : Presenter<int, ITierLockSequenceModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IDorozPassModel dorozPassModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly DorozPassTierIconSetter tierIconSetter = null!;

    /// <summary>"SoulLock", "TimeLock" or "UnLocked".</summary>
    [Part]
    private readonly StateActivator lockState = null!;

    /// <summary>Until a time lock opens.</summary>
    [Part]
    private readonly TextSetterForTime limitTimeText = null!;

    [Part]
    private readonly Button soulUnlockButton = null!;

    [Part]
    private readonly SlotDorozPassRewardPresenter freeReward = null!;

    [Part]
    private readonly SlotDorozPassRewardPresenter passReward = null!;

    private enum ELockState
    {
        UnLocked = 0,

        /// <summary>More souls open it, or gems.</summary>
        SoulLock = 1,

        /// <summary>Another day does.</summary>
        TimeLock = 2,
    }

    /// <summary>Takes the reward that can be taken here, if there is one.</summary>
    public SceneObject? EnableRewardButton => freeReward.EnableButton ?? passReward.EnableButton;

    protected override void OnSetup(int tier, ITierLockSequenceModel sequence)
    {
        tierIconSetter.Set(tier, false);
        freeReward.HideOnHide(this).Show(tier, false, sequence);
        passReward.HideOnHide(this).Show(tier, true, sequence);

        var locked = dorozPassModel
            .UnLockedTier.CombineLatest(
                dorozPassModel.LimitTier,
                sequence.FakeLockTier,
                sequence.FakeHideLock,
                (unlocked, limit, fake, isHidden) => isHidden ? ELockState.UnLocked : GetLockState(tier, unlocked, limit, fake)
            )
            .ToReadOnlyReactiveProperty()
            .DisposeOnHide(this);
        locked.Subscribe(this, static (state, row) => row.ShowLock(state)).DisposeOnHide(this);
        locked
            .Select(state => state == ELockState.TimeLock ? timeModel.CurServerTimeStampObservable : Observable.Empty<int>())
            .Switch()
            .Subscribe(ShowTimeLeft)
            .DisposeOnHide(this);
        sequence
            .PlayUnlockAnimation.Where(_ => locked.CurrentValue != ELockState.UnLocked)
            .Subscribe(this, static (_, row) => row.lockState.Area.Play(Movement.Leave))
            .DisposeOnHide(this);
        soulUnlockButton.BindToOnClick(() => OnClickSoulUnlock(tier, sequence)).DisposeOnHide(this);
    }

    /// <param name="fake">Above 0, the tier that has the lock for now.</param>
    private static ELockState GetLockState(int tier, int unlocked, int limit, int fake) =>
        tier != (fake > 0 ? fake : Math.Min(unlocked, limit) + 1) ? ELockState.UnLocked
        : unlocked < limit ? ELockState.SoulLock
        : ELockState.TimeLock;

    private void ShowLock(ELockState state)
    {
        lockState.SetState($"{state}");
        if (state == ELockState.UnLocked)
            return;

        Transform.SiblingIndex = int.MaxValue; // the lock lies on the row above, too, whose road would cross it
        lockState.Area.Play(Movement.Enter);
    }

    /// <summary>At the end of the smaller pass no day opens more.</summary>
    private void ShowTimeLeft(int now)
    {
        var opening = dorozPassModel.LockedTierStartTime;
        limitTimeText.SetActive(opening > 0);
        limitTimeText.SetText(Math.Max(0, opening - now));
    }

    private async Task OnClickSoulUnlock(int tier, ITierLockSequenceModel sequence)
    {
        var answer = new Answer<WindowDorozPassSoulUnlockPresenter.EResult>(WindowDorozPassSoulUnlockPresenter.EResult.Cancel);
        var price = tableFacade.GetIntValueOrDefault("soul_unlock_tier_cost_gem", 100);
        if (await rootCanvasPresenterFactory.Open<WindowDorozPassSoulUnlockPresenter>(w => w.HideOnHide(this).Show(price, answer)) is null)
            return;

        var result = await answer;
        if (result == WindowDorozPassSoulUnlockPresenter.EResult.Purchase)
            await sequence.RequestSoulUnlock(tier);
        else if (result == WindowDorozPassSoulUnlockPresenter.EResult.ChargeCoin)
            sequence.GotoShop();
    }
}

/// <summary>Stands between the tiers of the pass and those of the greater one, and offers that.</summary>
public sealed class SlotDorozPassPlusHeaderPresenter : Presenter<ITierLockSequenceModel>
{
    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly SceneObject root = null!;

    [Part]
    private readonly Button purchaseButton = null!;

    protected override void OnSetup(ITierLockSequenceModel sequence)
    {
        seasonModel
            .PassState.CombineLatest(sequence.HeaderPlusFxPlaying, static (state, isPlaying) => (state, isPlaying))
            .Where(static now => !now.isPlaying)
            .Subscribe(this, static (now, header) => header.root.SetActive(now.state != EPassState.PassPlus))
            .DisposeOnHide(this);
        purchaseButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowDorozPassPurchasePresenter>(w => w.Show(sequence)))
            .DisposeOnHide(this);
    }
}
