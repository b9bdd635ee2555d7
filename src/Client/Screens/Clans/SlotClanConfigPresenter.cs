#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotClanConfigPresenter : Presenter<ConfigClanInfo>
{
    [Part]
    private readonly TextInput clanNameInput = null!;

    [Part]
    private readonly TextInput clanBannerInput = null!;

    [Part]
    private readonly ClanImageSetter? selectedMark;

    [Part]
    private readonly Button? selectMarkButton;

    [Part]
    private readonly PrevNextTextSetterView joinMethodPrevNext = null!;

    [Part]
    private readonly PrevNextTextSetterView minBandPrevNext = null!;

    protected override void OnSetup(ConfigClanInfo configClanInfo) => throw new NotImplementedException();
}
