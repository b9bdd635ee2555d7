#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Clan_Request_Card")]
public sealed class WindowClanRequestCardPresenter : Presenter
{
    [Part]
    private readonly TextSetter? normalLimitTitleText;

    [Part]
    private readonly TextSetter? normalLimitDescText;

    [Part]
    private readonly TextSetter? bonusLimitTitleText;

    [Part]
    private readonly TextSetter? bonusLimitDescText;

    [Part]
    private readonly TextSetter? timeText;

    [Part]
    private readonly SceneObject? towersRoot;

    [Part]
    private readonly SceneObject? unitsRoot;

    [Part]
    private readonly StateActivator bonusActivator = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
