namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Texts;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI;

/// <summary>Leads from a chosen way to log in to the main screen, or newcomers into their first lesson, and tells how far it has come.</summary>
public interface ILoginSceneProcessor
{
    ReadOnlyReactiveProperty<ELaunchState> LaunchState { get; }
    ReadOnlyReactiveProperty<EPatchState> PatchState { get; }
    ReadOnlyReactiveProperty<float> PatchDownloadRate { get; }
    ReadOnlyReactiveProperty<bool> LoadingResource { get; }
    ReadOnlyReactiveProperty<float> LoadingResourceRate { get; }

    /// <summary>Whether the player is being brought back into a battle.</summary>
    ReadOnlyReactiveProperty<bool> Reconnecting { get; }

    /// <summary>Who asks while the game is already on its way goes along.</summary>
    Task RequestLogin(PlatformLoginTypeInfo platformLoginTypeInfo);
}

/// <inheritdoc cref="ILoginSceneProcessor"/>
public sealed class LoginSceneProcessor(
    GameLaunchProcessor gameLaunchProcessor,
    SceneProcessor sceneProcessor,
    ReconnectInGameProcessor reconnectInGameProcessor,
    IPatchProcessor patchProcessor,
    ILoadResourceProcessor loadResourceProcessor,
    IShutDownHandler shutDownHandler,
    MainTutorialProcessor lessons,
    ISystemPopup? systemPopup = null
) : ModelBase, ILoginSceneProcessor
{
    private Task? underway;

    public ReadOnlyReactiveProperty<ELaunchState> LaunchState => gameLaunchProcessor.LaunchState;

    public ReadOnlyReactiveProperty<EPatchState> PatchState => patchProcessor.PatchState;

    public ReadOnlyReactiveProperty<float> PatchDownloadRate => patchProcessor.DownloadRate;

    public ReadOnlyReactiveProperty<bool> LoadingResource => loadResourceProcessor.Loading;

    public ReadOnlyReactiveProperty<float> LoadingResourceRate => loadResourceProcessor.LoadedRate;

    public ReadOnlyReactiveProperty<bool> Reconnecting => reconnectInGameProcessor.Reconnecting;

    public Task RequestLogin(PlatformLoginTypeInfo platformLoginTypeInfo) =>
        underway is { IsCompleted: false } ? underway : underway = LogIn(platformLoginTypeInfo);

    private async Task LogIn(PlatformLoginTypeInfo platformLoginTypeInfo)
    {
        await sceneProcessor.UntilChangingComplete;
        var result = await gameLaunchProcessor.Launch(platformLoginTypeInfo);
        switch (result.ResultCode)
        {
            case GameLaunchProcessor.ELaunchResult.Success
            or GameLaunchProcessor.ELaunchResult.AlreadySessionLogin
            or GameLaunchProcessor.ELaunchResult.NeedToReconnect:
                await GoOn(result.ReconnectBattleId);
                break;
            case GameLaunchProcessor.ELaunchResult.ServerMaintenance:
                await Complain("login_maintenance");
                break;
            case GameLaunchProcessor.ELaunchResult.RequestInitError:
                await Complain("login_no_server");
                break;
        }
    }

    /// <summary>The player is logged in. What fails from here on can't be chosen anew: the game begins again.</summary>
    private async Task GoOn(int battleId)
    {
        try
        {
            await patchProcessor.StartPatch();
            await loadResourceProcessor.LoadResource();
            if (battleId == 0 && lessons.BeginsInBattle)
            {
                lessons.RunTutorial();
            }
            else if (battleId == 0)
            {
                sceneProcessor.ChangeScene(SceneProcessor.OutGameScene, false, false).FireAndForget();
            }
            else if (await reconnectInGameProcessor.TryReconnect(battleId) == ReconnectInGameProcessor.EReconnectResult.Error)
            {
                await sceneProcessor.UntilChangingComplete;
                sceneProcessor.ChangeSceneNoLoading(SceneProcessor.OutGameScene).FireAndForget();
            }
        }
        catch (Exception)
        {
            shutDownHandler.DoShutDownWithDefaultMessage().FireAndForget();
            throw;
        }
    }

    private Task Complain(string sid) => systemPopup?.Show(TextSetter.FromSid(sid), ESystemPopupType.Yes) ?? Task.CompletedTask;
}
