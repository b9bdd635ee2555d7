#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Slot_InGame_Emote_Icon")]
public sealed class SlotEmoteIcon : Presenter<int>
{
    [Part]
    private readonly Image image = null!;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
