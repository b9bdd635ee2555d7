namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Takes a player to a battle to which somebody has invited them: they choose a deck first, while the other knows that they come.</summary>
public sealed class BattleJoiner(
    TableFacade tableFacade,
    RootCanvasPresenterFactory rootCanvasPresenterFactory,
    IPurchaseGameTicketProcessor purchaseGameTicketProcessor,
    SceneProcessor sceneProcessor,
    HRGame hrGame
)
{
    /// <param name="ready">Tells the other that the player chooses a deck.</param>
    /// <param name="cancelReady">Tells them that the player doesn't come after all.</param>
    /// <param name="onDecided">The player has chosen one and goes.</param>
    public async Task Join(BattleRequesterInfo invitation, int roomId, Action ready, Action cancelReady, Action? onDecided = null)
    {
        if (!await purchaseGameTicketProcessor.CheckAndPurchaseGameTicket(tableFacade.GetGameModeGroup(invitation.GameMode)))
            return;

        ready();
        var window = await rootCanvasPresenterFactory.Open<WindowJoinBattlePresetPresenter>(w => w.Show(invitation));
        if (window is not null && !await invitation.OnConfirm)
        {
            cancelReady();
            return;
        }

        onDecided?.Invoke();
        await sceneProcessor.JoinRoomAndChangeScene(hrGame, invitation.GameMode, roomId);

        // Still here: the battle didn't come about.
        if (!window.IsAlive())
            return;

        cancelReady();
        window.Hide();
    }
}
