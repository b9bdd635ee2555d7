#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotProfileRecordPresenter : Presenter<IProfilePresenterModel>
{
    [Part]
    private readonly Label? pvpWinCountText;

    [Part]
    private readonly Label? pvpWinRateText;

    [Part]
    private readonly Label? bestCoopWaveText;

    [Part]
    private readonly Label? bestHardCoopWaveText;

    [Part]
    private readonly Label? farmingCardText;

    [Part]
    private readonly Label? clanDonatePointText;

    [Part]
    private readonly Label? crystalCrownText;

    protected override void OnSetup(IProfilePresenterModel profilePresenterModel) => throw new NotImplementedException();
}
