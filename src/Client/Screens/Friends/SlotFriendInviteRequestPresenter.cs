#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Slot_Friend_Request")]
public sealed class SlotFriendInviteRequestPresenter : Presenter<IFriendDataModel>
{
    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly TextSetter clanNameText = null!;

    [Part]
    private readonly TextSetter inviteTimeText = null!;

    [Part]
    private readonly Button acceptButton = null!;

    [Part]
    private readonly Button rejectButton = null!;

    protected override void OnSetup(IFriendDataModel friendDataModel) => throw new NotImplementedException();
}
