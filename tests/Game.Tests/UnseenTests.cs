namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Layouts are written with sample texts, which only their author should read.</summary>
public sealed class UnseenTests : Tour
{
    /// <summary>Presenters that could be seen although nobody has shown them, and scenes that were still being built.</summary>
    private readonly SortedSet<string> early = [];

    [Fact]
    public void Nothing_is_seen_in_any_scene_before_somebody_has_shown_it()
    {
        foreach (var name in Stage.Scenes.Names.Where(IsFilled).ToArray())
        {
            _ = Stage.Scenes.LoadAsync(name);
            for (var frame = 0; frame < 8; frame++)
                Frame();
        }

        Assert.Empty(early);
    }

    [Fact]
    public void Nothing_is_seen_between_login_and_result_before_somebody_has_shown_it()
    {
        var opening = Stage.Scenes.LoadAsync("game/");
        Wait("the main screen", () => opening.IsCompleted);
        ReadNews();
        Tap("playPvPButton");
        Tap("surrenderButton");
        Tap("surrenderButton");
        Tap("closeButton");
        WaitFor(SceneProcessor.OutGameScene);
        Stage.Contexts.Get("default").Resolve<IShutDownHandler>()!.DoShutDownWithNoMessage().FireAndForget();
        WaitFor(SceneProcessor.LoginScene);
        WaitFor(SceneProcessor.OutGameScene);
        Assert.Empty(early);
    }

    protected override void OnFrame()
    {
        if (Stage.Scenes.Find(SceneProcessor.LoadingScene) is { } loading && loading.GetComponent<ClipLoading>() is null)
            early.Add($"{string.Join(", ", Stage.Scenes.Open.Select(static scene => scene.Name))}: nothing covers the change");
        foreach (var graphic in FindAll<Graphic>())
            if (graphic.Object.GetComponentInParent<PresenterBase>() is { IsShow: false } presenter)
                early.Add($"{Stage.Scenes.Active.Name}: {Describe(presenter)}");
    }

    /// <summary>Whether a scene is more than a layout as it was written, or a cover that shows what others choose.</summary>
    private static bool IsFilled(string name) =>
        !name.EndsWith('/')
        && name != SceneProcessor.LoadingScene
        && !Array.Exists(["gallery", "long/", "layout/", "game/"], folder => name.StartsWith(folder, StringComparison.Ordinal));

    private static string Describe(PresenterBase presenter)
    {
        var path = presenter.GetType().Name;
        for (var above = presenter.Transform.Parent; above != null; above = above.Parent)
            if (above.Object.GetComponent<PresenterBase>() is { } outer)
                path = $"{outer.GetType().Name}/{path}";
        return path;
    }
}
