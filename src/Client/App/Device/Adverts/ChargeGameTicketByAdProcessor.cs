namespace Vorn.Tiel.Adverts;

using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Gives a ticket for an advert.</summary>
public static class ChargeGameTicketByAdProcessor
{
    /// <param name="skip">Whether the player has bought the right not to watch it.</param>
    public static async Task ChargeByAd(
        IRewardedAdProcessor rewardedAdProcessor,
        ISystemMessage systemMessage,
        IGameTicketModel gameTicketModel,
        EGameModeGroup gameModeGroup,
        IGameEventLogger? gameEventLogger,
        bool skip
    )
    {
        if (skip)
        {
            gameEventLogger?.LogEvent(EGameEventKey.AD_SKIP_2);
            if (await gameTicketModel.RequestPurchaseTicketByAd(gameModeGroup, "pass_plus"))
                Log.Info("광고 스킵에 의해 티켓이 충전됨.");
            return;
        }

        gameEventLogger?.LogEvent(EGameEventKey.AD_2_START);
        var (result, adUnitId, message) = await rewardedAdProcessor.ShowAd("recharge_inf_ticket");
        switch (result)
        {
            case EShowAdResult.EarnedReward:
                gameEventLogger?.LogEvent(EGameEventKey.AD_2_END);
                if (!await gameTicketModel.RequestPurchaseTicketByAd(gameModeGroup, adUnitId))
                    return;

                Log.Info("광고에 의해 티켓이 충전됨.");
                gameEventLogger?.LogEvent(EGameEventKey.AD_2_REWARD);
                break;
            case EShowAdResult.AdClosed:
                break;
            case EShowAdResult.NotReady:
                systemMessage.ShowMessage("not_ready_ads_msg");
                break;
            default:
                Log.Error($"-76115|[Game Ticket Ad] Result : {result},   Message : {message}");
                break;
        }
    }
}
