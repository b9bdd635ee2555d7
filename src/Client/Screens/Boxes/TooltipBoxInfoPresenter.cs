namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>What is in a box, in one look, and how many of its cards the player may change.</summary>
[ResourceKey("Tooltip_Box_Info")]
public sealed class TooltipBoxInfoPresenter : TooltipPresenter<int, int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly TextSetter boxNameText = null!;

    [Part]
    private readonly SlotSimpleBoxRewardInfoPresenter slotSimpleBoxRewardInfoPresenter = null!;

    [Part]
    private readonly SlotBoxRewardContainsCardInfoPresenter slotBoxRewardContainsCardInfoPresenter = null!;

    [Part]
    private readonly SlotBoxRewardRuneInfoPresenter slotBoxRewardRuneInfoPresenter = null!;

    [Part]
    private readonly TextSetter strikeText = null!;

    /// <summary>Says that the box comes with the season's pass.</summary>
    [Part]
    private readonly SceneObject activeInDorozPass = null!;

    protected override void OnSetup(int boxId, int strikes)
    {
        if (tableFacade.GetBox(boxId) is not { } box)
        {
            Log.Error("-76291|TooltipBoxInfoPresenter - tcBox is null");
            return;
        }

        boxNameText.SetText(tableFacade.GetBoxSid(boxId));
        slotSimpleBoxRewardInfoPresenter.HideOnHide(this).Show(boxId);
        slotBoxRewardContainsCardInfoPresenter.HideOnHide(this).Show(boxId);
        slotBoxRewardRuneInfoPresenter.HideOnHide(this).Show(boxId);
        activeInDorozPass.SetActive(
            box.GetBoxType()
                is EBoxType.Soul
                    or EBoxType.DorozPassCommon
                    or EBoxType.DorozPassRare
                    or EBoxType.DorozPassEpic
                    or EBoxType.DorozPassLegendary
        );
        strikeText.SetActive(box.strike > 0);
        strikeText.SetTextFormat("doroz_pass_box_card_change", box.strike_cnt + strikes);
    }
}
