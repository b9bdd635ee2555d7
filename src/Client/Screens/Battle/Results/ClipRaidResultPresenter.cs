namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>How a raid has ended: with a box, or without.</summary>
[ResourceKey("Clip_Raid_Result")]
public sealed class ClipRaidResultPresenter : ResultClip<IInGameBossRaidResultModel>
{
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
        ShowEnd(model.AllyPlayer, model.CoopPlayer, model.RewardBoxId >= 1, true, false, model.RequestClose);
        raidBossPortraitPresenter?.Show(model.GameMode).HideOnHide(this);
        raidBossHPBar?.Show(bossRaidModel).HideOnHide(this);
        rewards.SetBox(model.RewardBoxId);
        rewardLimitInfo?.Object.SetActive(model.LeftTimeToResetLimit > 0);
        rewardLimitInfo?.SetText(model.LeftTimeToResetLimit);
    }
}
