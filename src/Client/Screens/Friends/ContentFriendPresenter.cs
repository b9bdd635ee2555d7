#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Contents_Clan_Friend")]
public sealed class ContentFriendPresenter : Presenter
{
    [Part]
    private readonly Button? inviteButton;

    [Part]
    private readonly Button? invitedListButton;

    [Part]
    private readonly Button? inviteLinkButton;

    [Part]
    private readonly SceneObject joinRequestTitleRoot = null!;

    [Part]
    private readonly SlotFriendBattleInvitePresenter pvpJoinRequestPresenter = null!;

    [Part]
    private readonly SlotFriendBattleInvitePresenter coopJoinRequestPresenter = null!;

    [Part]
    private readonly SlotFriendRaidInvitePresenter raidJoinRequestPresenter = null!;

    [Part]
    private readonly SlotFriendListTitlePresenter friendListTitlePresenter = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly TextSetter userTagText = null!;

    [Part]
    private readonly SceneObject resourceDelayRoot = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
