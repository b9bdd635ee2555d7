namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The season's challenges: first those of these days, then those to come.</summary>
public sealed class ContentsChallengeListPresenter : Presenter<IOnClickChallengeSlotListener, ChallengeInfo?>
{
    private readonly List<(ChallengeInfo Info, SlotChallengePresenter Slot)> infoAndSlots = [];
    private readonly SerialDisposable schedules = new();
    private int updates;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly IChallengeModel challengeModel = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Part]
    private readonly Area inProgressRoot = null!;

    [Part]
    private readonly Area scheduleRoot = null!;

    [Part]
    private readonly SceneObject inProgressEmptyRoot = null!;

    [Part]
    private readonly SceneObject scheduleEmptyRoot = null!;

    protected override void OnSetup(IOnClickChallengeSlotListener clickListener, ChallengeInfo? lastCompleteInfo)
    {
        challengeModel
            .OnChangedInfos.Prepend(Unit.Default)
            .Subscribe(_ => UpdateSlot(clickListener, lastCompleteInfo, Showing).FireAndForget())
            .DisposeOnHide(this);

        // whoever comes or leaves has seen them
        navigationOutGameModel
            .SelectedType.Prepend(ENavigationType.Undefined)
            .Pairwise()
            .Where(static pages => pages.Previous == ENavigationType.Challenge || pages.Current == ENavigationType.Challenge)
            .Subscribe(challengeModel, static (_, model) => model.ReadCurrentProgressingIds())
            .DisposeOnHide(this);
    }

    protected override void OnHide() => schedules.Disposable = null;

    private async Task UpdateSlot(IOnClickChallengeSlotListener clickListener, ChallengeInfo? lastCompleteInfo, CancellationToken showing)
    {
        var update = ++updates;
        foreach (var (_, slot) in infoAndSlots)
            slot.Hide();
        infoAndSlots.Clear();
        foreach (var info in challengeModel.ChallengeInfos.ToArray())
        {
            var slot = (await poolingPresenterFactory.Create<SlotChallengePresenter>(inProgressRoot, showing))?.ReturnToPoolOnHide(
                poolingPresenterFactory
            );
            if (update != updates)
            {
                slot?.Hide(); // others are coming
                return;
            }

            if (slot is null)
                continue;

            slot.HideOnHide(this).Show(info, clickListener);
            infoAndSlots.Add((info, slot));
        }

        UpdateAlign(); // also when there are none whose changes could be followed
        schedules.Disposable = Observable
            .CombineLatest(infoAndSlots.Select(static shown => shown.Info.ScheduleState))
            .Subscribe(_ => UpdateAlign());
        foreach (var (info, slot) in infoAndSlots)
            if (info.Id == lastCompleteInfo?.Id)
                slot.PlayCompleteFx();
    }

    private void UpdateAlign()
    {
        inProgressEmptyRoot.SetActive(!Place(ChallengeInfo.EScheduleState.InProgress, inProgressRoot));
        scheduleEmptyRoot.SetActive(!Place(ChallengeInfo.EScheduleState.Scheduled, scheduleRoot));
        foreach (var (_, slot) in Find(ChallengeInfo.EScheduleState.Ended))
            slot.Hide();
        infoAndSlots.RemoveAll(static shown => shown.Info.ScheduleState.CurrentValue == ChallengeInfo.EScheduleState.Ended);
    }

    /// <returns>Whether there are any.</returns>
    private bool Place(ChallengeInfo.EScheduleState state, Area section)
    {
        var found = Find(state);
        foreach (var (_, slot) in found)
        {
            slot.Transform.SetParent(section, false);
            slot.Transform.SiblingIndex = section.ChildCount - 1;
        }

        return found.Length > 0;
    }

    private (ChallengeInfo Info, SlotChallengePresenter Slot)[] Find(ChallengeInfo.EScheduleState state) =>
        [.. infoAndSlots.Where(shown => shown.Info.ScheduleState.CurrentValue == state).OrderBy(static shown => shown.Info.Id)];
}
