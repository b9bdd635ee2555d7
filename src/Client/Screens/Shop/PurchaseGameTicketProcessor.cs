namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.UI;

/// <summary>Sees to it that the player has a ticket before a battle that takes one.</summary>
public interface IPurchaseGameTicketProcessor
{
    /// <summary>Offers a ticket to a player without one. Whoever takes it asks for the battle once more.</summary>
    /// <param name="onLeave">The player goes for more coins first.</param>
    /// <returns>Whether the battle may begin now.</returns>
    Task<bool> CheckAndPurchaseGameTicket(EGameModeGroup gameModeGroup, Action? onLeave = null);
}

/// <inheritdoc cref="IPurchaseGameTicketProcessor"/>
public sealed class PurchaseGameTicketProcessor(
    IGameTicketModel gameTicketModel,
    IRewardedAdProcessor rewardedAdProcessor,
    IGameEventLogger gameEventLogger,
    ISystemMessage systemMessage,
    RootCanvasPresenterFactory rootCanvasPresenterFactory
) : ModelBase, IPurchaseGameTicketProcessor
{
    public async Task<bool> CheckAndPurchaseGameTicket(EGameModeGroup gameModeGroup, Action? onLeave = null)
    {
        if (gameTicketModel.CanPay(gameModeGroup))
            return true;

        var answer = new Answer<WindowPurchaseTicketConfirmPresenter.EResult>();
        var window = await rootCanvasPresenterFactory.Open<WindowPurchaseTicketConfirmPresenter>(w => w.Show(gameModeGroup, true, answer));
        if (window is null)
            return false;

        switch (await answer.Last)
        {
            case WindowPurchaseTicketConfirmPresenter.EResult.PurchaseByCoin:
                await gameTicketModel.RequestPurchaseTicket(gameModeGroup);
                break;
            case WindowPurchaseTicketConfirmPresenter.EResult.PurchaseByAd:
                await ChargeByAd(gameModeGroup, false);
                break;
            case WindowPurchaseTicketConfirmPresenter.EResult.PurchaseByAdSkip:
                await ChargeByAd(gameModeGroup, true);
                break;
            case WindowPurchaseTicketConfirmPresenter.EResult.ChargeCoin:
                onLeave?.Invoke();
                break;
        }

        window.Hide();
        return false;
    }

    private Task ChargeByAd(EGameModeGroup gameModeGroup, bool skip) =>
        ChargeGameTicketByAdProcessor.ChargeByAd(rewardedAdProcessor, systemMessage, gameTicketModel, gameModeGroup, gameEventLogger, skip);
}
