#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Full_Level_Pass")]
public sealed class WindowLevelPassPresenter : Presenter
{
    [Part]
    private readonly Toggle stage1Toggle = null!;

    [Part]
    private readonly Toggle stage2Toggle = null!;

    [Part]
    private readonly Toggle stage3Toggle = null!;

    [Part]
    private readonly SlotNotiSetter? stage1NotiSetter;

    [Part]
    private readonly SlotNotiSetter? stage2NotiSetter;

    [Part]
    private readonly SlotNotiSetter? stage3NotiSetter;

    [Part]
    private readonly PanelLevelPassStagePresenter? stage1Presenter;

    [Part]
    private readonly PanelLevelPassStagePresenter? stage2Presenter;

    [Part]
    private readonly PanelLevelPassStagePresenter? stage3Presenter;

    [Part]
    private readonly SceneObject? fxRoot;

    protected override void OnSetup() => throw new NotImplementedException();
}
