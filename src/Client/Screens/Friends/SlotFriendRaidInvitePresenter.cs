#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotFriendRaidInvitePresenter : SlotFriendBattleInvitePresenter
{
    [Part]
    private readonly TextSetter? raidTitleText;

    protected override void OnSetup(PrivateRoomJoinRequestInfoEvent privateRoomJoinRequestInfoEvent) => throw new NotImplementedException();
}
