#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsShopGrowthPackagePresenter : ContentsShopPresenter
{
    [Part]
    private readonly PanelShopLevelPassPresenter? panelShopLevelPassPresenter;

    [Part]
    private readonly PanelShopLeaguePassPresenter? panelShopLeaguePassPresenter;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
