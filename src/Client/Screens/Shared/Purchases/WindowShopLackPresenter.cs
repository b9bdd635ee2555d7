namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>Says that coins are lacking, and leads to the shop. Statistics hear what the player does about it.</summary>
public abstract class WindowShopLackPresenterBase : Presenter<GameCoinChargingInfo, IObserver<EConfirmResult>>
{
    private const int Steps = 50;
    private const int GoldItem = 1000;
    private const int GemItem = 2000;
    private const int OnyxItem = 1006;
    private const int BloodGemItem = 1007;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IGameCoinModel gameCoinModel = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly IShopMoveHelper moveHelper = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Part]
    private readonly ConfirmBinder confirmBinder = null!;

    protected override void OnSetup(GameCoinChargingInfo info, IObserver<EConfirmResult> confirmResult)
    {
        var (coinNameSid, notEnough) = info.GameCoinType switch
        {
            EGameCoinType.Gold => (tableFacade.GetItemNameSid(GoldItem), info.Price - gameCoinModel.Gold.CurrentValue),
            EGameCoinType.Gem => (tableFacade.GetItemNameSid(GemItem), info.Price - gameCoinModel.Gem.CurrentValue),
            EGameCoinType.Onyx => (tableFacade.GetItemNameSid(OnyxItem), 0),
            EGameCoinType.BloodGem => (tableFacade.GetItemNameSid(BloodGemItem), 0),
            _ => ("", 0),
        };
        confirmBinder.Bind(this, new Witness(result => React(info, notEnough, result), confirmResult));
        OnSetup(coinNameSid ?? "");
    }

    /// <summary>What the window says.</summary>
    protected abstract void OnSetup(string coinNameSid);

    /// <summary>More than the answers that both windows have.</summary>
    protected virtual void React(GameCoinChargingInfo info, int notEnough, EConfirmResult result)
    {
        if (result == EConfirmResult.Yes)
        {
            navigationOutGameModel.RequestSelect(ENavigationType.Shop);
            if (info.GameCoinType is EGameCoinType.Gem or EGameCoinType.Gold)
                moveHelper.MoveTo(info.GameCoinType == EGameCoinType.Gem ? EShopId.ShopGem : EShopId.ShopGold, notEnough);
            gameEventLogger.LogEvent(EGameEventKey.GO_TO_SHOP_BY_CHARGING, Describe(info, notEnough));
            LogResult(info, notEnough, "goto_shop");
        }
        else if (result == EConfirmResult.Cancel)
        {
            LogResult(info, notEnough, "cancel");
        }
    }

    protected void LogResult(GameCoinChargingInfo info, int notEnough, string result) =>
        gameEventLogger.LogEvent(EGameEventKey.SHOW_LACK_COIN, Describe(info, notEnough).AddKeyValue("event_result", result));

    private List<KeyValuePair<string, string>> Describe(GameCoinChargingInfo info, int notEnough)
    {
        var purpose = info.ChargeTypeEventParamName;
        return gameEventLogger
            .MakeDefaultParam()
            .AddKeyValue("coinType", $"{info.GameCoinType}")
            .AddKeyValue("chargeType", string.IsNullOrEmpty(purpose) ? "undefined" : purpose)
            .AddKeyValue(
                "notEnough",
                info.GameCoinType switch
                {
                    EGameCoinType.Gem => StringUtility.FloatToRangeString(notEnough, 0, 100, Steps),
                    EGameCoinType.Gold => StringUtility.FloatToRangeString(notEnough, 0, 1000, Steps),
                    _ => $"{notEnough}",
                }
            );
    }

    /// <summary>Hears the answer before the one who asked.</summary>
    private sealed class Witness(Action<EConfirmResult> hear, IObserver<EConfirmResult> asker) : IObserver<EConfirmResult>
    {
        public void OnNext(EConfirmResult value)
        {
            hear(value);
            asker.OnNext(value);
        }

        public void OnError(Exception error) => asker.OnError(error);

        public void OnCompleted() => asker.OnCompleted();
    }
}

/// <summary>Names the coin that is lacking.</summary>
[ResourceKey("Window_Shop_Lack")]
public sealed class WindowShopLackPresenter : WindowShopLackPresenterBase
{
    [Part]
    private readonly TextSetter text = null!;

    protected override void OnSetup(string coinNameSid) =>
        text.SetTextFormat("shop_insufficient_currency", text.GetOrErrorString(coinNameSid));
}

/// <summary>Gems are lacking. Friends would bring some: its extra button invites them.</summary>
[ResourceKey("Window_Shop_Lack_Invite")]
public sealed class WindowShopLackInvitePresenter : WindowShopLackPresenterBase
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly TextSetter text = null!;

    protected override void OnSetup(string coinNameSid) => text.SetText("shop_insufficient_currency_invite");

    protected override void React(GameCoinChargingInfo info, int notEnough, EConfirmResult result)
    {
        base.React(info, notEnough, result);
        if (result != EConfirmResult.Extra1)
            return;

        rootCanvasPresenterFactory.Open<WindowInvitePresenter>(static w => w.Show()).FireAndForget();
        LogResult(info, notEnough, "invite");
    }
}
