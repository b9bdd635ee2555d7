namespace Vorn.Tiel;

using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>
/// The one way out of a state from which the game can't go on: it says why, if there is something to say, and begins anew with all of its
/// services.
/// </summary>
public sealed class ShutDownProcessor(
    IShutDownStateModel shutDownStateModel,
    SceneProcessor sceneProcessor,
    ISystemPopup? systemPopup = null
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
        HttpManager.Instance.Stop();
        HttpSessionValidator.ForceInvalidateSessionToken();
        if (setter != null && systemPopup != null)
            await systemPopup.ShowShutDownPopup(setter);
        await sceneProcessor.UntilChangingComplete;
        sceneProcessor.ChangeScene(SceneProcessor.LoginScene, true, false).FireAndForget();
    }
}
