#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotClanPresenter : Presenter<ClanInfo>
{
    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly Label clanNameText = null!;

    [Part]
    private readonly Label clanMemberCountText = null!;

    [Part]
    private readonly Label crownCountText = null!;

    protected override void OnSetup(ClanInfo clanInfo) => throw new NotImplementedException();
}
