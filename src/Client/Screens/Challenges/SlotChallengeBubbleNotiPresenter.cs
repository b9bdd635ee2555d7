#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotChallengeBubbleNotiPresenter : Presenter
{
    [Part]
    private readonly SceneObject? challengeContentOpenBubbleRoot;

    protected override void OnSetup() => throw new NotImplementedException();
}
