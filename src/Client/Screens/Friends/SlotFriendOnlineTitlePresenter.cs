#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Slot_Friend_Online_Title")]
public sealed class SlotFriendOnlineTitlePresenter : Presenter<int>
{
    [Part]
    private readonly TextSetter onlineCountText = null!;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
