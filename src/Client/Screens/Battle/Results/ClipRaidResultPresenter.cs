namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>How a raid has ended: won with its last phase, and with a box as long as the week brings any.</summary>
[ResourceKey("Clip_Raid_Result")]
public sealed class ClipRaidResultPresenter : ResultClip<IInGameBossRaidResultModel>
{
    private const int LastPhase = 3;

    [Inject]
    private readonly IInGameBossRaidModel bossRaidModel = null!;

    [Part]
    private readonly RaidBossPortraitPresenter? raidBossPortraitPresenter;

    [Part]
    private readonly RaidBossHPBar? raidBossHPBar;

    [Part]
    private readonly ResultRewards rewards = null!;

    /// <summary>When raids bring something again.</summary>
    [Part]
    private readonly TextSetterForTime? rewardLimitInfo;

    protected override void OnSetup(IInGameBossRaidResultModel model)
    {
        ShowEnd(model.AllyPlayer, model.CoopPlayer, bossRaidModel.CompletePhase == LastPhase, true, false, model.RequestClose);
        raidBossPortraitPresenter?.Show(model.GameMode).HideOnHide(this);
        raidBossHPBar?.Show(bossRaidModel).HideOnHide(this);
        rewards.SetBox(model.RewardBoxId);
        rewards.Object.SetActive(model.RewardBoxId >= 1 || model.LeftTimeToResetLimit <= 0); // the time below says why
        rewardLimitInfo?.Object.SetActive(model.LeftTimeToResetLimit > 0);
        rewardLimitInfo?.SetText(model.LeftTimeToResetLimit);
    }
}
