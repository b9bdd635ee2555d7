namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What clans get for members who were the best of the last season.</summary>
[ResourceKey("Tooltip_Prev_Rank")]
public sealed class TooltipPrevRankInfoPresenter : TooltipPresenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    /// <summary>Of the first place, the second, the third.</summary>
    [Part]
    private readonly Label[] rankRewardTexts = [];

    protected override void OnSetup()
    {
        for (var i = 0; i < rankRewardTexts.Length; i++)
            rankRewardTexts[i].Text = Numerals.Write(tableFacade.GetIntValueOrDefault($"prev_rank_reward_{i + 1}", 0));
    }
}
