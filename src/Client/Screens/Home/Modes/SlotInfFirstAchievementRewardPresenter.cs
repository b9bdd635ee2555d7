namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Gold for each wave that the player reaches for the first time.</summary>
public sealed class SlotInfFirstAchievementRewardPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SlotInfFirstWaveRewardPresenter[] slotWaveRewardPresenters = [];

    protected override void OnSetup()
    {
        foreach (var (row, slot) in tableFacade.GetTable<TableInfRewardFirst>().Zip(slotWaveRewardPresenters))
            slot.HideOnHide(this).Show(row.wave);
    }
}

/// <summary>Gold for one of these waves. A tap takes it, or explains it.</summary>
public sealed class SlotInfFirstWaveRewardPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IInfAchievementModel infAchievementModel = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Part]
    private readonly TextSetter waveText = null!;

    [Part]
    private readonly Label rewardText = null!;

    /// <summary>"Default", "CanGet" or "AlreadyGet".</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    protected override void OnSetup(int wave)
    {
        if (tableFacade.GetTable<TableInfRewardFirst>().GetValue(wave, false) is not { } row)
        {
            Log.Error($"Not found tc_inf_reward_first. ({wave})");
            return;
        }

        waveText.SetTextFormat("inf_achievement_wave_reward", wave);
        rewardText.Text = Numerals.Write(row.gold_cnt);
        ShowState(wave);
        infAchievementModel.FirstRewardWaves.OnAdd.Subscribe(_ => ShowState(wave)).DisposeOnHide(this);
        this.BindToOnClick(() => OnClickSlot(wave, row.gold_cnt)).DisposeOnHide(this);
    }

    private void ShowState(int wave) =>
        stateActivator.SetState(
            infAchievementModel.IsAlreadyInfFirstRewarded(wave) ? "AlreadyGet"
            : infAchievementModel.CanInfFirstReward(wave) ? "CanGet"
            : "Default"
        );

    private async Task OnClickSlot(int wave, int gold)
    {
        if (stateActivator.CurrentState == "Default")
            rewardTooltipHandler.Show(Transform, EAnchorEdge.Top, SlotInfDailyWaveRewardPresenter.Gold, gold).FireAndForget();
        else if (stateActivator.CurrentState == "CanGet")
            await obtainResourceProcessor.Process(
                this,
                SlotInfDailyWaveRewardPresenter.Gold,
                gold,
                infAchievementModel.RequestInfFirst(wave),
                Transform,
                false
            );
    }
}
