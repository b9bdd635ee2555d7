#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Contents_Clan_Chat")]
public sealed class ContentsClanChatPresenter : Presenter
{
    [Part]
    private readonly ClanImageSetter? clanImageSetter;

    [Part]
    private readonly Label clanNameText = null!;

    [Part]
    private readonly TextSetter? clanOnlineMemberText;

    [Part]
    private readonly Label? clanCrownText;

    [Part]
    private readonly Label? clanRaceTrackScoreText;

    [Part]
    private readonly Button? clanButton;

    [Part]
    private readonly ContentsClanChatListPresenter? chatListPresenter;

    [Part]
    private readonly TooltipTrigger? menuTooltip;

    [Part]
    private readonly Button emoticonButton = null!;

    [Part]
    private readonly EmoticonInputPresenterBase? emoticonInputPresenter;

    [Part]
    private readonly ContentsClanRewardPresenter? contentsClanRewardPresenter;

    protected override void OnSetup() => throw new NotImplementedException();
}
