namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Crystal crowns add up over the seasons. This is what they bring one day, and how far that is.</summary>
[ResourceKey("Window_Crystal_Crown")]
public sealed class WindowCrystalCrownPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ICrystalCrownModel crystalCrownModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IUserRecordModel userRecordModel = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Inject]
    private readonly ServerCacheModel serverCacheModel = null!;

    [Part]
    private readonly BarImageScaler gauge = null!;

    [Part]
    private readonly Label gaugeText = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter rewardSlot = null!;

    /// <summary>Shown while the reward can be taken. A tap on the reward does the same.</summary>
    [Part]
    private readonly Button takeButton = null!;

    /// <summary>All crystal crowns that the player ever had.</summary>
    [Part]
    private readonly Label? crystalCrownRecordText;

    private ItemInfo rewardItemInfo;

    protected override void OnSetup()
    {
        seasonModel.SeasonId.Subscribe(ShowReward).DisposeOnHide(this);
        crystalCrownModel
            .CrystalCrown.CombineLatest(crystalCrownModel.MaxCrystalCrown, static (crowns, most) => (crowns, most))
            .Subscribe(now => ShowCrowns(now.crowns, now.most))
            .DisposeOnHide(this);
        if (crystalCrownRecordText != null)
            userRecordModel.CrystalCrown.SubscribeToText(crystalCrownRecordText).DisposeOnHide(this);
        crystalCrownModel.Receivable.SubscribeToGameObjectActive(takeButton).DisposeOnHide(this);
        takeButton.BindToOnClick(OnClickReward).DisposeOnHide(this);
        rewardSlot.BindToOnClick(OnClickReward).DisposeOnHide(this);
        serverCacheModel.ContentOpen.SetCrystalCrownContentConfirm(true);
    }

    private void ShowReward(int season)
    {
        rewardItemInfo = tableFacade.GetTable<TableCrystalCrownReward>().GetRewardOrDefault(season);
        rewardSlot.HideOnHide(this).Show(rewardItemInfo, crystalCrownModel.Receivable, null);
    }

    private void ShowCrowns(int crowns, int most)
    {
        gauge.Rate = most < 1 ? 0 : (float)crowns / most;
        gaugeText.Text = $"{Numerals.Write(crowns)}/{Numerals.Write(most)}";
    }

    private async Task OnClickReward()
    {
        if (!crystalCrownModel.Receivable.CurrentValue)
            rewardTooltipHandler.Show(rewardSlot.Transform, EAnchorEdge.Top, rewardItemInfo).FireAndForget();
        else if (await crystalCrownModel.RequestReward() is { } items)
            await rewardSequenceProcessor.PlayRewardSequence(items);
    }
}
