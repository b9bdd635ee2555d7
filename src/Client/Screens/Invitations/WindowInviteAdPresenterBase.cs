namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Asks whether the player wants to invite others, and leads there.</summary>
public abstract class WindowInviteAdPresenterBase : Presenter
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Part]
    private readonly ConfirmBinder confirmBinder = null!;

    /// <summary>How statistics call it.</summary>
    protected abstract EGameEventKey EventKey { get; }

    protected override void OnSetup()
    {
        var answer = new Answer<EConfirmResult>();
        confirmBinder.Bind(this, answer);
        Follow(answer).FireAndForget();
    }

    private async Task Follow(Answer<EConfirmResult> answer)
    {
        var showsInvite = await answer == EConfirmResult.Yes;
        gameEventLogger.LogEvent(EventKey, gameEventLogger.MakeDefaultParam().AddKeyValue("event_result", $"{showsInvite}"));
        if (showsInvite)
            await rootCanvasPresenterFactory.Open<WindowInvitePresenter>(static window =>
            {
                if (!window.IsShow)
                    window.Show();
            });
    }
}

/// <summary>For players who have brought few others yet.</summary>
[ResourceKey("Window_Invite_AD_Under_5")]
public sealed class WindowInviteAdUnder5Presenter : WindowInviteAdPresenterBase
{
    protected override EGameEventKey EventKey => EGameEventKey.SHOW_INVITATION_AD_UNDER_5;
}

/// <summary>For players who have brought many.</summary>
[ResourceKey("Window_Invite_AD_Over_5")]
public sealed class WindowInviteAdOver5Presenter : WindowInviteAdPresenterBase
{
    protected override EGameEventKey EventKey => EGameEventKey.SHOW_INVITATION_AD_OVER_5;
}
