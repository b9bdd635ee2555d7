#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Battle_Record")]
public sealed class WindowBattleLogPresenter : WindowPresenter
{
    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly TextSetter? noneText;

    [Part]
    private readonly SceneObject? loadingRoot;

    protected override void OnSetup() => throw new NotImplementedException();
}
