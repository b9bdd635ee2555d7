namespace Vorn.Tiel;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>
/// The one way out of a state from which the game can't go on: it says why, if there is something to say, and begins anew with all of its
/// services.
/// </summary>
public sealed class ShutDownProcessor(
    IShutDownStateModel shutDownStateModel,
    SceneProcessor sceneProcessor,
    ISystemPopup? systemPopup = null,
    IScreenLock? screenLock = null
) : ModelBase, IShutDownHandler
{
    public Task DoShutDownWithNoMessage() => DoShutDown(null);

    public Task DoShutDownWithSid(string sid) => DoShutDown(string.IsNullOrEmpty(sid) ? null : TextSetter.FromSid(sid));

    public Task DoShutDownWithDefaultMessage() => DoShutDownWithSid("text_notice_error_reboot");

    /// <summary>A second one while the first is under way does nothing.</summary>
    public async Task DoShutDown(TextSetter.Setter? setter)
    {
        if (shutDownStateModel.IsShutDown.CurrentValue)
            return;

        shutDownStateModel.SetShutDown();
        HttpManager.Instance.End();
        HttpSessionValidator.ForceInvalidateSessionToken();
        screenLock?.StopPointing();
        await Explain(setter);
        while (sceneProcessor.ChangingScene is { IsDisposed: false, Value: true })
            await sceneProcessor.UntilChangingComplete;
        if (!isDisposed)
            sceneProcessor.ChangeScene(SceneProcessor.LoginScene, true, false).FireAndForget();
    }

    /// <summary>What can't be said doesn't keep the game from beginning anew.</summary>
    private async Task Explain(TextSetter.Setter? setter)
    {
        if (setter is null || systemPopup is null)
            return;

        try
        {
            await systemPopup.ShowShutDownPopup(setter);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
