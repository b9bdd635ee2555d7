namespace Vorn.Tiel;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Leads from one scene to the next behind the loading screen. One change runs at a time.</summary>
public sealed class SceneProcessor(IUserStateModel? userStateModel = null) : IDisposable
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

    /// <summary>For which the loading screen comes, and for which it goes.</summary>
    private static readonly TimeSpan CurtainTime = TimeSpan.FromSeconds(1);

    private readonly ReactiveProperty<string> curSceneName = new(NameOf(Stage.Current.Scenes.Active));

    /// <summary>Whether a change runs. Those who lead into battles set it for the whole way.</summary>
    public ReactiveProperty<bool> ChangingScene { get; } = new();

    /// <summary>Undefined after a change that failed.</summary>
    public ReadOnlyReactiveProperty<string> CurSceneNameObservable => curSceneName;

    /// <summary>Ends as soon as no change runs.</summary>
    public Task UntilChangingComplete => ChangingScene.Where(static isChanging => !isChanging).FirstAsync();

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

    /// <summary>Covers everything.</summary>
    /// <param name="onLoadCompleteLoadingScene">Chooses what the loading screen shows.</param>
    public static async Task<Scene> ShowLoadingScene(CancellationToken token, Action<Scene>? onLoadCompleteLoadingScene)
    {
        var scene = await Stage.Current.Scenes.LoadAsync(LoadingScene, true);
        onLoadCompleteLoadingScene?.Invoke(scene);
        await Task.Delay(CurtainTime, Stage.Current.TimeProvider, token);
        return scene;
    }

    public static async Task HideLoadingScene()
    {
        if (Stage.Current.Scenes.Find(LoadingScene) is not { } scene)
            return;

        if (scene.GetComponent<ClipLoading>() is { } clip)
        {
            clip.PlayHideAnimation();
            await Task.Delay(CurtainTime, Stage.Current.TimeProvider);
        }

        await Stage.Current.Scenes.UnloadAsync(LoadingScene);
    }

    /// <summary>Replaces the scene that is open.</summary>
    /// <param name="destroyDefaultContext">Whether all of the application's services and models begin anew.</param>
    /// <param name="ignoreSceneReady">Whether the loading screen goes before the new scene says that it is ready.</param>
    /// <returns>Not while another change runs, nor when this one fails.</returns>
    public async Task<bool> ChangeScene(string sceneName, bool destroyDefaultContext, bool ignoreSceneReady)
    {
        if (ChangingScene.Value)
            return false;

        ChangingScene.Value = true;
        Suspend(true);
        try
        {
            await ShowLoadingScene(default, static loading => loading.GetComponent<ClipLoading>(true)?.Object.SetActive(true));
            try
            {
                if (sceneName.Length == 0)
                    throw new ArgumentException("SceneProcessor.ChangeScene - target sceneName is empty.");

                await Swap(sceneName, destroyDefaultContext);
                if (!ignoreSceneReady)
                    await UntilReady();
            }
            catch (Exception e)
            {
                Log.Exception(e);
                if (sceneName.Length > 0)
                    SetName(Undefined);
                await HideLoadingScene();
                return false;
            }

            Suspend(false);
            await Stage.Current.NextFrame();
            await HideLoadingScene();
            userStateModel?.ReportUserState(IsInGame(sceneName) ? UserReportedState.InGame : UserReportedState.OutGame);
            SetName(sceneName);
            return true;
        }
        finally
        {
            Suspend(false);
            if (!ChangingScene.IsDisposed)
                ChangingScene.Value = false;
        }
    }

    /// <summary>The same at once, without a loading screen.</summary>
    public async Task<bool> ChangeSceneNoLoading(string sceneName)
    {
        if (ChangingScene.Value)
            return false;

        ChangingScene.Value = true;
        Suspend(true);
        try
        {
            await Stage.Current.Scenes.LoadAsync(sceneName);
            userStateModel?.ReportUserState(IsInGame(sceneName) ? UserReportedState.InGame : UserReportedState.OutGame);
            SetName(sceneName);
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e);
            SetName(Undefined);
            return false;
        }
        finally
        {
            Suspend(false);
            ChangingScene.Value = false;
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

    private static async Task Swap(string sceneName, bool destroyDefaultContext)
    {
        var stage = Stage.Current;
        await stage.Scenes.UnloadAsync(stage.Scenes.Active.Name);
        if (destroyDefaultContext)
            stage.Contexts.Find(BootStrap.DefaultContext)?.Destroy();
        SoundSystem.Instance?.PurgeSFX();
        GC.Collect();
        stage.Scenes.Active = await stage.Scenes.LoadAsync(sceneName, true);
        Log.Info("SceneProcessor - add new scene");
    }

    private static async Task UntilReady()
    {
        if (Stage.Current.Scenes.Active.GetComponent<ISceneReadyObservable>() is { } observable)
            await observable.Ready.Where(static isReady => isReady).FirstAsync();
    }

    private void SetName(string name)
    {
        if (!curSceneName.IsDisposed)
            curSceneName.Value = name;
    }
}
