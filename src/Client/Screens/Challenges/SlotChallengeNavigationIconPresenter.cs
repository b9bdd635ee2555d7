#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotChallengeNavigationIconPresenter : Presenter
{
    [Part]
    private readonly SceneObject originalIconRoot = null!;

    [Part]
    private readonly SceneObject challengeIconRoot = null!;

    [Part]
    private readonly Image challengeIconImage = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
