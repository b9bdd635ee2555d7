#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Clan_Info")]
public sealed class WindowClanInfoPresenter : WindowPresenter<ClanInfoAndMember>
{
    [Part]
    private readonly Label clanNameText = null!;

    [Part]
    private readonly Label clanBannerText = null!;

    [Part]
    private readonly Label trophyText = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly Label donateText = null!;

    [Part]
    private readonly TextSetter joinTypeText = null!;

    [Part]
    private readonly Label minCrownText = null!;

    [Part]
    private readonly TextSetter countryText = null!;

    [Part]
    private readonly TextSetter tagText = null!;

    [Part]
    private readonly Label raceTrackScoreText = null!;

    [Part]
    private readonly Label clanMemberCountText = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly Toggle crownToggle = null!;

    [Part]
    private readonly Toggle scoreToggle = null!;

    [Part]
    private readonly Button configButton = null!;

    [Part]
    private readonly Button sendMailButton = null!;

    [Part]
    private readonly Button acceptJoinButton = null!;

    [Part]
    private readonly Button joinButton = null!;

    [Part]
    private readonly Button applyJoinButton = null!;

    [Part]
    private readonly Button leaveButton = null!;

    [Part]
    private readonly Button applyJoinAlreadyButton = null!;

    [Part]
    private readonly StateActivator userClanStateActivator = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup(ClanInfoAndMember clanInfoAndMember) => throw new NotImplementedException();
}
