#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotSocialBubbleNotiPresenter : Presenter
{
    [Part]
    private readonly SceneObject? notiRoot;

    [Part]
    private readonly StateActivator bgState = null!;

    [Part]
    private readonly TextSetter? notiText;

    protected override void OnSetup() => throw new NotImplementedException();
}
