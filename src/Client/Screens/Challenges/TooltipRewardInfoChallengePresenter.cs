namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>What a number of victories brings.</summary>
[ResourceKey("Tooltip_Reward_Info_Challenge")]
public sealed class TooltipRewardInfoChallengePresenter : TooltipPresenter<int, int, TextSetter.Setter>
{
    private static readonly RewardErrors Errors = RewardErrors.Of(nameof(TooltipRewardInfoChallengePresenter));

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly RewardItemView reward = null!;

    /// <summary>What is in a box depends on it.</summary>
    [Part]
    private readonly TextSetter arenaText = null!;

    protected override void OnSetup(int itemId, int itemCount, TextSetter.Setter title)
    {
        titleText.Set(title);
        reward.Show(itemId, itemCount, Errors);
        var arena = seasonModel.Arena.CurrentValue;
        if (tableFacade.GetRealItemCategory(tableFacade.GetRealItemId(itemId, arena)) == EItemCategory.box)
            arenaText.SetArena(arena);
        else
            arenaText.SetActive(false);
    }
}
