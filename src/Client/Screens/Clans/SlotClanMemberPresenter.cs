#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotClanMemberPresenter : Presenter<ClanMemberInfo, int, ClanMemberTab>
{
    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly TextSetter gradeText = null!;

    [Part]
    private readonly TextSetter loginTimeText = null!;

    [Part]
    private readonly BandIconSetter bandIconSetter = null!;

    [Part]
    private readonly CrownIconSetter crownIconSetter = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly Label donatePointText = null!;

    [Part]
    private readonly Label raceTrackScoreText = null!;

    [Part]
    private readonly Label rankText = null!;

    [Part]
    private readonly StateActivator rankBGStateActivator = null!;

    [Part]
    private readonly StateActivator layoutActivator = null!;

    protected override void OnSetup(ClanMemberInfo clanMemberInfo, int value, ClanMemberTab clanMemberTab) =>
        throw new NotImplementedException();
}
