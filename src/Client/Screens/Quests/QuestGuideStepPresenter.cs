#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class QuestGuideStepPresenter : Presenter<Action<int, int, int, Transform>, ReadOnlyReactiveProperty<bool>>
{
    [Part]
    private readonly SlotQuestGuideStepRewardPresenter[] stepPresenters = [];

    [Part]
    private readonly Area stepLayoutGroup = null!;

    [Part]
    private readonly Area doingStepRewardBoxNode = null!;

    [Part]
    private readonly Area doingStepRewardGemNode = null!;

    protected override void OnSetup(Action<int, int, int, Transform> transform, ReadOnlyReactiveProperty<bool> isSo) =>
        throw new NotImplementedException();
}
