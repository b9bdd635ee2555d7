#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotClanApplicant : Presenter<ClanMemberInfo>
{
    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly TextSetter applyTimeText = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly Button acceptButton = null!;

    [Part]
    private readonly Button rejectButton = null!;

    protected override void OnSetup(ClanMemberInfo clanMemberInfo) => throw new NotImplementedException();
}
