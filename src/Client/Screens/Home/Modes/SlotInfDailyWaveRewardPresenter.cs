namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Gold for the wave that the player should reach today. A tap takes it, or explains it.</summary>
public sealed class SlotInfDailyWaveRewardPresenter : Presenter
{
    /// <summary>The item that all rewards for waves consist of.</summary>
    internal const int Gold = 1000;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IInfAchievementModel infAchievementModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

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

    protected override void OnSetup()
    {
        infAchievementModel
            .InfDailyArena.CombineLatest(
                infAchievementModel.RewardedInfDaily,
                infAchievementModel.InfDailyWave,
                static (arena, _, _) => arena
            )
            .Subscribe(ShowGoal)
            .DisposeOnHide(this);
        this.BindToOnClick(OnClickSlot).DisposeOnHide(this);
    }

    private void ShowGoal(int arena)
    {
        if (tableFacade.GetTable<TableInfRewardDaily>().GetValue(arena, false) is not { } row)
        {
            Log.Error($"-76420|Not found tc_inf_reward_daily.({arena})");
            return;
        }

        waveText.SetTextFormat("inf_daily_wave_reward", row.wave);
        rewardText.Text = Numerals.Write(row.gold_cnt);
        stateActivator.SetState(
            infAchievementModel.IsAlreadyInfDailyRewarded() ? "AlreadyGet"
            : infAchievementModel.CanInfDailyReward() ? "CanGet"
            : "Default"
        );
    }

    private async Task OnClickSlot()
    {
        if (infAchievementModel.IsAlreadyInfDailyRewarded())
            systemMessage.ShowMessage("inf_daily_already_receive_msg");
        else if (tableFacade.GetTable<TableInfRewardDaily>().GetValue(infAchievementModel.InfDailyArena.CurrentValue, false) is not { } row)
            return;
        else if (!infAchievementModel.CanInfDailyReward())
            rewardTooltipHandler.Show(Transform, EAnchorEdge.Top, Gold, row.gold_cnt).FireAndForget();
        else
            await obtainResourceProcessor.Process(this, Gold, row.gold_cnt, infAchievementModel.RequestInfDaily(), Transform, false);
    }
}
