namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Offers the passes that bring something every day.</summary>
public sealed class ContentsShopLoginPassPresenter : ContentsShopBasePresenter
{
    [Inject]
    private readonly ILoginPass1Model loginPass1Model = null!;

    [Inject]
    private readonly ILoginPass2Model loginPass2Model = null!;

    [Part]
    private readonly PanelShopLoginPassPresenter loginPass1Presenter = null!;

    [Part]
    private readonly PanelShopLoginPassPresenter loginPass2Presenter = null!;

    protected override void OnSetup(int shopId)
    {
        loginPass1Presenter.HideOnHide(this).Show(loginPass1Model);
        loginPass2Presenter.HideOnHide(this).Show(loginPass2Model);
    }
}
