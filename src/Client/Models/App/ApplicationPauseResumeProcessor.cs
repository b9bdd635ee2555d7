namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>Leaves the lobby while nobody looks at the game, and comes back with a session that still stands.</summary>
public sealed class ApplicationPauseResumeProcessor : ModelBase
{
    private readonly AuthProcessor authProcessor;
    private readonly HRLobbyClient lobbyClient;

    /// <summary>The session couldn't be checked when the player came back. Its next renewal makes up for it.</summary>
    private bool isOverdue;

    public ApplicationPauseResumeProcessor(AuthProcessor authProcessor, HRLobbyClient lobbyClient)
    {
        (this.authProcessor, this.lobbyClient) = (authProcessor, lobbyClient);
        var stage = Stage.Current;
        stage.Paused += OnApplicationPause;
        Add(Disposable.Create(() => stage.Paused -= OnApplicationPause));
        HttpSessionValidator.SessionTokenProperty.Where(_ => isOverdue).Subscribe(ReturnToLobby).AddToModel(this);
    }

    private void OnApplicationPause(bool pause)
    {
        Log.Info($"OnApplicationPause - {pause}");
        if (!authProcessor.IsSessionLogin)
            return;

        isOverdue = false;
        if (pause)
            lobbyClient.Stop(false);
        else
            CheckSession().FireAndForget();
    }

    private async Task CheckSession()
    {
        Log.Info("CheckSession");
        var isValid = await authProcessor.SessionValidator.ForceRequestValidate(true);
        if (isDisposed || !authProcessor.IsSessionLogin)
            return;

        isOverdue = !isValid;
        if (isValid)
            ReturnToLobby(HttpSessionValidator.SessionToken);
    }

    private void ReturnToLobby(string? sessionToken)
    {
        Log.Info("HRGame.OnResume");
        isOverdue = false;
        lobbyClient.Start(sessionToken);
    }
}
