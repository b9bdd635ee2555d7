#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsOutGameChallengePresenter : Presenter
{
    [Part]
    private readonly ContentsChallengeLockPresenter lockStatePresenter = null!;

    [Part]
    private readonly ContentsChallengeUnlockPresenter unlockStatePresenter = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
