#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotChallengeStatePresenter : Presenter<ChallengeInfo, ReadOnlyReactiveProperty<bool>>
{
    [Part]
    private readonly SceneObject noFailableRoot = null!;

    [Part]
    private readonly Label noFailableWinText = null!;

    [Part]
    private readonly Animator? noFailableFxAnimator;

    [Part]
    private readonly SceneObject failableRoot = null!;

    [Part]
    private readonly Label failableWinText = null!;

    [Part]
    private readonly Animator? failableFxAnimator;

    [Part]
    private readonly FailSlot[] failSlots = [];

    protected override void OnSetup(ChallengeInfo challengeInfo, ReadOnlyReactiveProperty<bool> isSo) =>
        throw new NotImplementedException();

    private sealed class FailSlot
    {
        [Part]
        private readonly SceneObject root = null!;

        [Part]
        private readonly SceneObject failMark = null!;

        [Part]
        private readonly Animator? animator;
    }
}
