namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <content>The loading screen, which covers everything else.</content>
public sealed partial class SceneProcessor
{
    /// <summary>Until it covers everything, by the motion "loading".</summary>
    private static readonly TimeSpan TimeToCome = TimeSpan.FromSeconds(0.22);

    /// <summary>From its coming to its going: so long it takes to read its tip.</summary>
    private static readonly TimeSpan TimeToStand = TimeSpan.FromSeconds(1.5);

    /// <summary>Until nothing is left of it.</summary>
    private static readonly TimeSpan TimeToGo = TimeSpan.FromSeconds(0.22);

    /// <summary>When the loading screen came.</summary>
    [ThreadStatic]
    private static long standsSince;

    /// <inheritdoc cref="ShowLoadingScene(CancellationToken, Action{Scene})"/>
    public static Task<Scene> ShowLoadingScene(Action<Scene>? onLoadCompleteLoadingScene) =>
        ShowLoadingScene(default, onLoadCompleteLoadingScene);

    /// <summary>Covers everything.</summary>
    /// <param name="onLoadCompleteLoadingScene">Chooses what the loading screen shows.</param>
    public static async Task<Scene> ShowLoadingScene(CancellationToken token, Action<Scene>? onLoadCompleteLoadingScene)
    {
        var scene = await Stage.Current.Scenes.LoadAsync(LoadingScene, true);
        onLoadCompleteLoadingScene?.Invoke(scene);
        standsSince = Stage.Current.TimeProvider.GetTimestamp();
        await Task.Delay(TimeToCome, Stage.Current.TimeProvider, token);
        return scene;
    }

    /// <summary>Covers everything on the way into a battle, and says how far it is.</summary>
    /// <param name="disposables">What hides with the way's end.</param>
    public static Task ShowLoadingScene(
        IMatchingStateModel matchingStateModel,
        ICollection<IDisposable> disposables,
        CancellationToken token = default
    ) =>
        ShowLoadingScene(
            token,
            loading =>
            {
                var raid = matchingStateModel.GameMode.HasTag(GameModeTag.raid) ? loading.GetComponent<ClipRaidLoading>(true) : null;
                var cover = (Component?)raid ?? loading.GetComponent<ClipLoading>(true);
                ShowCover(loading, cover, disposables);
                (cover as ClipLoading)?.HideWaitText();
                raid?.Set(matchingStateModel.GameMode.GetAttr_Int(GameModeAttr.id_raid));
                LayOn<ClipMatchingPresenter>(cover, loading)?.Show(matchingStateModel).HideOnDispose(disposables);
            }
        );

    public static async Task HideLoadingScene()
    {
        if (Stage.Current.Scenes.Find(LoadingScene) is not { } scene)
            return;

        Stage.Current.Pointer.TurnPage();
        scene.GetComponent<InputBlocker>()?.Enabled = false;
        if (scene.GetComponent<ClipLoading>() is { } clip)
        {
            clip.PlayHideAnimation();
            await Task.Delay(TimeToGo, Stage.Current.TimeProvider);
        }
        else if (scene.GetComponent<ClipRaidLoading>() is { } raidClip)
        {
            raidClip.PlayHideAnimation();
            await Task.Delay(TimeToGo, Stage.Current.TimeProvider);
        }

        await Stage.Current.Scenes.UnloadAsync(LoadingScene);
    }

    /// <summary>Ends when the loading screen may go. What was done meanwhile costs nobody time.</summary>
    private static async Task LetRead()
    {
        var time = Stage.Current.TimeProvider;
        if (TimeToStand - time.GetElapsedTime(standsSince) is var rest && rest > TimeSpan.Zero)
            await Task.Delay(rest, time);
    }

    private static void ShowTips(Scene loading, ICollection<IDisposable> disposables) =>
        ShowCover(loading, loading.GetComponent<ClipLoading>(true), disposables);

    private static void ShowCover(Scene loading, Component? cover, ICollection<IDisposable> disposables)
    {
        cover?.Object.SetActive(true);
        LayOn<ClipLoadingTipPresenter>(cover, loading)?.Show().HideOnDispose(disposables);
    }

    /// <summary>What lies on the cover comes and goes with it.</summary>
    private static T? LayOn<T>(Component? cover, Scene loading)
        where T : PresenterBase
    {
        var panel = loading.GetComponent<T>(true);
        if (cover != null)
            panel?.Transform.SetParent(cover.Transform, false);
        return panel;
    }
}
