#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsShopLoginPassPresenter : ContentsShopPresenter
{
    [Part]
    private readonly PanelShopLoginPass1Presenter? panelShopLoginPass1Presenter;

    [Part]
    private readonly PanelShopLoginPass2Presenter? panelShopLoginPass2Presenter;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
