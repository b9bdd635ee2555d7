namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How the last short race ended for the player.</summary>
[ResourceKey("Clip_Event_Race_Reward")]
public sealed class ClipShortTermRaceResultPresenter : Presenter<ShortTermRaceResult>
{
    [Part]
    private readonly TextSetter missionTitleText = null!;

    [Part]
    private readonly ImageSetter missionIconImage = null!;

    [Part]
    private readonly Label missionValueText = null!;

    [Part]
    private readonly Label rankText = null!;

    [Part]
    private readonly SlotRewardPresenter[] rewardSlots = [];

    [Part]
    private readonly SceneObject noRewardText = null!;

    [Part]
    private readonly Button closeButton = null!;

    protected override void OnSetup(ShortTermRaceResult result)
    {
        closeButton.OnClick.Subscribe(this, static (_, clip) => clip.Hide()).DisposeOnHide(this);
        missionTitleText.SetText(result.MissionNameSid ?? "");
        missionIconImage.SetImage(result.MissionIconRid);
        missionValueText.Text = Numerals.Write(result.CondVal);
        rankText.Text = Numerals.Write(result.Rank);
        rewardSlots.ShowRewards(this, result.Rewards, noRewardText);
    }
}
