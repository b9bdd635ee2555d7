#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Slot_Friend_List_Title")]
public sealed class SlotFriendListTitlePresenter : Presenter
{
    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly Button refreshOnlineStateButton = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
