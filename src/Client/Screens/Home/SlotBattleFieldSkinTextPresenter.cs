#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Slot_Battle_Field_Txt")]
public sealed class SlotBattleFieldSkinTextPresenter : Presenter<int, bool, bool, bool, Action<int>>
{
    [Part]
    private readonly SlotBattleFieldSkinPresenter slotBattleFieldSkinPresenter = null!;

    [Part]
    private readonly TextSetter? text;

    protected override void OnSetup(int value, bool isSo, bool isSo2, bool isSo3, Action<int> value2) =>
        throw new NotImplementedException();
}
