namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Texts;

/// <summary>What clans get for members who were the first to reach 6000 crowns, 7000 and so on.</summary>
[ResourceKey("Tooltip_Crown_Record")]
public sealed class TooltipCrownRecordInfoPresenter : TooltipPresenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    /// <summary>Of the lowest record first.</summary>
    [Part]
    private readonly Label[] crownRecordRewardTexts = [];

    protected override void OnSetup()
    {
        for (var i = 0; i < crownRecordRewardTexts.Length; i++)
            crownRecordRewardTexts[i].Text = Numerals.Write(
                tableFacade.GetIntValueOrDefault($"crown_record_reward_{CrownRecords.Crowns[i]}", 0)
            );
    }
}
