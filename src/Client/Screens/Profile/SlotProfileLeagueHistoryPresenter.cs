#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotProfileLeagueHistoryPresenter : Presenter<IProfileSeason>
{
    [Part]
    private readonly SceneObject bestSeasonNode = null!;

    [Part]
    private readonly BandImageSetter? bestSeasonBandImageSetter;

    [Part]
    private readonly Label? bestSeasonCrownText;

    [Part]
    private readonly SceneObject prevSeasonNode = null!;

    [Part]
    private readonly BandImageSetter? prevSeasonBandImageSetter;

    [Part]
    private readonly Label? prevSeasonCrownText;

    protected override void OnSetup(IProfileSeason profileSeason) => throw new NotImplementedException();
}
