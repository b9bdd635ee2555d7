namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI.Control;

/// <summary>What is in a victory box, and every way to get at it: wait, line it up, pay, or watch an advert.</summary>
[ResourceKey("Window_Box_Total_Info")]
public sealed class WindowBoxInfoPresenter : WindowPresenter<IVBoxModel>
{
    private static readonly AdvertOffer Advert = new(
        "open_vbox",
        EGameEventKey.AD_5_START,
        EGameEventKey.AD_5_END,
        EGameEventKey.AD_5_REWARD,
        "-76357|[OpenBox Ad]",
        EGameEventKey.AD_SKIP_5
    );

    private readonly SerialDisposable timerDisposables = new();

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IContentVBoxModel contentVBoxModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly TimeConverter timeConverter = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Inject]
    private readonly ITutorialModel tutorialModel = null!;

    [Inject]
    private readonly ITutorialNotifierOutGame tutorialNotifierOutGame = null!;

    [Inject]
    private readonly CardLevelUpTutorialProcessor cardLevelUpTutorialProcessor = null!;

    [Inject]
    private readonly AdvertRewards advertRewards = null!;

    [Inject]
    private readonly IPrivilegeModel privilegeModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly IObtainResourceManager? obtainResourceManager;

    [Part]
    private readonly SlotBoxTitlePresenter slotBoxTitlePresenter = null!;

    [Part]
    private readonly SlotSimpleBoxRewardInfoPresenter slotSimpleBoxRewardInfoPresenter = null!;

    [Part]
    private readonly SlotBoxRewardContainsCardInfoPresenter slotBoxRewardContainsCardInfoPresenter = null!;

    [Part]
    private readonly SlotBoxRewardRuneInfoPresenter slotBoxRewardRuneInfoPresenter = null!;

    /// <summary>"Lock", "UnlockingThis", "UnlockingAny" or "Unlocked".</summary>
    [Part]
    private readonly StateActivator unlockStateActivator = null!;

    [Part]
    private readonly Button unlockButton = null!;

    [Part]
    private readonly TextSetterForTime unlockTimeText = null!;

    [Part]
    private readonly SceneObject openSection = null!;

    [Part]
    private readonly TextSetterForTime remainUnlockTimeText = null!;

    [Part]
    private readonly ButtonPurchasePresenter openNowButton = null!;

    /// <summary>What the season's pass does for boxes.</summary>
    [Part]
    private readonly SceneObject dorozPassSection = null!;

    [Part]
    private readonly TextSetter dorozPassDescText = null!;

    [Part]
    private readonly Button purchaseDorozPassButton = null!;

    /// <summary>What its greater sister does.</summary>
    [Part]
    private readonly SceneObject dorozPassPlusSection = null!;

    [Part]
    private readonly Button purchaseDorozPassPlusButton = null!;

    /// <summary>Lines the box up.</summary>
    [Part]
    private readonly Button addQueueButton = null!;

    [Part]
    private readonly Button openButton = null!;

    [Part]
    private readonly SceneObject openByAdSection = null!;

    [Part]
    private readonly Button openByAdButton = null!;

    [Part]
    private readonly SceneObject passPlusSection = null!;

    [Part]
    private readonly Button openByPassPlusButton = null!;

    /// <summary>Boxes are faster now.</summary>
    [Part]
    private readonly SceneObject? boostBG;

    /// <summary>For how long still.</summary>
    [Part]
    private readonly TextSetterForTime remainBoostTimeText = null!;

    /// <summary>What the player has chosen is under way: the window stays as it was then, until it has gone.</summary>
    private bool isSettled;

    protected override void OnSetup(IVBoxModel box)
    {
        isSettled = false;
        var boxId = box.Id.CurrentValue;
        unlockButton.BindToOnClick(() => OnUnlock(box)).DisposeOnHide(this);
        addQueueButton.BindToOnClick(() => OnAddQueue(box)).DisposeOnHide(this);
        openButton.BindToOnClick(() => OpenAndTeach(box, boxId, false)).DisposeOnHide(this);
        openByAdButton.BindToOnClick(() => advertRewards.Watch(Advert, unit => Open(box, boxId, false, unit))).DisposeOnHide(this);
        openByPassPlusButton
            .BindToOnClick(() => advertRewards.SkipAdvert(Advert, unit => Open(box, boxId, false, unit)))
            .DisposeOnHide(this);
        purchaseDorozPassButton.BindToOnClick(OnPurchaseDorozPass).DisposeOnHide(this);
        purchaseDorozPassPlusButton.BindToOnClick(OnPurchaseDorozPass).DisposeOnHide(this);
        openNowButton.HideOnHide(this).Show(EGameCoinType.Gem, 0, TextSetter.FromSid("victory_box_open_now_btn"));
        openNowButton.BindToOnClick(() => OnOpenNow(box, boxId)).DisposeOnHide(this);
        openNowButton.OnChargeCoin.Subscribe(this, static (_, window) => window.Close()).DisposeOnHide(this);

        remainBoostTimeText.CountDownTo(contentVBoxModel.BoostEndTime, timeModel).DisposeOnHide(this);
        slotBoxTitlePresenter.HideOnHide(this).Show(boxId);
        slotSimpleBoxRewardInfoPresenter.HideOnHide(this).Show(boxId);
        slotBoxRewardContainsCardInfoPresenter.HideOnHide(this).Show(boxId);
        slotBoxRewardRuneInfoPresenter.HideOnHide(this).Show(boxId);
        Observable
            .CombineLatest(
                contentVBoxModel.UnlockingSlot.AsUnitObservable(),
                contentVBoxModel.NextUnlockSlot.AsUnitObservable(),
                contentVBoxModel.UnlockTimeU.AsUnitObservable(),
                contentVBoxModel.IsBoost.AsUnitObservable(),
                box.Unlocked.AsUnitObservable(),
                seasonModel.Pass.AsUnitObservable(),
                seasonModel.PassPlus.AsUnitObservable(),
                privilegeModel.AdSkip.AsUnitObservable()
            )
            .Subscribe(_ => Refresh(box))
            .DisposeOnHide(this);
        tutorialNotifierOutGame.OnShowOutGameVBoxInfoPresenter(unlockButton);
    }

    protected override void OnHide() => timerDisposables.Disposable = null;

    private void Refresh(IVBoxModel box)
    {
        if (isSettled)
            return;

        var unlocking = contentVBoxModel.UnlockingSlot.CurrentValue;
        var isThis = unlocking == box.Slot;
        var isOpen = !isThis && box.Unlocked.CurrentValue;
        unlockStateActivator.SetState(
            isThis ? "UnlockingThis"
            : isOpen ? "Unlocked"
            : unlocking > 0 ? "UnlockingAny"
            : "Lock"
        );
        boostBG.SetActiveIfNotNull(contentVBoxModel.IsBoost.CurrentValue);
        ShowPass(box.Slot, isThis || isOpen, unlocking);

        var seconds = GetUnlockSeconds(box);
        unlockTimeText.SetText(seconds);
        timerDisposables.Disposable = null;
        if (isThis)
            timerDisposables.Disposable = contentVBoxModel.UnlockTimer.InSeconds().Subscribe(ShowOffers);
        else
            ShowOffers(seconds);
    }

    private int GetUnlockSeconds(IVBoxModel box) =>
        tableFacade.GetUnlockSeconds(box.ArenaRewardId.CurrentValue, contentVBoxModel.IsBoost.CurrentValue);

    /// <summary>What it takes not to wait so long.</summary>
    private void ShowOffers(int seconds)
    {
        var isShort = VictoryBoxes.IsShortEnoughForAdvert(seconds, tutorialModel);
        var isFree = privilegeModel.AdSkip.CurrentValue;
        passPlusSection.SetActive(isShort && isFree);
        openByAdSection.SetActive(isShort && !isFree);
        openSection.SetActive(!isShort || !isFree);
        remainUnlockTimeText.SetText(seconds);
        openNowButton.SetPrice(timeConverter.ConvertToGem(seconds));
    }

    /// <summary>Players with the season's pass may line up a box behind the one that unlocks.</summary>
    private void ShowPass(int slot, bool isUnderway, int unlocking)
    {
        var hasPass = seasonModel.Pass.CurrentValue && !tutorialModel.IsLearning();
        purchaseDorozPassButton.SetActive(!hasPass);
        dorozPassPlusSection.SetActive(hasPass && !seasonModel.PassPlus.CurrentValue);
        var isBooked = contentVBoxModel.NextUnlockSlot.CurrentValue == slot;
        dorozPassSection.SetActive(!hasPass || (!isUnderway && unlocking > 0));
        addQueueButton.SetActive(hasPass && !isBooked);
        dorozPassDescText.SetText(
            !hasPass ? "victory_box_doroz_pass_info"
            : isBooked ? "victory_box_book_unlock_progress_info"
            : "victory_box_book_unlock_info"
        );
    }

    private async Task OnUnlock(IVBoxModel box)
    {
        if (contentVBoxModel.UnlockingSlot.CurrentValue is >= 1 and var unlocking)
            Log.Error($"-76481|[VBox] 이미 언락중인 슬롯이 있다. ==> (unlocking slot:{unlocking}, slot:{box.Slot})");
        else if (box.Unlocked.CurrentValue)
            Log.Error($"-76241|[VBox] 이미 언락된 슬롯이다. (slot : {box.Slot})");
        else
            await Unlock(box);
    }

    private async Task OnAddQueue(IVBoxModel box)
    {
        if (contentVBoxModel.NextUnlockSlot.CurrentValue == box.Slot)
            Log.Error($"-76242|[VBox] 이미 해제 예약된 슬롯이다. (slot : {box.Slot})");
        else
            await Unlock(box);
    }

    private async Task Unlock(IVBoxModel box)
    {
        var showing = Showing;
        isSettled = true;
        if (await contentVBoxModel.RequestVBoxUnlock(box.Slot))
            Close();
        else
            Reconsider(box, showing);
    }

    /// <summary>The server has refused: the window shows again how things are.</summary>
    private void Reconsider(IVBoxModel box, CancellationToken showing)
    {
        if (showing.IsCancellationRequested)
            return;

        isSettled = false;
        Refresh(box);
    }

    private async Task OnOpenNow(IVBoxModel box, int boxId)
    {
        var end = contentVBoxModel.UnlockTimeU.CurrentValue;
        var isUnlocking = end > 0 && contentVBoxModel.UnlockingSlot.CurrentValue == box.Slot;
        var answer = new Answer<int>();
        var question = new VBoxOpenNowParam(boxId, box.Slot, isUnlocking ? end : GetUnlockSeconds(box));
        var window = await rootCanvasPresenterFactory.Open<WindowBoxOpenNowPresenter>(w => w.Show(question, answer));
        if (window?.HideOnHide(this) is not null && await answer.Last == 1)
            await OpenAndTeach(box, boxId, true);
    }

    private async Task OpenAndTeach(IVBoxModel box, int boxId, bool useGem)
    {
        if (await Open(box, boxId, useGem, ""))
            cardLevelUpTutorialProcessor.Run().FireAndForget();
    }

    private async Task OnPurchaseDorozPass()
    {
        var window = await rootCanvasPresenterFactory.Open<WindowDorozPassPurchasePresenter>(static w => w.Show(null));
        window?.HideOnHide(this);
    }

    /// <returns>Whether the server has opened it.</returns>
    private async Task<bool> Open(IVBoxModel box, int boxId, bool useGem, string adUnitId)
    {
        var showing = Showing;
        isSettled = true;
        using var purse = obtainResourceManager?.Lock(EObtainerType.HUDGold); // it counts what the box held once that is known
        if (await contentVBoxModel.RequestVBoxOpen(box.Slot, useGem, adUnitId) is not { } items)
        {
            Reconsider(box, showing);
            return false;
        }

        await rewardSequenceProcessor.PlayRewardSequence(boxId, items, showLevelUp: false);
        Close();
        await rewardSequenceProcessor.PlayLevelUpSequenceIfNecessary();
        return true;
    }
}
