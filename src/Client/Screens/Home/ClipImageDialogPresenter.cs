#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Clip_Image_Dialog")]
public sealed class ClipImageDialogPresenter : Presenter<int>
{
    [Part]
    private readonly TextSetter? dialogText;

    [Part]
    private readonly RevealText? revealText;

    [Part]
    private readonly SceneObject? figureRoot;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
