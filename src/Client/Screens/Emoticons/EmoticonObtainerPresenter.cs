#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class EmoticonObtainerPresenter : Presenter
{
    [Part]
    private readonly SceneObject targetTransform = null!;

    [Part]
    private readonly SceneObject? feedbackObject;

    protected override void OnSetup() => throw new NotImplementedException();
}
