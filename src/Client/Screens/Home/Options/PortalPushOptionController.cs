namespace Vorn.Tiel.Model;

using System;
using System.Globalization;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <inheritdoc cref="IPushOptionController"/>
public sealed class PortalPushOptionController : ModelBase, IPushOptionController
{
    private readonly IPortalService portal;
    private readonly GameOptionServerCacheData cache;
    private readonly IServerCacheSaveRequest saveRequest;
    private readonly ISystemMessage? systemMessage;
    private readonly ReactiveProperty<bool> enablePush = new(true);
    private readonly ReactiveProperty<bool> nightPush = new(true);
    private readonly ReactiveProperty<bool> gamePush = new(true);
    private readonly ReactiveProperty<bool> season = new(true);
    private readonly ReactiveProperty<bool> challenge = new(true);
    private readonly ReactiveProperty<bool> gift = new(true);
    private readonly ReactiveProperty<bool> victoryBox = new(true);

    public PortalPushOptionController(IPortalService portal, ServerCacheModel serverCacheModel, ISystemMessage? systemMessage = null)
    {
        this.portal = portal;
        (cache, saveRequest, this.systemMessage) = (serverCacheModel.GameOption, serverCacheModel, systemMessage);
        serverCacheModel.OnLoadedFromServer.Where(static isLoaded => isLoaded).Subscribe(_ => Read()).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<bool> EnablePush => enablePush;

    public ReadOnlyReactiveProperty<bool> NightPush => nightPush;

    public ReadOnlyReactiveProperty<bool> GamePush => gamePush;

    public ReadOnlyReactiveProperty<bool> GameSeasonPush => season;

    public ReadOnlyReactiveProperty<bool> GameChallengePush => challenge;

    public ReadOnlyReactiveProperty<bool> GameGiftPush => gift;

    public ReadOnlyReactiveProperty<bool> GameVictoryBoxPush => victoryBox;

    public Task ChangeEnablePush(bool on) => Change(enablePush, on, portal.SetPush, "event_push");

    public Task ChangeNightPush(bool on) => Change(nightPush, on, portal.SetNightPush, "night_push");

    public void ChangeGamePush(bool on)
    {
        gamePush.Value = season.Value = challenge.Value = gift.Value = victoryBox.Value = on;
        Save();
    }

    public void ChangeGameSeasonPush(bool on) => Change(season, on);

    public void ChangeGameChallengePush(bool on) => Change(challenge, on);

    public void ChangeGameGiftPush(bool on) => Change(gift, on);

    public void ChangeGameVictoryBoxPush(bool on) => Change(victoryBox, on);

    public void RequestSaveToServer() => saveRequest.Request();

    private async Task Change(ReactiveProperty<bool> option, bool on, Func<bool, Task<bool>> tellService, string messages)
    {
        if (!await tellService(on))
        {
            // The switch has moved already and goes back.
            option.OnNext(option.Value);
            return;
        }

        option.Value = on;
        var time = DateTime.Now.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
        systemMessage?.ShowMessageFormat($"{messages}_{(on ? "agree" : "reject")}_toast_msg", time);
    }

    private void Change(ReactiveProperty<bool> kind, bool on)
    {
        kind.Value = on;
        gamePush.Value = season.Value || challenge.Value || gift.Value || victoryBox.Value;
        Save();
    }

    private void Save() => cache.SetGamePushOption(gamePush.Value, season.Value, challenge.Value, gift.Value, victoryBox.Value);

    private void Read()
    {
        var status = portal.GetPushStatus();
        if (status is null)
            Log.Error("-76144|The game-platform service doesn't tell whether the player may be called back.");
        (enablePush.Value, nightPush.Value) = status ?? (true, true);
        gamePush.Value = cache.GamePushEnable.CurrentValue;
        season.Value = cache.GameSeasonPushEnable.CurrentValue;
        challenge.Value = cache.GameChallengePushEnable.CurrentValue;
        gift.Value = cache.GameGiftPushEnable.CurrentValue;
        victoryBox.Value = cache.GameVictoryBoxPushEnable.CurrentValue;
    }
}
