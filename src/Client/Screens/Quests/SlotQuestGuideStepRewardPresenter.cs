#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Slot_Guide_Quest")]
public sealed class SlotQuestGuideStepRewardPresenter : Presenter<int, int, int, Func<int, int, int, Transform, Task>>
{
    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly TextSetter stepText = null!;

    [Part]
    private readonly QuestGuideRewardPresenter rewardPresenter = null!;

    protected override void OnSetup(int value, int value2, int value3, Func<int, int, int, Transform, Task> task) =>
        throw new NotImplementedException();
}
