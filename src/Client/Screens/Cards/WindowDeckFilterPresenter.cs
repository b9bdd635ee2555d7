#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Deck_Filter")]
public sealed class WindowDeckFilterPresenter : Presenter<CardInfoExtension.EFilter>
{
    [Part]
    private readonly Toggle? commonToggle;

    [Part]
    private readonly Toggle? rareToggle;

    [Part]
    private readonly Toggle? epicToggle;

    [Part]
    private readonly Toggle? legendaryToggle;

    [Part]
    private readonly Toggle? championToggle;

    [Part]
    private readonly Toggle? dealerToggle;

    [Part]
    private readonly Toggle? subDealerToggle;

    [Part]
    private readonly Toggle? supporterToggle;

    [Part]
    private readonly Toggle? bufferToggle;

    [Part]
    private readonly Toggle? specialistToggle;

    [Part]
    private readonly Toggle? towerToggle;

    [Part]
    private readonly Toggle? upgradeAvailableToggle;

    [Part]
    private readonly Button okButton = null!;

    protected override void OnSetup(CardInfoExtension.EFilter filter) => throw new NotImplementedException();
}
