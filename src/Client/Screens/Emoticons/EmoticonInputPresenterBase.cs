#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public class EmoticonInputPresenterBase : Presenter<IEmoticonModel, bool>
{
    [Part]
    private readonly SceneObject emoticonRoot = null!;

    [Part]
    private readonly Button? muteButton;

    [Part]
    private readonly Button? prevButton;

    [Part]
    private readonly Button? nextButton;

    [Part]
    private readonly float emoticonCountInPage;

    protected override void OnSetup(IEmoticonModel emoticonModel, bool isSo) => throw new NotImplementedException();
}
