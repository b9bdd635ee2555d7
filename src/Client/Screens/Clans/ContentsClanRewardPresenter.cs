#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsClanRewardPresenter : Presenter
{
    [Part]
    private readonly SlotClanRewardPresenter slotClanRewardPresenter = null!;

    [Part]
    private readonly Area obtainEmitterTransform = null!;

    [Part]
    private readonly Animator? slotAnimator;

    protected override void OnSetup() => throw new NotImplementedException();
}
