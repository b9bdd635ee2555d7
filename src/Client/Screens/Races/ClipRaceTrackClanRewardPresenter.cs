namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What the player's clan has won in the last week's race.</summary>
[ResourceKey("Clip_Racetrack_Clan_Reward")]
public sealed class ClipRaceTrackClanRewardPresenter : Presenter<RaceTrackClanResult>
{
    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Part]
    private readonly TextSetter seasonText = null!;

    [Part]
    private readonly Label rankText = null!;

    [Part]
    private readonly SlotRewardPresenter[] rewardSlots = [];

    [Part]
    private readonly SceneObject noRewardText = null!;

    protected override void OnSetup(RaceTrackClanResult result)
    {
        seasonText.Set(RaceWeeks.FromPastWeek(seasonModel, result.KeyTimestamp));
        rankText.Text = Numerals.Write(result.Rank);
        rewardSlots.ShowRewards(this, result.Rewards, noRewardText);
    }
}
