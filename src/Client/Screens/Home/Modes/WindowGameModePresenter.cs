namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>All ways to play besides the duel with another player. Those that the season doesn't have are left out.</summary>
[ResourceKey("Window_Game_Mode")]
public sealed class WindowGameModePresenter : Presenter
{
    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IInfAchievementModel infAchievementModel = null!;

    [Inject]
    private readonly IRaidModel raidModel = null!;

    [Inject]
    private readonly IRaceTrackModel raceTrackModel = null!;

    [Inject]
    private readonly IPushGameModeModel pushGameModeModel = null!;

    /// <summary>Leads to the season's pass, which brings more tickets. It shows the parts of an <see cref="EPassState"/>.</summary>
    [Part]
    private readonly StateActivator passState = null!;

    [Part]
    private readonly Button dorozPassButton = null!;

    [Part]
    private readonly TextSetter dorozPassText = null!;

    [Part]
    private readonly SlotGameModeInfPresenter slotInfPresenter = null!;

    [Part]
    private readonly SlotInfFirstAchievementRewardPresenter slotInfFirstAchievementRewardPresenter = null!;

    [Part]
    private readonly SlotGameModeRaceTrackPresenter slotRaceTrackPresenter = null!;

    [Part]
    private readonly SlotGameModeRaidPresenter slotRaidPresenter = null!;

    [Part]
    private readonly SlotGameModePushPresenter slotPushPresenter = null!;

    protected override void OnSetup()
    {
        seasonModel.PassState.Subscribe(ShowPass).DisposeOnHide(this);
        dorozPassButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowDorozPassPurchasePresenter>(static w => w.Show(null!)))
            .DisposeOnHide(this);
        slotInfPresenter.HideOnHide(this).Show(this);
        if (infAchievementModel.IsCompleteInfFirst())
            slotInfFirstAchievementRewardPresenter.Hide();
        else
            slotInfFirstAchievementRewardPresenter.HideOnHide(this).Show();
        // Whoever opens this page sees the race, also while none is held.
        slotRaceTrackPresenter.ShowWhile(raceTrackModel.IsActiveSeason.Skip(1).Prepend(true), this, static slot => slot.Show());
        slotRaidPresenter.ShowWhile(raidModel.Enable, this, static slot => slot.Show());
        slotPushPresenter.ShowWhile(pushGameModeModel.Available, this, static slot => slot.Show());
    }

    private void ShowPass(EPassState state)
    {
        passState.SetState($"{state}");
        dorozPassText.SetText(
            state switch
            {
                EPassState.None => "mode_dorozpass_purchase_info",
                EPassState.Pass => "mode_dorozpass_plus_purchase_info",
                _ => "mode_dorozpass_plus_purchase_done_info",
            }
        );
    }
}
