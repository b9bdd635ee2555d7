#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotRewardIconChallenge : Presenter<int, int, bool, ReactiveProperty<int>, IObserver<int>>
{
    [Part]
    private readonly Button? button;

    [Part]
    private readonly ItemImageSetter itemImageSetter = null!;

    [Part]
    private readonly SceneObject selectedRoot = null!;

    [Part]
    private readonly SceneObject receivedRoot = null!;

    [Part]
    private readonly Animator? receivedAnimator;

    [Part]
    private readonly TooltipTrigger tooltipTrigger = null!;

    protected override void OnSetup(int value, int value2, bool isSo, ReactiveProperty<int> value3, IObserver<int> value4) =>
        throw new NotImplementedException();
}
