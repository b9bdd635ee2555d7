namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>One of the looks of a place for victory boxes. It follows its box while it is the current one.</summary>
[JoinsParts("stack")]
public abstract class VBoxState : Component
{
    private readonly SerialDisposable disposables = new();

    /// <summary>What the marks were shown for.</summary>
    private int markedSeconds = int.MaxValue;

    [Inject]
    protected readonly TableFacade TableFacade = null!;

    [Inject]
    protected readonly IContentVBoxModel ContentVBoxModel = null!;

    [Inject]
    protected readonly ITutorialModel TutorialModel = null!;

    [Inject]
    private readonly IPrivilegeModel privilegeModel = null!;

    /// <summary>Says that an advert opens the box at once.</summary>
    [Part]
    private readonly SceneObject? adMark;

    /// <summary>The same for players who needn't watch it.</summary>
    [Part]
    private readonly SceneObject? passPlusMark;

    public abstract EVBoxState State { get; }

    public void Setup(IVBoxModel box)
    {
        Object.SetActive(true);
        Stage.Contexts.Inject(this);
        markedSeconds = int.MaxValue;
        disposables.Disposable = Disposable.Combine(
            OnSetup(box),
            privilegeModel.AdSkip.Subscribe(_ => ShowMarks(markedSeconds)),
            TutorialModel.MainTutorialStep.Subscribe(_ => ShowMarks(markedSeconds)) // with the last lesson adverts begin
        );
    }

    public void End()
    {
        disposables.Disposable = null;
        Object.SetActive(false);
    }

    /// <returns>Ends with the look.</returns>
    protected abstract IDisposable OnSetup(IVBoxModel box);

    protected void ShowMarks(int seconds)
    {
        markedSeconds = seconds;
        var isOffered = VictoryBoxes.IsShortEnoughForAdvert(seconds, TutorialModel);
        var isFree = privilegeModel.AdSkip.CurrentValue;
        adMark.SetActiveIfNotNull(isOffered && !isFree);
        passPlusMark.SetActiveIfNotNull(isOffered && isFree);
    }
}

/// <summary>Nothing is there.</summary>
public sealed class VBoxStateEmpty : VBoxState
{
    public override EVBoxState State => EVBoxState.Empty;

    protected override IDisposable OnSetup(IVBoxModel box) => Disposable.Empty;
}

/// <summary>A box that sleeps: how long it takes, and whether its turn may come.</summary>
public sealed class VBoxStateLock : VBoxState
{
    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    /// <summary>"CanUnlock", "Lock", "Book" or "Booked".</summary>
    [Part]
    private readonly StateActivator activator = null!;

    [Part]
    private readonly SceneObject boostGameObject = null!;

    [Part]
    private readonly TextSetterForTime lockTimeText = null!;

    [Part]
    private readonly TextSetter arenaText = null!;

    public override EVBoxState State => EVBoxState.Lock;

    protected override IDisposable OnSetup(IVBoxModel box)
    {
        arenaText.SetArena(TableFacade, box.Id.CurrentValue);
        return Disposable.Combine(
            ContentVBoxModel.IsBoost.Subscribe(isBoost =>
            {
                var seconds = TableFacade.GetUnlockSeconds(box.ArenaRewardId.CurrentValue, isBoost);
                boostGameObject.SetActive(isBoost);
                lockTimeText.SetText(seconds);
                ShowMarks(seconds);
            }),
            ContentVBoxModel
                .UnlockingSlot.CombineLatest(
                    ContentVBoxModel.NextUnlockSlot,
                    seasonModel.Pass,
                    (unlocking, booked, pass) => GetState(box.Slot, unlocking, booked, pass)
                )
                .Subscribe(activator, static (state, a) => a.SetState(state))
        );
    }

    private static string GetState(int slot, int unlocking, int booked, bool pass) =>
        unlocking == 0 ? "CanUnlock"
        : !pass ? "Lock"
        : booked == 0 ? "Book"
        : booked == slot ? "Booked"
        : "Lock";
}

/// <summary>A box on its way: how long it still takes, and what it costs not to wait.</summary>
public sealed class VBoxStateUnlocking : VBoxState
{
    [Inject]
    private readonly TimeConverter timeConverter = null!;

    [Part]
    private readonly TextSetterForTime? remainTimeText;

    [Part]
    private readonly Label? gemText;

    public override EVBoxState State => EVBoxState.Unlocking;

    protected override IDisposable OnSetup(IVBoxModel box)
    {
        // each new end has a timer of its own
        return ContentVBoxModel
            .UnlockTimeU.Select(_ => ContentVBoxModel.UnlockTimer.InSeconds())
            .Switch()
            .Subscribe(seconds =>
            {
                remainTimeText?.SetText(seconds);
                gemText.SetTextIfNotNull(Numerals.Write(timeConverter.ConvertToGem(seconds)));
                ShowMarks(seconds);
            });
    }
}

/// <summary>A box that may be opened.</summary>
public sealed class VBoxStateUnlocked : VBoxState
{
    public override EVBoxState State => EVBoxState.Unlocked;

    protected override IDisposable OnSetup(IVBoxModel box) => Disposable.Empty;
}
