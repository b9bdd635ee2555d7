namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The deck with which another player goes into a battle.</summary>
public sealed class SlotBattleDeckPresenter : Presenter<BattlePresetInfo>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SlotProfileCardPresenter[] unitCards = [];

    [Part]
    private readonly SlotProfileCardPresenter? towerCard;

    protected override void OnSetup(BattlePresetInfo preset)
    {
        PresenterUtility.ShowWithModels(
            unitCards.Prepend(towerCard),
            preset.GetUnitCardInfos(tableFacade).Prepend(preset.GetTowerCardInfo(tableFacade)),
            (slot, card) => slot.HideOnHide(this).Show(card, preset.Runes.GetRuneModels(card.Id, tableFacade), EWindowCardInfoMode.InfoOnly)
        );
    }
}
