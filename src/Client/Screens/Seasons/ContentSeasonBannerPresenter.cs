#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class ContentSeasonBannerPresenter : Presenter<int>
{
    [Part]
    private readonly Image? seasonImage;

    [Part]
    private readonly TextSetter? seasonNumText;

    [Part]
    private readonly TextSetter? seasonTitleText;

    [Part]
    private readonly TextSetterForTime? seasonEndTimeText;

    [Part]
    private readonly SceneObject? seasonEndTimeRoot;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
