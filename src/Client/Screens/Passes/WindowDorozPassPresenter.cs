#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Doroz_Pass")]
public sealed class WindowDorozPassPresenter : Presenter<IDorozPassTierListForceScrollTo>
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
    private readonly Button? dorozPassButton;

    [Part]
    private readonly Button? dorozPassPlusButton;

    [Part]
    private readonly SceneObject? dorozPassPlusCheckRoot;

    [Part]
    private readonly SceneObject? dorozPassPlusIconRoot;

    [Part]
    private readonly DorozPassTierIconSetter? tierIconSetter;

    [Part]
    private readonly Label? soulText;

    [Part]
    private readonly BarImageScaler? soulGauge;

    [Part]
    private readonly WindowDorozPassTierListPresenter tierListPresenter = null!;

    [Part]
    private readonly Button? closeButton;

    protected override void OnSetup(IDorozPassTierListForceScrollTo dorozPassTierListForceScrollTo) => throw new NotImplementedException();
}
