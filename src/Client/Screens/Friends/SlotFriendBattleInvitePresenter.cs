#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public class SlotFriendBattleInvitePresenter : Presenter<PrivateRoomJoinRequestInfoEvent>
{
    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly TextSetter timeText = null!;

    [Part]
    private readonly Label messageText = null!;

    [Part]
    private readonly SlotProfileCardPresenter[] unitCards = [];

    [Part]
    private readonly SlotProfileCardPresenter towerCard = null!;

    [Part]
    private readonly Button declineButton = null!;

    [Part]
    private readonly Button acceptButton = null!;

    protected override void OnSetup(PrivateRoomJoinRequestInfoEvent privateRoomJoinRequestInfoEvent) => throw new NotImplementedException();
}
