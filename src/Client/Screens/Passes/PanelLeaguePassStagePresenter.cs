#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class PanelLeaguePassStagePresenter : Presenter<ELeaguePassStage, ILeaguePassSequence>
{
    [Part]
    private readonly Button purchaseStageButton = null!;

    [Part]
    private readonly Button purchasedStageButton = null!;

    [Part]
    private readonly SlotShopPricePresenter priceStagePresenter = null!;

    [Part]
    private readonly SlotRewardPresenter slotRewardPresenter = null!;

    [Part]
    private readonly SceneObject slotRewardLockRoot = null!;

    [Part]
    private readonly SceneObject slotRewardReceivedRoot = null!;

    [Part]
    private readonly SceneObject slotRewardUnreceivedRoot = null!;

    [Part]
    private readonly SlotLeaguePassRewardPresenter[] rewardPresenters = [];

    protected override void OnSetup(ELeaguePassStage leaguePassStage, ILeaguePassSequence leaguePassSequence) =>
        throw new NotImplementedException();
}
