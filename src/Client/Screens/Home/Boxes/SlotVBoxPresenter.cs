namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A place for a box: it sleeps, unlocks, and then waits to be opened. The box that the last battle has brought jumps in.</summary>
public sealed class SlotVBoxPresenter : Presenter<IVBoxModel, bool>
{
    private static readonly TimeSpan TimeToArrive = TimeSpan.FromSeconds(0.5);

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IContentVBoxModel contentVBoxModel = null!;

    [Inject]
    private readonly TimeConverter timeConverter = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    /// <summary>One state for each <see cref="EVBoxState"/>.</summary>
    [Part]
    private readonly StateActivator states = null!;

    [Part]
    private readonly Image[] chestImages = [];

    [Part]
    private readonly Button openButton = null!;

    [Part]
    private readonly Button unlockButton = null!;

    [Part]
    private readonly Button openNowButton = null!;

    [Part]
    private readonly TextSetterForTime lockTimeText = null!;

    [Part]
    private readonly TextSetterForTime remainTimeText = null!;

    protected override void OnSetup(IVBoxModel model, bool isNew)
    {
        openButton.BindToOnClick(() => Open(model, false, Showing)).DisposeOnHide(this);
        unlockButton.BindToOnClick(() => Unlock(model)).DisposeOnHide(this);
        openNowButton.BindToOnClick(() => OpenNow(model, Showing)).DisposeOnHide(this);
        model.Id.Subscribe(ShowBox).DisposeOnHide(this);
        Follow(model, isNew, Showing).FireAndForget();
    }

    private async Task Follow(IVBoxModel model, bool isNew, CancellationToken showing)
    {
        if (isNew)
        {
            states.SetState($"{EVBoxState.Empty}");
            await Task.Delay(TimeToArrive, Stage.TimeProvider, showing);
            Area.Play(Movement.Reward);
        }

        model.BoxState.Subscribe(state => states.SetState($"{state}")).DisposeOnHide(this);
        model
            .ArenaRewardId.CombineLatest(contentVBoxModel.IsBoost, static (reward, isBoost) => (reward, isBoost))
            .Subscribe(now => lockTimeText.SetText(GetUnlockSeconds(now.reward, now.isBoost)))
            .DisposeOnHide(this);
        Observable
            .EveryUpdate()
            .Where(_ => model.BoxState.CurrentValue == EVBoxState.Unlocking)
            .Subscribe(_ => remainTimeText.SetText(GetSecondsLeft()))
            .DisposeOnHide(this);
    }

    private void ShowBox(int id)
    {
        foreach (var image in chestImages)
            image.SetSprite(spriteAssetContainer, id == 0 ? "" : tableFacade.GetBoxRidIcon(id));
    }

    private int GetUnlockSeconds(int rewardId, bool isBoost) =>
        (tableFacade.GetTable<TableReward>().GetValue(rewardId, false)?.unlock_sec ?? 0) / (isBoost ? 2 : 1);

    private int GetSecondsLeft() => Math.Max(0, contentVBoxModel.UnlockTimeU.CurrentValue - ApiServerTime.GetServerUnixTimestamp());

    /// <summary>While another one unlocks, only gems open this one.</summary>
    private Task Unlock(IVBoxModel model) =>
        contentVBoxModel.UnlockingSlot.CurrentValue == 0 ? contentVBoxModel.RequestVBoxUnlock(model.Slot) : OpenNow(model, Showing);

    private async Task OpenNow(IVBoxModel model, CancellationToken showing)
    {
        bool isUnlocking = model.BoxState.CurrentValue == EVBoxState.Unlocking;
        int seconds = isUnlocking ? GetSecondsLeft() : GetUnlockSeconds(model.ArenaRewardId.CurrentValue, false);
        var question = TextSetter.FromFormat("vbox_open_now_confirm", timeConverter.ConvertToGem(seconds));
        if (await systemPopup.Show(question, showing, ESystemPopupType.YesNo) == ESystemPopupResult.Yes)
            await Open(model, true, showing);
    }

    private async Task Open(IVBoxModel model, bool useGem, CancellationToken showing)
    {
        int boxId = model.Id.CurrentValue;
        if (await contentVBoxModel.RequestVBoxOpen(model.Slot, useGem, "").While(showing) is { } items)
            await rewardSequenceProcessor.PlayRewardSequence(boxId, items);
    }
}
