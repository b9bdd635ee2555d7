#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotProfileCurrentSeasonLeaguePresenter : Presenter<IProfileSeason>
{
    [Part]
    private readonly Label? currentSeasonHighestCrownText;

    [Part]
    private readonly TextSetterForTime? remainTimeUntilSeasonEndText;

    [Part]
    private readonly BandImageSetter? currentSeasonBandImageSetter;

    [Part]
    private readonly StateActivator seasonActivator = null!;

    protected override void OnSetup(IProfileSeason profileSeason) => throw new NotImplementedException();
}
