namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The runes of a box by their types. It hides when there are none.</summary>
public sealed class SlotBoxRewardRuneInfoPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SlotSimpleRunePresenter[] containRuneInfos = [];

    protected override void OnSetup(int boxId)
    {
        var box = tableFacade.GetBox(boxId);
        var runes =
            box is null ? []
            : box.rune_type_cnt_0 > 0 ? [(ERuneType.TypeRandom, box.rune_type_cnt_0)]
            : box.GetRunTypeCounts().Where(static type => type.Item2 > 0).ToArray();
        SetActive(runes.Length > 0);
        PresenterUtility.ShowWithModels(
            containRuneInfos,
            runes.Select(static type => ((ERuneType, int)?)type),
            (slot, type) => slot.HideOnHide(this).Show(type!.Value.Item1, type.Value.Item2)
        );
    }
}
