#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;

[ResourceKey("Slot_Friend_Empty_Text")]
public sealed class SlotFriendEmptyTextPresenter : Presenter
{
    protected override void OnSetup() => throw new NotImplementedException();
}
