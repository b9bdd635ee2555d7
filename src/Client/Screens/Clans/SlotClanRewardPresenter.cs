namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Gems for the whole clan, and whom it has to thank for them.</summary>
public sealed class SlotClanRewardPresenter : Presenter<ClanRewardInfo, Func<Task>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly TextSetter seasonText = null!;

    /// <summary>The crown of those who were first.</summary>
    [Part]
    private readonly CrownIconSetter crownImage = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly Label rewardAmountText = null!;

    [Part]
    private readonly TextSetter rewardDescText = null!;

    [Part]
    private readonly TextSetterForTime expireTimerText = null!;

    [Part]
    private readonly Button rewardButton = null!;

    protected override void OnSetup(ClanRewardInfo reward, Func<Task> take)
    {
        seasonText.SetTextFormat("season_number", reward.Season);
        crownImage.SetActive(reward.RewardType == EClanRewardType.FirstCrownRecord);
        crownImage.SetCrownIcon(CrownRecordTypeExtension.GetCrownRecordType(reward.Crown)).FireAndForget();
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, reward.CardId, false);
        nickNameSetter.Set(reward.Nick, reward.PassSeason);
        rewardAmountText.Text = Numerals.Write(reward.Reward);
        if (reward.RewardType == EClanRewardType.PrevSeasonRank)
            rewardDescText.SetTextFormat("prev_season_gem_info", reward.Rank);
        else
            rewardDescText.SetTextFormat("season_first_score", reward.Crown);
        timeModel
            .ObserveSecondsUntil(Observable.Return(reward.ExpireTime))
            .Subscribe(expireTimerText, static (seconds, text) => text.SetText(seconds))
            .DisposeOnHide(this);
        rewardButton.BindToOnClick(take).DisposeOnHide(this);
    }
}
