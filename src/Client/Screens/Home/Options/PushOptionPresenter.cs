namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>What the player wants to hear of while the game is closed.</summary>
public sealed class PushOptionPresenter : Presenter
{
    [Inject]
    private readonly IPushOptionController pushOptionController = null!;

    [Part]
    private readonly ToggleOnOrOff adPushEnableToggle = null!;

    [Part]
    private readonly ToggleOnOrOff nightPushEnableToggle = null!;

    [Part]
    private readonly ToggleOnOrOff gamePushEnableToggle = null!;

    [Part]
    private readonly ToggleOnOrOff gameSeasonPushEnableToggle = null!;

    [Part]
    private readonly ToggleOnOrOff gameChallengePushEnableToggle = null!;

    [Part]
    private readonly ToggleOnOrOff gameGiftPushEnableToggle = null!;

    [Part]
    private readonly ToggleOnOrOff gameVictoryBoxPushEnableToggle = null!;

    protected override void OnSetup()
    {
        var options = pushOptionController;
        Bind(adPushEnableToggle, options.EnablePush, on => options.ChangeEnablePush(on).FireAndForget());
        Bind(nightPushEnableToggle, options.NightPush, on => options.ChangeNightPush(on).FireAndForget());
        Bind(gamePushEnableToggle, options.GamePush, options.ChangeGamePush);
        Bind(gameSeasonPushEnableToggle, options.GameSeasonPush, options.ChangeGameSeasonPush);
        Bind(gameChallengePushEnableToggle, options.GameChallengePush, options.ChangeGameChallengePush);
        Bind(gameGiftPushEnableToggle, options.GameGiftPush, options.ChangeGameGiftPush);
        Bind(gameVictoryBoxPushEnableToggle, options.GameVictoryBoxPush, options.ChangeGameVictoryBoxPush);
    }

    protected override void OnHide()
    {
        base.OnHide();
        pushOptionController.RequestSaveToServer();
    }

    /// <summary>Some switches move with others.</summary>
    private void Bind(ToggleOnOrOff toggle, Observable<bool> value, Action<bool> change)
    {
        value.Subscribe(toggle, static (on, t) => t.SetValueWithoutEvent(on)).DisposeOnHide(this);
        toggle.OnValueChangedAsObservable().Subscribe(change).DisposeOnHide(this);
    }
}
