namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>All ways to play besides the duel with another player.</summary>
[ResourceKey("Window_Game_Mode")]
public sealed class WindowGameModePresenter : Presenter
{
    [Inject]
    private readonly HRGame hrGame = null!;

    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly ISeasonMaintenanceProcessor? seasonMaintenanceProcessor;

    [Part]
    private readonly SlotGameModeInfPresenter? slotInfPresenter;

    /// <summary>Those that lead straight into a battle with somebody.</summary>
    [Part]
    private readonly ModeButton[] modes = [];

    protected override void OnSetup()
    {
        slotInfPresenter?.HideOnHide(this).Show(this);
        foreach (var way in modes)
            way.Button.BindToOnClick(() => Play(way.Mode)).DisposeOnHide(this);
    }

    private async Task Play(GameMode mode)
    {
        if (seasonMaintenanceProcessor?.CanPlayBattle() != false)
            await sceneProcessor.MatchAndChangeScene(hrGame, mode);
    }
}
