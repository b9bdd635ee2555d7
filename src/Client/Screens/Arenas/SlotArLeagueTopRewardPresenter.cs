namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What waits at the top of the ladder: the rewards of the highest league.</summary>
public sealed class SlotArLeagueTopRewardPresenter : SlotArBandPresenterBase
{
    [Part]
    private readonly TextSetter? leagueTopRewardTitleText;

    protected override void OnSetup(BandCell cell)
    {
        base.OnSetup(cell);
        leagueTopRewardTitleText.SetTextFormatIfNotNull("arena_league_reward", seasonModel.SeasonId.CurrentValue);
    }
}
