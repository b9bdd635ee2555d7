#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Battle_Skin_Info")]
public sealed class WindowBattleSkinInfoPresenter : Presenter<tc_battle_skin>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly Image? image;

    protected override void OnSetup(tc_battle_skin tc_battle_skin) => throw new NotImplementedException();
}
