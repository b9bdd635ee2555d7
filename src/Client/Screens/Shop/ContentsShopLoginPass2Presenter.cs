#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsShopLoginPass2Presenter : ContentsShopPresenter
{
    [Part]
    private readonly PanelShopLoginPass2Presenter? panelShopLoginPassPresenter;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
