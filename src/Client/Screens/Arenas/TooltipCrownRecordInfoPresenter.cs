namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>What clans get for members who were the first to reach 6000 crowns, 7000 and so on.</summary>
[ResourceKey("Tooltip_Crown_Record")]
public sealed class TooltipCrownRecordInfoPresenter : TooltipPresenter
{
    private const int FirstRecord = 6000;
    private const int BetweenRecords = 1000;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    /// <summary>Of the lowest record first.</summary>
    [Part]
    private readonly Label[] crownRecordRewardTexts = [];

    protected override void OnSetup()
    {
        for (int i = 0; i < crownRecordRewardTexts.Length; i++)
            crownRecordRewardTexts[i].Text =
                $"{tableFacade.GetIntValueOrDefault($"crown_record_reward_{FirstRecord + i * BetweenRecords}", 0)}";
    }
}
