#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Slot_Guide_Quest_Big")]
public sealed class SlotQuestGuideSequencePresenter : Presenter<int, int, int, int, int, Action<bool, int, int>>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly BarImageScaler? progressBar;

    [Part]
    private readonly SceneObject? progressFullRoot;

    [Part]
    private readonly Label? progressText;

    [Part]
    private readonly StateActivator lockActivator = null!;

    [Part]
    private readonly TextSetter? questContentText;

    [Part]
    private readonly QuestGuideRewardPresenter? rewardPresenter;

    [Part]
    private readonly SceneObject? nextMark;

    [Part]
    private readonly Button? getRewardButton;

    [Part]
    private readonly Animator? slotAnimator;

    protected override void OnSetup(int value, int value2, int value3, int value4, int value5, Action<bool, int, int> value6) =>
        throw new NotImplementedException();
}
