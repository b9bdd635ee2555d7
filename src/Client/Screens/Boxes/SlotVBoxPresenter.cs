namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Tutorials;

/// <summary>
/// A place for a victory box, and whether its box has only just been won. A tap opens a box that may be opened, and tells about any other.
/// </summary>
[JoinsParts("VictoryBox")]
public sealed class SlotVBoxPresenter : Presenter<IVBoxModel, bool>
{
    private const int SparksOfArrival = 24;
    private static readonly TimeSpan BeforeArrival = TimeSpan.FromSeconds(0.5);
    private static readonly TimeSpan Arrival = TimeSpan.FromSeconds(0.1);
    private static readonly TimeSpan Glory = TimeSpan.FromSeconds(2);

    private Tween hopping;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IContentVBoxModel contentVBoxModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Inject]
    private readonly CardLevelUpTutorialProcessor cardLevelUpTutorialProcessor = null!;

    [Inject]
    private readonly IObtainResourceManager? obtainResourceManager;

    [Part]
    private readonly VBoxState[] states = null!;

    [Part]
    private readonly Image chestImage = null!;

    [Part]
    private readonly SceneObject rewardEffect = null!;

    /// <summary>Fly when a box arrives.</summary>
    [Part]
    private readonly Sparks sparks = null!;

    [Part]
    private readonly Button slotButton = null!;

    protected override void OnSetup(IVBoxModel model, bool isNew)
    {
        slotButton.BindToOnClick(() => OnTap(model)).DisposeOnHide(this);
        Follow(model, isNew, Showing).FireAndForget();
    }

    protected override void OnHide()
    {
        hopping.Kill();
        rewardEffect.SetActive(false);
        foreach (var look in states)
            look.End();
    }

    private async Task Follow(IVBoxModel model, bool isNew, CancellationToken showing)
    {
        if (isNew)
        {
            Show(model, EVBoxState.Empty);
            await Wait(BeforeArrival);
            CommonSFXDefines.Play("reward");
            rewardEffect.SetActive(true);
            await Wait(Arrival);
        }

        model.BoxState.CombineLatest(model.Id, static (state, _) => state).Subscribe(state => Show(model, state)).DisposeOnHide(this);
        if (!isNew)
            return;

        chestImage.Area.Play(Movement.Reward);
        sparks.Burst(Theme.Go, SparksOfArrival);
        await Wait(Glory - Arrival);
        rewardEffect.SetActive(false);

        Task Wait(TimeSpan time) => Task.Delay(time, Stage.TimeProvider, showing);
    }

    private void Show(IVBoxModel model, EVBoxState state)
    {
        slotButton.Enabled = state != EVBoxState.Empty;
        foreach (var look in states)
            look.End();
        Array.Find(states, look => look.State == state)?.Setup(model);

        var isReady = state == EVBoxState.Unlocked;
        var isThere = state != EVBoxState.Empty && model.Id.CurrentValue != 0;
        chestImage.SetActive(isThere);
        if (isThere)
            chestImage.Sprite = VictoryBoxes.GetPicture(tableFacade.GetBoxType(model.Id.CurrentValue), isReady);
        hopping.Kill(true);
        if (isReady)
            hopping = chestImage.Area.Play(Movement.Hop).Repeated();
    }

    private async Task OnTap(IVBoxModel model)
    {
        if (model.BoxState.CurrentValue != EVBoxState.Unlocked)
        {
            await rootCanvasPresenterFactory.Open<WindowBoxInfoPresenter>(window => window.Show(model));
            return;
        }

        var boxId = model.Id.CurrentValue;
        using (obtainResourceManager?.Lock(EObtainerType.HUDGold)) // it counts what the box held once that is known
        {
            if (await contentVBoxModel.RequestVBoxOpen(model.Slot, false, "") is not { } items)
                return;

            await rewardSequenceProcessor.PlayRewardSequence(boxId, items);
        }

        cardLevelUpTutorialProcessor.Run().FireAndForget();
    }
}
