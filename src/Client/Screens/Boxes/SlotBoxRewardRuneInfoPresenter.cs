namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The runes of a box by their types, and the special one that luck may add. The piece <c>BoxRunes</c> draws it; it hides without runes.</summary>
[JoinsParts("BoxRunes")]
public sealed class SlotBoxRewardRuneInfoPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SlotSimpleRunePresenter[] containRuneInfos = [];

    [Part]
    private readonly SlotSimpleRunePresenter containableRuneInfo = null!;

    protected override void OnSetup(int boxId)
    {
        var box = tableFacade.GetBox(boxId);
        var runes =
            box is null ? []
            : box.rune_type_cnt_0 > 0 ? [(ERuneType.TypeRandom, box.rune_type_cnt_0)]
            : box.GetRunTypeCounts().Where(static type => type.Item2 > 0).ToArray();
        var mayBeSpecial = box?.rune_type_bp_4 > 0;
        SetActive(runes.Length > 0 || mayBeSpecial);
        PresenterUtility.ShowWithModels(
            containRuneInfos,
            runes.Select(static type => ((ERuneType, int)?)type),
            (slot, type) => slot.HideOnHide(this).Show(type!.Value.Item1, type.Value.Item2)
        );
        if (mayBeSpecial)
            containableRuneInfo.HideOnHide(this).Show(ERuneType.Type4, 1);
        else
            containableRuneInfo.Hide();
    }
}
