namespace Vorn.Tiel;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Leads from one scene to the next behind the loading screen, and from menus into battles. One change runs at a time.</summary>
public sealed partial class SceneProcessor(
    IContentLockModel? contentLockModel = null,
    IUserInfo? userInfo = null,
    IUserStateModel? userStateModel = null,
    IGameEventLogger? gameEventLogger = null,
    PingCheckerProcessor? pingCheckerProcessor = null,
    IShutDownStateModel? shutDownStateModel = null,
    ISystemMessage? systemMessage = null,
    ICaptchaProcessor? captchaProcessor = null
) : IDisposable
{
    public const string Undefined = "Undefined";

    public const string LoginScene = "LoginScene";
    public const string PatchScene = "PatchScene";
    public const string OutGameScene = "OutGameScene";
    public const string InGameScene = "InGameScene";
    public const string InGamePvEScene = "InGameScene_PVE";
    public const string InGameRaceTrackScene = "InGameScene_RaceTrack";
    public const string InGamePushScene = "InGameScene_Push";
    public const string InGameRaidScene = "InGameScene_Raid";
    public const string LoadingScene = "LoadingScene";
    public const string ReplayScene = "ReplayPlayer";

    /// <summary>The last change. It outlives its processor when the application's services begin anew.</summary>
    [ThreadStatic]
    private static Change? last;

    /// <summary>Services that come with a scene know it by the name that it will have.</summary>
    private readonly ReactiveProperty<string> curSceneName = new(Underway?.Scene ?? NameOf(Stage.Current.Scenes.Active));

    /// <summary>Whether a change runs. Those who lead into battles set it for the whole way.</summary>
    public ReactiveProperty<bool> ChangingScene { get; } = new();

    /// <summary>Undefined after a change that failed.</summary>
    public ReadOnlyReactiveProperty<string> CurSceneNameObservable => curSceneName;

    /// <summary>Ends as soon as no change runs.</summary>
    public Task UntilChangingComplete => Underway?.Task ?? Task.CompletedTask;

    private static Change? Underway => last is { Task.IsCompleted: false } change && change.Stage == Stage.Current ? change : null;

    /// <summary>The scene in which a mode is played; empty for a mode without one.</summary>
    public static string SceneNameFromGameMode(GameMode gameMode) =>
        gameMode switch
        {
            _ when gameMode.HasTag(GameModeTag.challenge) => InGameScene,
            _ when gameMode.HasTag(GameModeTag.raid) => InGameRaidScene,
            >= GameMode.pvp_random and <= GameMode.pvp_clan or GameMode.test_single => InGameScene,
            >= GameMode.inf_random and <= GameMode.inf_hard_clan => InGamePvEScene,
            >= GameMode.racetrack_random and <= GameMode.racetrack_clan => InGameRaceTrackScene,
            GameMode.push_random or GameMode.test_multi => InGamePushScene,
            _ => "",
        };

    /// <summary>Whether players in this scene count as busy with a battle.</summary>
    public static bool IsInGame(string sceneName) => sceneName is InGameScene or InGamePvEScene or InGameRaidScene or InGameRaceTrackScene;

    /// <summary>Replaces the scene that is open.</summary>
    /// <param name="destroyDefaultContext">Whether all of the application's services and models begin anew.</param>
    /// <param name="ignoreSceneReady">Whether the loading screen goes before the new scene says that it is ready.</param>
    /// <returns>Not while another change runs, nor when this one fails.</returns>
    public async Task<bool> ChangeScene(string sceneName, bool destroyDefaultContext, bool ignoreSceneReady)
    {
        if (ChangingScene.Value)
            return false;

        var change = BeginChange();
        Suspend(true);
        var panels = new CompositeDisposable();
        try
        {
            var prevSceneName = Stage.Current.Scenes.Active.Name;
            var timing =
                IsInGame(prevSceneName) && sceneName == OutGameScene ? gameEventLogger.BeginEvent(EGameEventKey.CHANGE_OUT_GAME) : default;
            var isChanged = false;
            try
            {
                await ShowLoadingScene(default, loading => ShowTips(loading, panels));
                if (sceneName.Length == 0)
                    throw new ArgumentException("SceneProcessor.ChangeScene - target sceneName is empty.");

                isChanged = true;
                await Leave(prevSceneName, destroyDefaultContext);
                if (IsInGame(sceneName))
                    await LetRead(); // once it is entered, a battle waits for nobody
                await Enter(sceneName, ignoreSceneReady);
                await LetRead();
            }
            catch (Exception e)
            {
                Log.Exception(e);
                if (isChanged)
                    await Recover(sceneName);
                await HideLoadingScene();
                if (isChanged)
                    systemMessage?.ShowMessage(IsInGame(sceneName) ? NoWay : "text_notice_error_undefined");
                return false;
            }

            Suspend(false);
            await Stage.Current.NextFrame();
            Log.Debug("SceneProcessor - try Hide loading scene");
            await HideLoadingScene();
            Log.Debug("SceneProcessor - Hide loading scene");
            Report(sceneName);
            gameEventLogger.EndEvent(timing);
            SetName(sceneName);
            Log.Debug("SceneProcessor - finish");
            return true;
        }
        finally
        {
            panels.Dispose();
            Suspend(false);
            EndChange(change);
        }
    }

    /// <summary>Home from a battle: to the main screen, or to where the game begins when nobody is logged in.</summary>
    public Task<bool> LeaveBattle() =>
        userInfo is NpcPlayerData ? ChangeScene(LoginScene, true, false) : ChangeScene(OutGameScene, false, false);

    /// <summary>The same at once, without a loading screen.</summary>
    public async Task<bool> ChangeSceneNoLoading(string sceneName)
    {
        if (ChangingScene.Value)
            return false;

        var change = BeginChange();
        Suspend(true);
        try
        {
            await Stage.Current.Scenes.LoadAsync(sceneName);
            Stage.Current.Pointer.TurnPage();
            Report(sceneName);
            SetName(sceneName);
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            await Recover(sceneName);
            return false;
        }
        finally
        {
            Suspend(false);
            EndChange(change);
        }
    }

    public void Dispose()
    {
        ChangingScene.Dispose();
        curSceneName.Dispose();
    }

    private static string NameOf(Scene scene) => scene.Name.Length > 0 ? scene.Name : Undefined;

    private static void Suspend(bool suspend)
    {
        if (SoundSystem.Instance is { } sounds)
            sounds.SuspendSFX = suspend;
    }

    private static async Task Leave(string sceneName, bool destroyDefaultContext)
    {
        await Stage.Current.Scenes.UnloadAsync(sceneName);
        if (destroyDefaultContext)
            Stage.Current.Contexts.Find(BootStrap.DefaultContext)?.Destroy();
        SoundSystem.Instance?.PurgeSFX();
        GC.Collect();
    }

    private static async Task Enter(string sceneName, bool ignoreSceneReady)
    {
        if (Underway is { } change)
            change.Scene = sceneName;
        var scenes = Stage.Current.Scenes;
        scenes.Active = await scenes.LoadAsync(sceneName, true);
        Log.Debug("SceneProcessor - add new scene");
        if (ignoreSceneReady || scenes.Active.GetComponent<ISceneReadyObservable>() is not { } observable)
            return;

        Log.Debug("SceneProcessor - ISceneReadyObservable found and will wait ready");
        await observable.Ready.Until(static isReady => isReady);
        Log.Debug("SceneProcessor - ISceneReadyObservable ready");
    }

    /// <summary>The scene before is gone and the one after didn't come: the player needs another one.</summary>
    private async Task Recover(string failedScene)
    {
        SetName(Undefined);
        string[] ways = failedScene is OutGameScene or LoginScene ? [LoginScene] : [OutGameScene, LoginScene];
        foreach (var way in ways)
        {
            try
            {
                await Stage.Current.Scenes.UnloadAsync(failedScene);
                await Enter(way, false);
                SetName(way);
                return;
            }
            catch (Exception e)
            {
                Log.Exception(e);
                failedScene = way;
            }
        }
    }

    private void Report(string sceneName) =>
        userStateModel?.ReportUserState(IsInGame(sceneName) ? UserReportedState.InGame : UserReportedState.OutGame);

    private void SetName(string name)
    {
        if (!curSceneName.IsDisposed)
            curSceneName.Value = name;
    }

    private Change BeginChange()
    {
        ChangingScene.Value = true;
        return last = new Change();
    }

    private void EndChange(Change change)
    {
        if (!ChangingScene.IsDisposed)
            ChangingScene.Value = false;
        change.SetResult();
    }

    private sealed class Change : TaskCompletionSource
    {
        public Stage Stage { get; } = Stage.Current;

        /// <summary>Where it leads, as soon as it goes there.</summary>
        public string? Scene { get; set; }
    }
}
