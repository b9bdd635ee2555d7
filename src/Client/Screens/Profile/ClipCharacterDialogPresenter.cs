#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Clip_CharacterView_Dialog")]
public sealed class ClipCharacterDialogPresenter : Presenter<int>
{
    [Part]
    private readonly CharacterViewImagePresenter? imagePresenter;

    [Part]
    private readonly TextSetter? nameText;

    [Part]
    private readonly TextSetter dialogText = null!;

    [Part]
    private readonly Button? closeArea;

    [Part]
    private readonly RevealText? revealText;

    [Part]
    private readonly SceneObject? closeButtonRoot;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
