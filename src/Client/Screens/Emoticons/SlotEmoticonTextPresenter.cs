#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Slot_Emote_Icon_Txt")]
public sealed class SlotEmoticonTextPresenter : Presenter<int, bool>
{
    [Part]
    private readonly SlotEmoticonPresenter slotEmoticonPresenter = null!;

    [Part]
    private readonly TextSetter? text;

    protected override void OnSetup(int value, bool isSo) => throw new NotImplementedException();
}
