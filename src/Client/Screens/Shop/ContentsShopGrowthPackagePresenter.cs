namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Offers the passes for levels and leagues, for as long as they have something left.</summary>
public sealed class ContentsShopGrowthPackagePresenter : ContentsShopBasePresenter
{
    [Inject]
    private readonly IShopManager shopManager = null!;

    [Inject]
    private readonly LevelStagePass levelPass = null!;

    [Inject]
    private readonly LeagueStagePass leaguePass = null!;

    [Part]
    private readonly PanelShopStagePassPresenter levelPassPresenter = null!;

    [Part]
    private readonly PanelShopStagePassPresenter leaguePassPresenter = null!;

    protected override void OnSetup(int shopId)
    {
        if (shopManager.GetShopModel((int)EShopId.ShopGrowthPackage) is not GrowthPackageShopModel shop)
            return;

        Offer(shop.IsLevelPassClosed, levelPassPresenter, levelPass);
        Offer(shop.IsLeaguePassClosed, leaguePassPresenter, leaguePass);
    }

    private void Offer(Observable<bool> isClosed, PanelShopStagePassPresenter panel, StagePass pass) =>
        isClosed
            .Subscribe(closed =>
            {
                if (closed)
                    panel.Hide();
                else
                    panel.HideOnHide(this).Show(pass);
            })
            .DisposeOnHide(this);
}
