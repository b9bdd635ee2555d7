#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotClanRankRaceTrackPresenter : Presenter<int, ClanInfo>
{
    [Part]
    private readonly Image? rankImage;

    [Part]
    private readonly Label? rankText;

    [Part]
    private readonly ClanImageSetter? clanImageSetter;

    [Part]
    private readonly Label? clanNameText;

    [Part]
    private readonly Label? clanMemberCountText;

    [Part]
    private readonly Label? raceTrackScoreText;

    protected override void OnSetup(int value, ClanInfo clanInfo) => throw new NotImplementedException();
}
