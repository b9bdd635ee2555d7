namespace Vorn.Tiel;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>
/// Lets the player decide whether to go on trying when the server can't be reached. Whoever gives up is led back to the login page, or stays
/// there.
/// </summary>
public sealed class HttpRetryHandler(IShutDownStateModel shutDownStateModel, ISystemPopup? systemPopup = null) : IRetryHandler
{
    private static readonly TimeSpan Break = TimeSpan.FromSeconds(1);

    public async Task<ERetryResult> CanRetry(HttpRequest request, int requestCount, CancellationToken token)
    {
        if (shutDownStateModel.IsShutDown.CurrentValue)
            return ERetryResult.ShutDownWithConfirmed;
        if (systemPopup is null)
            return ERetryResult.ShutDown;

        var question = TextSetter.FromSid(request.IsAnswered ? "text_notice_error_server" : "text_notice_error_network");
        if (await systemPopup.Show(question, token, ESystemPopupType.YesNo) != ESystemPopupResult.Yes)
            return Stage.Current.Scenes.Active.Name == SceneProcessor.LoginScene
                ? ERetryResult.DontShutDown
                : ERetryResult.ShutDownWithConfirmed;

        await Task.Delay(Break, Stage.Current.TimeProvider, token);
        return ERetryResult.Retry;
    }
}
